#include "engine/services/Sound.h"

namespace engine {
namespace {

struct Channels {
    SoundChannel music{SoundChannel::Kind::Streamed}, effects, speech, loops, tutorial;
    Channels() {
        music.setLoop(true);
        loops.setLoop(true);
    }
};

// Never destroyed: they are there for whoever still stops a sound while the program ends.
Channels& channels() {
    static Channels& one = *new Channels();
    return one;
}

}  // namespace

SoundChannel& Sound::music() {
    return channels().music;
}
SoundChannel& Sound::effects() {
    return channels().effects;
}
SoundChannel& Sound::speech() {
    return channels().speech;
}
SoundChannel& Sound::loops() {
    return channels().loops;
}
SoundChannel& Sound::tutorial() {
    return channels().tutorial;
}

}  // namespace engine
