#pragma once
#include "engine/services/SoundChannel.h"

namespace engine {

// The game's sound channels.
class Sound {
public:
    static SoundChannel& music();    // loops
    static SoundChannel& effects();  // played beside one another
    static SoundChannel& speech();
    static SoundChannel& loops();  // engines and the like
    static SoundChannel& tutorial();
};

}  // namespace engine
