/*
 * Keeps the world shape of a collider and computes it again only after its object moved. enable
 * enters it into the tree of Physics and listens for moves; a move marks the shape as out of date,
 * and the next call of shape renews it.
 */
#include "engine/physics/Collider.h"

#include "engine/core/Layers.h"
#include "engine/physics/Physics.h"

namespace engine {

COMPONENT(Collider, Component)
COMPONENT(BoxCollider, Collider)
COMPONENT(CapsuleCollider, Collider)

const Shape& Collider::shape() const {
    // Without a place in the tree nobody reports moves, so the shape is then made anew at each
    // call.
    if (moved_ || !node_) {
        shape_ = makeShape();
        moved_ = false;
    }
    return shape_;
}

void Collider::enable() {
    moved_ = true;
    Physics::insert(*this);
    object().addMoveListener(*this);
}

void Collider::disable() {
    object().removeMoveListener(*this);
    Physics::remove(*this);
    inside_.clear();
}

void Collider::objectMoved() {
    // While the shape is out of date, the collider already waits in the list of Physics and
    // needn't be added again.
    if (moved_ || !node_) return;
    moved_ = true;
    Physics::moved(*this);
}

bool Collider::stops(const Collider& body) const {
    return !isTrigger && Layers::touch(object().layer(), body.object().layer()) &&
           !object().isUnder(body.object());
}

Shape CapsuleCollider::makeShape() const {
    vec3 scale = glm::abs(object().scale());
    float width = radius * std::max(scale.x, scale.z);
    float half = std::max(height * scale.y / 2 - width, 0.f);
    vec3 middle = object().toWorld(center), up = object().up();
    return Shape::capsule(middle - up * half, middle + up * half, width);
}

}  // namespace engine
