#pragma once
#include "engine/core/Type.h"

namespace engine {

// Makes an object with a box fall: it moves by its velocity each step of physics and lies on what is below
// it.
class RigidBody : public Component {
public:
    static constexpr float gravity = 9.81f;

    vec3 velocity{0};  // units a second
    bool useGravity = true;
    FIELDS(velocity, useGravity)

    void physicsStep() override;
};

}  // namespace engine
