#pragma once
#include "framework/Game.h"

namespace engine {
class BoxCollider;
struct Contact;
}  // namespace engine

// A box that heroes and pets push. One that meets another box is stuck from then on, and can be climbed.
class SokobanBox : public Component {
public:
    bool isNeedClimb = false;
    Ref<Object> TheHighPoint;  // marks its top
    FIELDS(isNeedClimb)
    OPTIONAL_FIELDS(TheHighPoint)

    float TheHighPointPos = 0;  // height of its top

    void wake() override;
    void frame() override;
    void contactEnter(const Contact& contact) override;

private:
    bool isPushed() const;

    Ref<engine::BoxCollider> bc;
};
