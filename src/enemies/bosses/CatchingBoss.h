#pragma once
#include "enemies/Boss.h"

// A boss that pulls the hero in with a skill (CatchPlayer) and strikes at once. That blow is its attack 2,
// which it uses for nothing else.
class CatchingBoss : public Boss {
public:
    static constexpr int blowAfterCatch = 2;  // its number

    void ChoseNextAttack() override;

protected:
    int drawAttack() const override;
    void leaveState(StateType next) override;
};

// A captain with a hooked chain.
class DarkGorrel : public CatchingBoss {};

// A dark mirror of the hero. It can be struck while it changes.
class Quellox : public CatchingBoss {
protected:
    bool isUntouchable() const override;
};

// It faces the player, and neither moves nor turns: it strikes to both sides.
class IceDragon : public CatchingBoss {
public:
    vec3 changeBossCameraPos{0};  // the camera's place in its rig meanwhile
    FIELDS(changeBossCameraPos)

    void SubInit() override { leadCamera(changeBossCameraPos); }
    void UpdateSub() override;
    bool neverTurns() const override { return true; }
    void DoMove(float speed, bool isSetSpeed) override {}
    void ForceMove() override {}
};
