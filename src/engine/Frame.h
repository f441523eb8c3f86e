#pragma once

namespace engine {

// One logic frame: 1/60 s of the game.
class Frame {
public:
    static void step();
};

}  // namespace engine
