/*
 * Moves an object by its velocity once a step and, while it falls, shortens the step so that its
 * box lands on the nearest solid below. Upward and sideways movement is not held back.
 */
#include "engine/physics/RigidBody.h"

#include "engine/core/Time.h"
#include "engine/physics/Physics.h"

namespace engine {

COMPONENT(RigidBody, Component)

void RigidBody::physicsStep() {
    if (useGravity) velocity.y -= gravity * Time::gameStep();
    vec3 step = velocity * Time::gameStep();
    Ref<BoxCollider> box = object().get<BoxCollider>();
    if (box && step.y < 0) {
        // Feels for ground under the corners and the middle of its lower side.
        const Shape& shape = box->shape();
        vec3 low = shape.lowest(), high = shape.highest();
        constexpr float inset = 0.05f, raise = 0.1f;
        static std::vector<Collider*> below;
        Physics::near(low + vec3(0, step.y, 0), high, below);
        for (float x : {low.x + inset, (low.x + high.x) / 2, high.x - inset})
            for (float z : {low.z + inset, (low.z + high.z) / 2, high.z - inset})
                for (Collider* solid : below) {
                    vec3 normal, from(x, low.y + raise, z);
                    if (!solid->stops(*box)) continue;
                    float distance = solid->shape().enteredBy(from, {0, -1, 0}, normal);
                    // A hit at 0.25 from the raised start leaves a gap of 0.15: a fall of 0.2 is
                    // cut to 0.15, one of 0.1 stays. Later hits must fit into the shortened step,
                    // so the highest ground wins.
                    if (distance < 0 || distance - raise > -step.y) continue;
                    step.y = raise - distance;
                    velocity.y = 0;
                }
    }
    object().setPosition(object().position() + step);
}

}  // namespace engine
