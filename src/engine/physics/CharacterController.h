#pragma once
#include "engine/physics/Collider.h"

namespace engine {

// A body that stands upright, slides along walls and climbs low steps. It moves only when told to; its
// object's position may also be written directly. Sizes are scaled by the object's own x scale.
class CharacterController : public Collider {
public:
    vec3 center{0, 1, 0};
    float radius = 0.5f;
    float height = 2;         // from sole to crown
    float stepOffset = 0.3f;  // the highest step it climbs
    float slopeLimit = 45;    // degrees; steeper ground is a wall
    float skinWidth = 0.08f;  // how far below the soles ground still counts, for ground rays
    FIELDS(center, radius, height, stepOffset, slopeLimit, skinWidth)

    // Moves by up to `displacement` and slides along what is in the way. Without an x of its own it stays on
    // its lane, even when something solid appears around it.
    void move(const vec3& displacement);
    // Whether the last move ended on ground.
    bool isGrounded() const { return grounded_; }

protected:
    Shape makeShape() const override;

private:
    bool leaveSolids(vec3& position);
    bool grounded_ = false;
};

}  // namespace engine
