#pragma once
#include "enemies/Boss.h"
#include "enemies/bosses/Flyer.h"

// A hovering eye with shards. Enough damage within a few seconds drops it; it climbs back once it is up.
class Nethrax : public Boss, public Flyer {
public:
    float normalH = 4;           // it hovers so high above the ground
    float downSpeed = 2;         // speed of its way back there, in units a second
    float countHurtTm = 5;       // damage counts for so many seconds
    float damagePercent = 0.5f;  // the share of its hit points that drops it
    FIELDS(ceiling, normalH, downSpeed, countHurtTm, damagePercent)

    float normalHeight = 0;        // height of its place in the world
    bool isReachH = false;         // it is there
    double nextCountTm = 0;        // game time at which damage counts anew
    float curDamage = 0;           // taken until then
    bool isCanSetFlyDown = false;  // it falls as soon as it flies

    void SubInit() override;
    void UpdateSub() override;
    StateType usualState() const override { return isGravity ? StateType::Down : StateType::Fly; }
    void SetBack() override;
    void GetDefense(AttackParam& attackParam) override { isDefense = false; }  // it never blocks
    void GetHurtAnimation(AttackParam& attackParam) override;
    bool GetIsCanBeAdsorption() override { return isGravity && Boss::GetIsCanBeAdsorption(); }
    bool GetIsCanBeGrab() override { return GetIsCanBeAdsorption() && !IsFrozen() && isOnTrack; }
    void SetProvokeWhenDead(bool isDead) override;
    void SetAwayWhenBite(bool isBite) override;

protected:
    bool isUntouchable() const override { return curStateType == StateType::QteNormalC; }
    void leaveState(StateType next) override;
};
