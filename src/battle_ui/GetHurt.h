#pragma once
#include "battle_ui/CombatWidget.h"
#include "engine/animation/Animator.h"

// What the hero lost, or got back. It falls away on the earth below him, where no other number stands.
class GetHurt : public CombatWidget {
public:
    void SetImaNum(int num);

    Ref<Animator> myAnimator;  // has the states "LeftDown" and "RightDown"
    OPTIONAL_FIELDS(myAnimator)

    void enable() override;
};
