#pragma once
#include "engine/physics/Collider.h"
#include "framework/Game.h"

// A wall that lets a hero pass who stands or runs, and stops one who strikes, jumps or is thrown.
class BlockCollider : public Component {
public:
    Ref<Collider> boxCollider;

    void SetBlock(bool isBlock) { boxCollider->setEnabled(isBlock); }

    void wake() override;
    void disable() override;
};
