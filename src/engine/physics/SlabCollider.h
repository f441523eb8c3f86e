#pragma once
#include "engine/physics/Collider.h"

namespace engine {

// A box that stops only what comes down onto it: bodies jump up through it.
class SlabCollider : public BoxCollider {
public:
    bool stopsBodyFrom(float soles) const;
};

}  // namespace engine
