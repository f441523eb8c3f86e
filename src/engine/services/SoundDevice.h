#pragma once

namespace engine {

// The sound card, or a silent stand-in where there is none.
class SoundDevice {
public:
    static constexpr int voices = 64;  // sounds that are heard at once, besides the music

    // Opens it at the first call. False where not even the stand-in works: the log says so once.
    static bool open();
};

}  // namespace engine
