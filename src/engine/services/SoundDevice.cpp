/*
 * Opens SDL's audio once for the whole run, first on the real sound card and then on SDL's dummy
 * driver, and remembers the outcome.
 */
#include "engine/services/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include "engine/core/Log.h"

namespace engine {
namespace {

bool tryOpen() {
    constexpr int rate = 44100, stereo = 2;
    // 1024 samples at 44100 a second last about 23 ms.
    constexpr int samples = 1024;  // a sound is heard within 25 ms
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudio(rate, MIX_DEFAULT_FORMAT, stereo, samples) == 0) return true;
    // Undoes the start, so that a second try starts the audio system anew and can choose another
    // driver.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
}

}  // namespace

bool SoundDevice::open() {
    static const bool works = [] {
        if (!tryOpen()) {
            Log::info("No sound card here ({}): the game is silent", SDL_GetError());
            // Must precede the second try, as SDL chooses its driver when audio starts.
            SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
            if (!tryOpen()) {
                Log::error("Sounds can't be read: {}", SDL_GetError());
                return false;
            }
        }
        Mix_AllocateChannels(voices);
        return true;
    }();
    return works;
}

}  // namespace engine
