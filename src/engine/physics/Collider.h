#pragma once
#include "engine/core/Object.h"
#include "engine/physics/Shape.h"

struct btDbvtNode;

namespace engine {

// Something with a place that rays find: a solid that stops bodies, or a trigger volume that tells of them.
class Collider : public Component, private MoveListener {
public:
    bool isTrigger = false;  // a volume: bodies pass through it, and contacts are told

    const Shape& shape() const;
    // Whether a body can't pass through it.
    bool stops(const Collider& body) const;

    void enable() override;
    void disable() override;

protected:
    virtual Shape makeShape() const = 0;

private:
    friend class Physics;
    void objectMoved() override;
    mutable Shape shape_;
    btDbvtNode* node_ = nullptr;         // place in the tree of all colliders, while active
    mutable bool moved_ = false;         // shape_ is out of date
    std::vector<Ref<Collider>> inside_;  // a volume's: what was in it at the last step
};

// A trigger volume and something in it, as told to the components of one of their two objects.
struct Contact {
    Ref<Collider> own;
    Ref<Collider> other;
    Object& object() const { return other->object(); }
};

class BoxCollider : public Collider {
public:
    vec3 center{0};  // in the object's own space
    vec3 size{1};
    FIELDS(isTrigger, center, size)

protected:
    Shape makeShape() const override { return Shape::box(object().worldMatrix(), center, size); }
};

// Stands upright in its object's space; a ball when the height is not more than twice the radius.
class CapsuleCollider : public Collider {
public:
    vec3 center{0};
    float radius = 0.5f;
    float height = 1;  // from end to end
    FIELDS(isTrigger, center, radius, height)

protected:
    Shape makeShape() const override;
};

}  // namespace engine
