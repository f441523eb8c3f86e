#pragma once
#include "engine/physics/Collider.h"
#include "framework/Game.h"

// A wall that lets a hero pass who stands or runs, and stops one who strikes, jumps or is thrown.
class BlockCollider : public Component {
public:
    Ref<Collider> boxCollider;
    Ref<Object> solidLook;  // seen while it stops him
    OPTIONAL_FIELDS(solidLook)

    void SetBlock(bool isBlock);

    void wake() override;
    void disable() override;
};
