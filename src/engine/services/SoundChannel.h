#pragma once
#include "engine/services/SoundClip.h"

namespace engine {

// Plays one clip at a time, and any number of further ones beside it. Whether it is playing follows the
// game's real time, so that a run without a sound card, or one that is repeated, goes the same way.
class SoundChannel {
public:
    enum class Kind { Whole, Streamed };  // streamed: long pieces; only one channel can stream
    explicit SoundChannel(Kind kind = Kind::Whole) : kind_(kind) {}
    ~SoundChannel();
    SoundChannel(const SoundChannel&) = delete;
    SoundChannel& operator=(const SoundChannel&) = delete;

    // Sets the clip and plays it from its start, instead of what was playing.
    void play(SoundClip clip);
    void play() { play(clip_); }
    // The clip and the further ones.
    void stop();
    bool playing() const;
    // Stops what is playing when it is another clip.
    void setClip(SoundClip clip);
    SoundClip clip() const { return clip_; }
    // Once, beside all that is playing.
    void playBeside(SoundClip clip);

    void setLoop(bool loop) { loop_ = loop; }  // counts from the next play on
    bool loop() const { return loop_; }
    // 0 to 1. At 0, and muted, sounds go on unheard.
    void setVolume(float volume);
    float volume() const { return volume_; }
    void setMuted(bool muted);
    bool muted() const { return muted_; }

private:
    int loudness() const;
    void applyLoudness();
    void startVoice(SoundClip clip, bool loop);

    Kind kind_;
    SoundClip clip_;
    float volume_ = 1;
    bool muted_ = false;
    bool loop_ = false;
    double endsAt_ = 0;  // real time; without end for a loop
};

}  // namespace engine
