#include "engine/physics/SlabCollider.h"

namespace engine {

COMPONENT(SlabCollider, BoxCollider)

bool SlabCollider::stopsBodyFrom(float soles) const {
    constexpr float sunk = 0.15f;  // a rising slab reaches into who stands on it
    return soles > shape().highest().y - sunk;
}

}  // namespace engine
