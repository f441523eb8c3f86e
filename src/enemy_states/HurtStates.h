#pragma once
#include "enemy_states/EnemyBehaviour.h"

// An enemy that is hit, blocks, lies on the ground or dies.

// Flinches or flies, by the kind of the hit ("Hurt" with its number), and comes to rest.
class HurtNormalEnemy : public EnemyBehaviour {
public:
    HurtNormalEnemy() : HurtNormalEnemy(Hurt) {}

protected:
    explicit HurtNormalEnemy(EnemyStateType served) : EnemyBehaviour(served) {}
    virtual Ref<NormalSkill> answer() const;  // a blow that this hurt deals, or none
    virtual void StateEnter() { enemy->LookTarget(); }
    virtual void AfterHurt();
    void onEnter() override;
    void onFrame() override;
    void onExit() override;

    bool isKnockedDown() const;  // it must get up again

private:
    void reboundFromEdge();

    Ref<NormalSkill> hurtSkill;  // its answer
    bool isBoundced = false;     // the edge of the picture has thrown it back, in this hurt
};

// Blocks a hit, which pushes it back.
class DefenseNormalEnemy : public EnemyBehaviour {
public:
    DefenseNormalEnemy() : EnemyBehaviour(Defense) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterDefense();
    void onEnter() override;
    void onFrame() override;

private:
    bool isMoveOnce = false;  // a wall has ended the push
};

// A boss may strike back at once.
class DefenseNormalBoss : public DefenseNormalEnemy {
public:
    float setAttackOrSkillRate = 0.5f;  // chance that it does,
    float setAttackRate = 0.5f;         // and that it attacks then, rather than use a skill
    FIELDS(setAttackOrSkillRate, setAttackRate)

protected:
    void StateEnter() override;
    void AfterDefense() override;
};

class WakeUpNormalEnemy : public EnemyBehaviour {
public:
    bool isQtecWakeup = false;  // after the hero's QTE
    FIELDS(isQtecWakeup)

    WakeUpNormalEnemy() : EnemyBehaviour(WakeUp) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterWakeUp();
    bool acts() const override { return enemy->curStateType == (isQtecWakeup ? QTECWakeup : WakeUp); }
    void onEnter() override { StateEnter(); }
    void onFrame() override {
        if (isClipOver()) AfterWakeUp();
    }
};

class DizzinessOverNormalEnemy : public EnemyBehaviour {
public:
    DizzinessOverNormalEnemy() : EnemyBehaviour(DizzinessOver) {}

protected:
    virtual void AfterDizziness() { enemy->ChangeState(isGiant() ? Move : Back); }
    void onFrame() override {
        if (isClipOver()) AfterDizziness();
    }
};

class DeadNormalEnemy : public EnemyBehaviour {
public:
    DeadNormalEnemy() : EnemyBehaviour(Dead) {}

protected:
    virtual void StateEnter() {}
    void onEnter() override;
    void onFrame() override;

private:
    bool isShowEffect = false;  // it has left what it leaves
};
