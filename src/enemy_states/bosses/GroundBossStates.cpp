#include "combat/Player.h"
#include "enemies/bosses/Durmoth.h"
#include "enemy_states/AttackStates.h"

// The skill of a boss that may catch the hero: then its blow follows at once, wherever he is by now.
class SkillQuellox : public SkillNormalEnemy {
protected:
    void AfterSkill() override {
        if (!boss()->isCatchPlayer) return SkillNormalEnemy::AfterSkill();
        if (Player::Instance) Player::Instance->SetAdsorption(false, {});
        enemy->ChoseNextAttack();
        enemy->ChangeState(Attack);
    }
};
STATE_BEHAVIOUR(SkillQuellox, SkillNormalEnemy)

// Away from a blow, and mostly into an answer.
class BackJumpDurmoth : public EnemyBehaviour {
public:
    float skill2Rate = 0.5f;  // chance to answer at once; else he jeers first
    FIELDS(skill2Rate)

    BackJumpDurmoth() : EnemyBehaviour(BackJump) {}

protected:
    void onEnter() override { show(as<Durmoth>().backJumpEffect, true); }
    void onFrame() override {
        enemy->DoForceMove();
        if (!isClipOver()) return;
        as<Durmoth>().isBackJumpSuccess = true;
        bool answers = skill2Rate * 100 >= float(Random::range(0, 100)) && !enemy->skills.empty() &&
                       !as<Durmoth>().isWeak;
        if (answers) enemy->ChoseNextSkill();
        enemy->ChangeState(answers ? Skill : Provoke);
    }
    void onExit() override { show(as<Durmoth>().backJumpEffect, false); }
};
STATE_BEHAVIOUR(BackJumpDurmoth, StateBehaviour)
