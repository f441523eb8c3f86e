#pragma once
#include "engine/core/Component.h"

namespace engine {

// Lets the animator or the particles beside it move in every second frame only. For what stands about and
// breathes, and for a few stars: nobody sees it, and half as much is painted.
class Calm : public Component {
public:
    // Of a step of time: what is played in this frame. All calm ones move in the same frames.
    static float share();
    void frame() override;
};

}  // namespace engine
