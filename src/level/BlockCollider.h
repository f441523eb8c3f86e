#pragma once
#include "engine/physics/Collider.h"
#include "framework/Game.h"

// A wall that stands in the way of a running hero only: it is solid while the level says so.
class BlockCollider : public Component {
public:
    Ref<Collider> boxCollider;

    void SetBlock(bool isBlock) { boxCollider->setEnabled(isBlock); }

    void wake() override;
    void disable() override;
};
