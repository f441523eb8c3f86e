#pragma once
#include "enemy_states/EnemyBehaviour.h"

// Pauses, runs, jumps and rides between the walk (MoveNormalEnemy) and the steps back (BackNormalEnemy).

// Takes breath, and stands as long as ice holds it.
class Idle : public EnemyBehaviour {
public:
    Idle() : EnemyBehaviour(EnemyStateType::Idle) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterIdle();
    void onEnter() override;
    void onFrame() override;

private:
    float idleCd = 0;  // seconds left
};

// In the air: what a jump and a ride along a spring's path share.
class LeapBehaviour : public EnemyBehaviour {
protected:
    using EnemyBehaviour::EnemyBehaviour;
    virtual void StateEnter() { show(enemy->jumpEffect, true); }
    void onExit() override { show(enemy->jumpEffect, false); }
    void land();
};

class JumpNormalEnemy : public LeapBehaviour {
public:
    JumpNormalEnemy() : LeapBehaviour(Jump) {}

protected:
    virtual void StateUpdate();
    void onEnter() override;
    void onFrame() override;
};

class GuideNormalEnemy : public LeapBehaviour {
public:
    GuideNormalEnemy() : LeapBehaviour(Guide) {}

protected:
    virtual void AfterGuide() { land(); }
    void onEnter() override { StateEnter(); }
    void onFrame() override;
};
