#pragma once
#include "enemies/Boss.h"
#include "enemies/bosses/Flyer.h"
#include "enemies/bosses/TakeOff.h"

// A winged storm engine. It takes off when hurt, and is knocked down when hurt in flight. In the air it has
// attack 2 and the skills from 2 on.
class Voltrassa : public Boss, public TakeOff, public Flyer {
public:
    float flyTime = 15;  // seconds of a flight
    FIELDS(flyTime, ceiling)

    double endFlyTime = 0;  // game time at which it is over

    // In flight it looks out of the picture, at who sits before it, and glides sideways.
    void lookOut(bool isOut);

    void SubInit() override;
    void begin() override;
    void UpdateSub() override;
    void IsColliderWall() override;
    StateType usualState() const override { return isGravity ? StateType::Move : StateType::Fly; }
    void SetBack() override;
    bool GetIsCanShowHurt(AttackParam& attackParam) override;
    void GetDefense(AttackParam& attackParam) override;
    void setDebuff(AttackParam& attackParam) override;
    void GetHurtAnimation(AttackParam& attackParam) override;
    bool GetIsCanBeAdsorption() override;
    bool GetIsCanBeGrab() override;

protected:
    int drawAttack() const override;
    int drawSkill() const override;
    bool isBusy() const override;
    void leaveState(StateType next) override;
};

// A lean raptor: it takes off like Voltrassa, and dives where the hero stood. It is no Boss: it has one way
// to fight, and no moods.
class SkravikBoss : public Enemy, public TakeOff, public Flyer {
public:
    FIELDS(ceiling)

    float flown = 0;  // seconds of this flight

    void InitData() override { static_cast<TakeOff&>(*this) = {}; }
    void SubUpdate() override { keepBelowCeiling(*this); }
    void begin() override;
    StateType usualState() const override { return isGravity ? StateType::Move : StateType::Fly; }
    void SetBack() override;
    bool GetIsCanShowHurt(AttackParam& attackParam) override;
    void ShowBlood() override {}  // the level's panel shows it
    bool GetIsCanBeAdsorption() override;

protected:
    int drawAttack() const override;
    int drawSkill() const override;
    void leaveState(StateType next) override;
};
