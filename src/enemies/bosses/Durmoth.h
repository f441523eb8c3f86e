#pragma once
#include "enemies/Boss.h"
#include "engine/content/Template.h"

// An armoured lord who leaps back from blows to his front and answers with his first skill. He may rise a
// second time, as the core that his armour held.
class Durmoth : public Boss {
public:
    float backJumpRate = 0;  // chance to leap back, 0 to 1
    vec3 backJumpForce{0};   // of that leap: y up, z backward
    Template SpecialDurmoth_New;
    vec3 SpecialDurmoth_Pos{0};  // where it rises, from his middle
    FIELDS(backJumpRate, backJumpForce, SpecialDurmoth_New, SpecialDurmoth_Pos)
    Ref<Object> backJumpEffect;
    OPTIONAL_FIELDS(backJumpEffect)

    bool isBackJumpSuccess = false;  // he has leapt back: his first skill comes next, at once

    void SubInit() override;
    bool AttackToSet(AttackParam& attackParam) override;
    void ChoseNextSkill() override;

protected:
    bool isUntouchable() const override;
    int drawSkill() const override;
    void leaveSpoils() override;
};

// His second form. No room knows of it: it shows its hit points by itself.
class DurmothCore : public Boss {
public:
    void SubInit() override { comeOver = true; }
};
