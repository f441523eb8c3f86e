/*
 * Takes a bomber from its arrival to its blast, and moves the minions that it calls. It arrives,
 * calls minions into the free places of its list, and backs off; its last run ends in the burst.
 * The bomber object holds what these states share: the list of minions, the radius and the sound
 * of the blast. A minion first crosses to its target's lane, and only from then on moves and
 * fights as a normal enemy.
 */
#include "enemies/Lane.h"
#include "enemies/troops/explosion.h"
#include "enemies/troops/XiaoDi.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/MoveNormalEnemy.h"
#include "enemy_states/ReactionStates.h"
#include "enemy_states/troops/TroopStates.h"
#include "engine/services/Sound.h"

// The bomber and its minions.

// ---------------------------------------------------------------- bomber

// It opens every fight by calling.
class ComeMeleeBlewEnemy : public ComeBesideTarget {
    void AfterCome() override { enemy->ChangeState(Call); }
};
STATE_BEHAVIOUR(ComeMeleeBlewEnemy, ComeBesideTarget)

class CallMeleeBlewEnemy : public CallBehaviour {
public:
    Template xiaoDi;
    FIELDS(xiaoDi)

protected:
    void onEnter() override {
        CallBehaviour::onEnter();
        // Only the free places are filled: with a cap of 4 and 3 minions in the list, left is 1.
        // The size becomes an int first, because an unsigned difference would wrap to a huge
        // number if the list were over the cap.
        left = MeleeBlewEnemy::mostMinions - int(as<MeleeBlewEnemy>().xiaoDis.size());
    }
    // Handed out by reference, so the caller can count it down; nothing in this class does.
    int& canSpawnNum() override { return left; }
    bool callOne() override {
        Ref<XiaoDi> minion = release<XiaoDi>(xiaoDi);
        if (!minion) return false;
        // The link goes both ways: the minion knows its host, and the host lists the minion, which
        // is what onEnter counts.
        minion->SetHost(as<MeleeBlewEnemy>());
        as<MeleeBlewEnemy>().Add(*minion);
        return true;
    }
    void AfterCall() override {
        enemy->backTime = enemy->backStateTime;
        enemy->ChangeState(Back);
    }

private:
    int left = 0;
};
STATE_BEHAVIOUR(CallMeleeBlewEnemy, CallBehaviour)

// Its last run.
class MoveToPlayerMeleeBlewEnemy : public RunBehaviour {
public:
    MoveToPlayerMeleeBlewEnemy() : RunBehaviour(MoveToPlayer) {}

protected:
    void onFrame() override {
        // The target's z is read anew each frame, so the run follows him until he is within the
        // radius.
        if (!runsTo(enemy->target->object().position().z, as<MeleeBlewEnemy>().explosionRadius))
            enemy->ChangeState(Explosion);
    }
};
STATE_BEHAVIOUR(MoveToPlayerMeleeBlewEnemy, StateBehaviour)

class ExplosionMeleeBlewEnemy : public BurstBehaviour {
public:
    Template explosionEffect;
    vec3 pos{0};  // of the blast, from its feet, as it looks
    FIELDS(explosionEffect, pos)

protected:
    void burst() override {
        explosion::burst(explosionEffect, *enemy, pos);
        Sound::effects().playBeside(as<MeleeBlewEnemy>().explosionAC);
        // Last, since the effect and its offset are placed from this object.
        enemy->object().setActive(false);
    }
};
STATE_BEHAVIOUR(ExplosionMeleeBlewEnemy, BurstBehaviour)

class ControlledMeleeBlewEnemy : public ControlledNormalEnemy {
    void StateEnter() override { as<MeleeBlewEnemy>().giveUpBursting(); }
};
STATE_BEHAVIOUR(ControlledMeleeBlewEnemy, ControlledNormalEnemy)

// ---------------------------------------------------------------- minion

// Always runs, never backs off from a downed hero, and uses no skills.
class MoveXiaoDi : public MoveNormalEnemy {
public:
    MoveXiaoDi() {
        maxAnimatorSpeed = escapeAnimatorSpeed = 1;
        viewMargin = 1;
        standsWhenHeroIsDown = false;
    }

protected:
    void begin() override {
        isIgnore = false;
        escapeLeft = 4;
        enemy->LookTarget();
    }
    void onFrame() override {
        // Until runOntoLane sets isBorned, none of the normal moving, fighting or wall handling
        // runs.
        if (enemy->isBorned)
            MoveNormalEnemy::onFrame();
        else
            runOntoLane();
    }

    // Away from the nearer door. Walls get so many seconds of a whole visit.
    void leaveWall() override {
        float way = awayFromNearerDoor(*enemy);
        faceAlongZ(way);
        enemy->moveMode = way > 0 ? Right : Left;
    }
    void IgnoreAction() override {
        if (enemy->isCollideWall) leaveWall();  // it may have got to the other end of the room
        // The base works on ignoreTime, so the rest of the budget is lent to it and taken back
        // afterwards. If one wall costs 1.5 of the 4 seconds, the next one gets 2.5.
        ignoreTime = escapeLeft;
        MoveNormalEnemy::IgnoreAction();
        escapeLeft = ignoreTime;
    }

    void setPace() override {
        setForward(1);
        enemy->moveSpeed = enemy->runSpeed;
    }
    bool goesNeitherWay() override {
        enemy->moveMode = Stop;
        return true;
    }
    float retreatRate() const override { return enemy->backRate; }
    void tryToFight() override { enemy->SetAttack(); }

private:
    void runOntoLane() {
        constexpr float near = 0.2f;
        vec3 place = enemy->object().position();
        float way = laneBeside(*enemy, *enemy->target) - place.x;
        // The sign of way gives the direction across the lanes. With the lane at x 3, a minion at
        // 1.9 runs on, and one at 2.85 is put exactly on 3.
        if (std::abs(way) > near) {
            enemy->Rotate(vec3(way, 0, 0));
            enemy->moveSpeed = enemy->runSpeed;
            return enemy->DoMove(enemy->moveSpeed);
        }
        enemy->object().setPosition({place.x + way, place.y, place.z});
        enemy->isBorned = enemy->isOnTrack = true;
        enemy->moveMode = Stop;
        setForward(0);
    }

    float escapeLeft = 0;  // seconds that it may still run from walls
};
STATE_BEHAVIOUR(MoveXiaoDi, MoveNormalEnemy)

// On its feet again at once, whatever threw it.
class HurtXiaoDi : public HurtNormalEnemy {
    void AfterHurt() override {
        // In the air nothing is decided, so a thrown minion neither dies nor goes on before it has
        // landed.
        if (enemy->isGround) dieOrGoOn();
    }
};
STATE_BEHAVIOUR(HurtXiaoDi, HurtNormalEnemy)
