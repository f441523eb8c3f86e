#pragma once
#include "enemy_states/EnemyBehaviour.h"

// One blow: the state "Attack" with its number plays while the attack's object strikes by its steps.
class AttackNormalEnemy : public EnemyBehaviour {
public:
    AttackNormalEnemy() : EnemyBehaviour(Attack) {}

protected:
    virtual void StateEnter() {}
    virtual void FlyShootMove() {}  // each frame, before all else
    virtual void AfterAttack();
    void onEnter() override;
    void onFrame() override;
    void onExit() override;

    Ref<NormalSkill> attack;
};

// A skill, which may be announced: the state "SkillPre" with its number flows into "Skill", and each of the
// two has such a behaviour.
class SkillNormalEnemy : public EnemyBehaviour {
public:
    SkillNormalEnemy() : EnemyBehaviour(Skill) {}

protected:
    virtual void StateEnter() {}
    virtual void AfterSkill();
    bool acts() const override;
    void onEnter() override;
    void onFrame() override;
    void onExit() override;

private:
    void begin();

    CommonSkill skill;
    bool isPreState = false;      // this is the state that announces it
    bool isShowMidSkill = false;  // the skill itself has begun, in this visit
};
