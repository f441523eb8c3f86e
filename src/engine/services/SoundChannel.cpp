/*
 * Plays clips through SDL_mixer, on its single music stream or on the voices that all channels
 * share. A table notes which channel last started each voice, so that stopping and volume changes
 * reach only a channel's own sounds. Whether the main clip is playing is worked out from its
 * length and the clock, not asked of the mixer.
 */
#include "engine/services/SoundChannel.h"

#include <SDL_mixer.h>

#include "engine/core/Time.h"
#include "engine/services/SoundDevice.h"

namespace engine {
namespace {

// Whose sound each of the device's voices played last.
std::array<const SoundChannel*, SoundDevice::voices> voiceOwners{};

}  // namespace

SoundChannel::~SoundChannel() {
    // Also takes this channel out of the table of voice owners, which would otherwise keep a
    // dangling pointer.
    stop();
}

void SoundChannel::play(SoundClip clip) {
    stop();
    clip_ = clip;
    double length = clip.length();
    if (length <= 0) return;
    // A clip of 2.5 seconds started at 10 counts as playing until 12.5, even if no voice was free
    // for it.
    endsAt_ = loop_ ? std::numeric_limits<double>::infinity() : Time::real() + length;
    if (kind_ == Kind::Streamed) {
        Mix_VolumeMusic(loudness());
        Mix_PlayMusic(clip.stream(), loop_ ? -1 : 0);
    } else {
        startVoice(clip, loop_);
    }
}

void SoundChannel::stop() {
    // A streamed channel that has started nothing since its last stop leaves the mixer's music
    // alone.
    if (kind_ == Kind::Streamed && endsAt_ > 0) Mix_HaltMusic();
    endsAt_ = 0;
    for (int voice = 0; voice < SoundDevice::voices; ++voice)
        if (voiceOwners[size_t(voice)] == this) {
            Mix_HaltChannel(voice);
            voiceOwners[size_t(voice)] = nullptr;
        }
}

bool SoundChannel::playing() const {
    return Time::real() < endsAt_;
}

void SoundChannel::setClip(SoundClip clip) {
    if (clip != clip_) stop();
    clip_ = clip;
}

void SoundChannel::playBeside(SoundClip clip) {
    startVoice(clip, false);
}

void SoundChannel::startVoice(SoundClip clip, bool loop) {
    Mix_Chunk* sound = clip.whole();
    if (!sound) return;
    // Takes the first idle voice; when all are busy, the sound is dropped. The volume is set
    // before playing because a voice keeps that of its previous user.
    for (int voice = 0; voice < SoundDevice::voices; ++voice)
        if (!Mix_Playing(voice)) {
            voiceOwners[size_t(voice)] = this;
            Mix_Volume(voice, loudness());
            Mix_PlayChannel(voice, sound, loop ? -1 : 0);
            return;
        }
}

void SoundChannel::setVolume(float volume) {
    volume_ = std::clamp(volume, 0.f, 1.f);
    applyLoudness();
}

void SoundChannel::setMuted(bool muted) {
    muted_ = muted;
    applyLoudness();
}

int SoundChannel::loudness() const {
    // A volume of 0.5 gives 64 of the mixer's 128 steps.
    return muted_ ? 0 : int(std::lround(volume_ * MIX_MAX_VOLUME));
}

void SoundChannel::applyLoudness() {
    if (kind_ == Kind::Streamed) Mix_VolumeMusic(loudness());
    // Runs for a streamed channel too, since its further sounds use voices.
    for (int voice = 0; voice < SoundDevice::voices; ++voice)
        if (voiceOwners[size_t(voice)] == this) Mix_Volume(voice, loudness());
}

}  // namespace engine
