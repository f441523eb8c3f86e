#pragma once
#include "framework/Game.h"

// A bullet that seeks its target and strikes the first enemy it touches. Without a target it flies straight
// on.
class PetBulletMgr : public Component {
public:
    float moveSpeed = 25;  // units a second
    FIELDS(moveSpeed)

    void SetTarget(Ref<Object> target, int damage);  // none: straight on

    void physicsStep() override;
    void contactEnter(const Contact& contact) override;

private:
    Ref<Object> tempTarget;
    int tempDamage = 0;
};
