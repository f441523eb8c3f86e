#pragma once
#include "enemy_states/EnemyBehaviour.h"

// What others make an enemy do.

// Held and swung by the hero, who looks one way or the other: its clips are drawn for the one.
class ControlledNormalEnemy : public EnemyBehaviour {
public:
    ControlledNormalEnemy() : EnemyBehaviour(Controlled) {}

protected:
    virtual void StateEnter() {}
    void onEnter() override;
    void onFrame() override { setClipSpeed(enemy->controledCurve.at(clip.time)); }
    void onExit() override;
};

// Sucked toward a point, which holds it until it is let go.
class AdsorptionNormalEnemy : public EnemyBehaviour {
public:
    AdsorptionNormalEnemy() : EnemyBehaviour(Adsorption) {}

protected:
    virtual void StateEnter() {}
    void onEnter() override;
    void onFrame() override;
    void onExit() override { enemy->isShowAdsorptionEffect = false; }

private:
    float adsorptionSpeed = 0;  // units a second
    float costTm = 0;           // seconds on the way
    bool isReachTarget = false;
};

// Cowers while its target is not too near.
class FearNormalEnemy : public EnemyBehaviour {
public:
    FearNormalEnemy() : EnemyBehaviour(Fear) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterFear() { enemy->HaveToChange(); }
    void onEnter() override;
    void onFrame() override;
};

// A taunt: after a skill, or because another one taunts.
class ProvocativeNormalEnemy : public EnemyBehaviour {
public:
    bool isStayRotation = false;  // it does not turn to its target
    FIELDS(isStayRotation)

    ProvocativeNormalEnemy() : ProvocativeNormalEnemy(Provocative) {}

protected:
    explicit ProvocativeNormalEnemy(EnemyStateType served) : EnemyBehaviour(served) {}
    virtual void StateEnter() {}
    virtual void AfterTaunt() { enemy->HaveToChange(); }
    void onEnter() override;
    void onFrame() override {
        if (isClipOver()) AfterTaunt();
    }

    quat rotation{1, 0, 0, 0};  // its own when the taunt began
};

// After an entrance, a walk away, or on command: with its voice, and without fear.
class ProvokeNormalEnemy : public ProvocativeNormalEnemy {
public:
    ProvokeNormalEnemy() : ProvocativeNormalEnemy(Provoke) {}

protected:
    void onEnter() override;
};
