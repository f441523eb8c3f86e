#include "config/ConstData.h"
#include "enemies/troops/DefenseEnemy.h"
#include "enemies/troops/RemoteEnemy.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/troops/TroopStates.h"
#include "engine/physics/Physics.h"
#include "level/road/GroundBoard.h"

// The shield bearer.

// To its post, between the hero and the cannon that has called it.
class FindTargetDefenseEnemy : public RunBehaviour {
public:
    FindTargetDefenseEnemy() : RunBehaviour(FindTarget) {}

protected:
    void onFrame() override {
        DefenseEnemy& bearer = as<DefenseEnemy>();
        if (!bearer.remoteEnemy || !bearer.remoteEnemy->object().activeInWorld()) {
            bearer.SetOverCommand();
            return enemy->SetBack();
        }
        constexpr float fromHero = 3;
        vec3 post = enemy->target->object().position();
        post.z += post.z >= bearer.remoteEnemy->object().position().z ? -fromHero : fromHero;
        findBoard(post);
        if (enemy->SetFindSpring(targetBoard) || runsTo(post.z)) return;
        bearer.SetOverCommand();
        enemy->ChangeState(DefenseState);
    }

private:
    void findBoard(const vec3& post) {
        RayHit ground = Physics::ray(post + vec3(0, 8, 0), {0, -1, 0}, 10, ConstData::GroundLayerMask);
        Ref<GroundBoard> found = ground ? ground.object().get<GroundBoard>() : nullptr;
        if (found) targetBoard = found;
    }

    Ref<GroundBoard> targetBoard;  // where its post is
};
STATE_BEHAVIOUR(FindTargetDefenseEnemy, StateBehaviour)

// Raises its shield, plants it, and fights behind it: in the animation states of the raise and "DefenseIdle".
class DefenseStateDefenseEnemy : public EnemyBehaviour {
public:
    Template defensePrefab;
    vec3 pos{0};            // where it plants it, as it looks
    float defenseTime = 0;  // how long it stands, in seconds
    FIELDS(defensePrefab, pos, defenseTime)

    DefenseStateDefenseEnemy() : EnemyBehaviour(DefenseState) {}

protected:
    void onEnter() override {
        DefenseEnemy& bearer = as<DefenseEnemy>();
        if (clip.is("DefenseIdle")) holdClip();
        if (!acts()) return;
        if (!enemy->isDefenseState)
            bearer.raiseShield(defenseTime);
        else if (bearer.defenseObj)
            enemy->Rotate(bearer.defenseObj->rotation());  // a taunt or a blow has turned it
    }

    void onFrame() override {
        if (!clip.is("DefenseIdle")) return;
        holdClip();
        if (enemy->isPlayerDead || enemy->isPlayerBite) return;
        DefenseEnemy& bearer = as<DefenseEnemy>();
        if (bearer.isEnterDefenseState) bearer.plantShield(defensePrefab, pos);
        if (enemy->curStateType != DefenseState) return;
        show(bearer.defenseEffect, true);
        if (!enemy->SetAttack()) enemy->SetSkill();
    }

private:
    // Else it would raise the shield again and again.
    void holdClip() { enemy->animator->set("StateI", -1); }
};
STATE_BEHAVIOUR(DefenseStateDefenseEnemy, StateBehaviour)

class HurtDefenseEnemy : public HurtNormalEnemy {
    void StateEnter() override {
        if (!enemy->isDefenseState) enemy->LookTarget();
    }

    // Its first blow makes it raise its shield, if there is room.
    void AfterHurt() override {
        DefenseEnemy& bearer = as<DefenseEnemy>();
        bool mayRaise = (bearer.isFirstBeAttack || enemy->isDefenseState) && bearer.JudgeCanSetDefense();
        if (!enemy->isGround || enemy->curHp <= 0 || bearer.isBeCommand || !mayRaise)
            return HurtNormalEnemy::AfterHurt();
        bearer.isFirstBeAttack = false;
        enemy->ChangeState(DefenseState);
    }
};
STATE_BEHAVIOUR(HurtDefenseEnemy, HurtNormalEnemy)
