/*
 * Drives a cannon that fights alone, as the base of a column, or as one of those on top. A column
 * either drops in, through Down, or gathers: its members run together in ToFormation, and all but
 * the lowest go through ClimbStart, Climb and ClimbOver. The cannon's index decides the role in
 * both cases: 0 ends in standBelow, the others in mount. The states share index, formationTarget,
 * isClimbing and isGravity on the cannon, and one that carries others uses the separate Bottom
 * states.
 */
#include "enemies/troops/RemoteEnemy.h"
#include "enemy_states/AttackStates.h"
#include "enemy_states/BackNormalEnemy.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/MoveNormalEnemy.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

// The cannon: by itself, below others, and on its way onto them.

// ---------------------------------------------------------------- by itself

// With a wall behind it, it stands and shoots for a while.
class MoveRemoteEnemy : public MoveNormalEnemy {
protected:
    void StateEnter() override {
        isIgnoreOver = false;
        as<RemoteEnemy>().RegisterToMgr();
    }

    void IgnoreAction() override {
        constexpr float tooNear = 3, wayFromWall = 0.2f;  // units, seconds
        // Two phases share ignoreTime. First it stands and shoots until the time is up, then the
        // base moves it from the wall for 0.2 seconds.
        if (isIgnoreOver) {
            MoveNormalEnemy::IgnoreAction();
            // Follows the base: once that has cleared isIgnore, the next wall starts with standing
            // again.
            isIgnoreOver = isIgnore;
            return;
        }
        enemy->moveMode = Stop;
        setForward(0);
        if (distance() < tooNear) {
            ignoreTime = 0;
            return enemy->ChangeState(Escape);
        }
        // A frame that starts a skill or an attack doesn't count against the time at the wall.
        if (enemy->SetSkill() || enemy->SetAttack()) return;
        ignoreTime -= Time::gameStep();
        if (ignoreTime > 0) return;
        isIgnoreOver = true;
        ignoreTime = wayFromWall;
    }

private:
    bool isIgnoreOver = false;  // it runs from the wall
};
STATE_BEHAVIOUR(MoveRemoteEnemy, MoveNormalEnemy)

class AttackRemoteEnemy : public AttackNormalEnemy {
    void AfterAttack() override {
        if (as<RemoteEnemy>().isFormation)
            enemy->HaveToChange();
        else
            AttackNormalEnemy::AfterAttack();
    }
};
STATE_BEHAVIOUR(AttackRemoteEnemy, AttackNormalEnemy)

// ---------------------------------------------------------------- below others

class MoveBottomRemoteEnemy : public MoveNormalEnemy {
public:
    float backRate = 0.2f;      // chance to step back when its target is too near
    float provocativeRate = 0;  // and to taunt when it stands
    FIELDS(backRate, provocativeRate)

    MoveBottomRemoteEnemy() : MoveNormalEnemy(MoveBottom, BackBottom) {
        maxAnimatorSpeed = escapeAnimatorSpeed = 1;
        shortEscapeTime = escapeTime;
        crossesBoards = false;
    }

protected:
    void StateEnter() override { enemy->isOnTrack = true; }
    // With isIgnoreCd set it steps back for certain, otherwise by chance.
    float retreatRate() const override { return enemy->isIgnoreCd ? 1 : backRate; }

    bool goesNeitherWay() override {
        enemy->moveMode = Stop;
        setForward(0);
        if (enemy->curProvocativeTime > 0) return true;
        // The wait restarts before the draw, so a failed draw costs a full provocativeCD too. At
        // the default rate of 0 each draw fails.
        enemy->curProvocativeTime = enemy->provocativeCD;
        if (Random::range(0.f, 1.f) >= provocativeRate) return true;
        enemy->ChangeState(Provocative);
        LevelManger::Instance->SetEnemyProvocative();
        // False tells the caller that the state has already changed; true, that it just stands.
        return false;
    }
};
STATE_BEHAVIOUR(MoveBottomRemoteEnemy, MoveNormalEnemy)

class BackBottomRemoteEnemy : public BackNormalEnemy {
public:
    BackBottomRemoteEnemy() : BackNormalEnemy(BackBottom, MoveBottom) { leastPassed = 0; }
};
STATE_BEHAVIOUR(BackBottomRemoteEnemy, BackNormalEnemy)

class HurtBottomRemoteEnemy : public HurtNormalEnemy {
public:
    HurtBottomRemoteEnemy() : HurtNormalEnemy(HurtBottom) {}

protected:
    Ref<NormalSkill> answer() const override { return as<RemoteEnemy>().bottomHurtSkill; }
    void AfterHurt() override {
        if (enemy->isGround) dieOrGoOn();
    }
};
STATE_BEHAVIOUR(HurtBottomRemoteEnemy, HurtNormalEnemy)

// ---------------------------------------------------------------- those who come as a column

// The lowest falls to the ground, the others onto their places.
class DownRemoteEnemy : public EnemyBehaviour {
public:
    std::vector<float> totalTms;  // seconds that takes, for each place. The lowest falls freely
    FIELDS(totalTms)

    DownRemoteEnemy() : EnemyBehaviour(Down) {}

protected:
    void onEnter() override {
        RemoteEnemy& cannon = as<RemoteEnemy>();
        cannon.isClimbing = true;
        // Only the lowest is left to gravity. The others are moved by height in onFrame, and a
        // fall would work against that.
        if (cannon.index > 0) cannon.isGravity = false;
        fromY = cannon.object().position().y;
        costTm = 0;
    }

    void onFrame() override {
        RemoteEnemy& cannon = as<RemoteEnemy>();
        if (cannon.index == 0) {
            if (cannon.isGround) cannon.standBelow();
            return;
        }
        size_t place = size_t(cannon.index);
        // A place without an entry gets 0 seconds, so done is 1 in the first frame and nothing is
        // divided by 0.
        float totalTm = place < totalTms.size() ? totalTms[place] : 0;
        costTm += Time::gameStep();
        float done = costTm < totalTm ? costTm / totalTm : 1;
        // Halfway in time is halfway in height: from 10 to a landingY of 2 in 0.5 seconds, it is
        // at 6 after 0.25.
        Tool::SetPositionY(cannon.object(), lerp(fromY, cannon.landingY, done));
        // The comparison is exact because done is set to 1 itself once the time is up.
        if (done == 1) cannon.mount();
    }

private:
    float fromY = 0, costTm = 0;
};
STATE_BEHAVIOUR(DownRemoteEnemy, StateBehaviour)

// Out of a column that fell.
class SpreadRemoteEnemy : public EnemyBehaviour {
public:
    SpreadRemoteEnemy() : EnemyBehaviour(Spread) {}

protected:
    void onEnter() override { enemy->LookTarget(); }
    void onFrame() override {
        if (!enemy->isGround) return;
        // Filled before the change, so that Back starts with its whole time.
        enemy->backTime = enemy->backStateTime;
        enemy->ChangeState(Back);
    }
};
STATE_BEHAVIOUR(SpreadRemoteEnemy, StateBehaviour)

// ---------------------------------------------------------------- those who gather

// They run to one another.
class ToFormationRemoteEnemy : public EnemyBehaviour {
public:
    ToFormationRemoteEnemy() : EnemyBehaviour(ToFormation) {}

protected:
    void onEnter() override {
        // It runs straight along z to its partner, so a route chosen earlier is dropped.
        enemy->targetBoard = nullptr;
        enemy->targetPath = nullptr;
        turn();
    }

    void onFrame() override {
        constexpr float near = 0.2f;
        RemoteEnemy& cannon = as<RemoteEnemy>();
        // Has to come before the distance test: way() is 0 without a partner, which would pass for
        // having arrived.
        if (!cannon.formationTarget || cannon.formationTarget->curHp <= 0) return cannon.HaveToChange();
        if (std::abs(way()) > near) {
            // It looks for its partner once a second and runs on in the same direction between. If
            // it overshoots, the next turn brings it back.
            if (Time::game() >= rotateTm) turn();
            cannon.moveSpeed = cannon.runSpeed;
            return cannon.DoMove(cannon.moveSpeed);
        }
        // Both arrive the same way, and the index tells who carries and who climbs.
        if (cannon.index == 0) return cannon.standBelow();
        cannon.isClimbing = true;
        cannon.ChangeState(ClimbStart);
    }

private:
    float way() const {
        Ref<RemoteEnemy> partner = as<RemoteEnemy>().formationTarget;
        return partner ? partner->object().position().z - enemy->object().position().z : 0;
    }
    void turn() {
        constexpr float rotateCD = 1;  // seconds
        // At a distance of exactly 0 there is no direction to face.
        if (way() != 0) faceAlongZ(way());
        rotateTm = Time::game() + rotateCD;
    }

    double rotateTm = 0;  // game time at which it looks again where the other one is
};
STATE_BEHAVIOUR(ToFormationRemoteEnemy, StateBehaviour)

class ClimbStartRemoteEnemy : public EnemyBehaviour {
public:
    ClimbStartRemoteEnemy() : EnemyBehaviour(ClimbStart) {}

protected:
    void onEnter() override {
        if (Ref<RemoteEnemy> carrier = as<RemoteEnemy>().formationTarget)
            faceAlongZ(carrier->object().forward().z);
    }
    void onFrame() override {
        if (isClipOver()) enemy->ChangeState(Climb);
    }
};
STATE_BEHAVIOUR(ClimbStartRemoteEnemy, StateBehaviour)

class ClimbRemoteEnemy : public EnemyBehaviour {
public:
    float climbSpeed = 2;  // units a second
    FIELDS(climbSpeed)

    ClimbRemoteEnemy() : EnemyBehaviour(Climb) {}

protected:
    void onEnter() override {
        RemoteEnemy& cannon = as<RemoteEnemy>();
        cannon.isGravity = false;
        // Both ends start at its own place, so without a carrier it stays there and still gets to
        // ClimbOver.
        from = to = cannon.object().position();
        size_t place = size_t(cannon.index);
        float height = place < cannon.formationYs.size() ? cannon.formationYs[place] : 0;
        // The goal is fixed on entry and doesn't follow a carrier that moves during the climb.
        if (cannon.formationTarget) to = cannon.formationTarget->object().position() + vec3(0, height, 0);
        // Height sets the time, whatever the distance along z: 3 units at a climbSpeed of 2 take
        // 1.5 seconds. The speed has to be above 0, or the climb would never end.
        totalTm = height / climbSpeed;
        costTm = 0;
    }
    void onFrame() override {
        costTm += Time::gameStep();
        float done = costTm < totalTm ? costTm / totalTm : 1;
        enemy->object().setPosition(glm::mix(from, to, done));
        if (done == 1) enemy->ChangeState(ClimbOver);
    }

private:
    vec3 from{0}, to{0};
    float totalTm = 0, costTm = 0;  // seconds it takes, and those that have gone by
};
STATE_BEHAVIOUR(ClimbRemoteEnemy, StateBehaviour)

class ClimbOverRemoteEnemy : public EnemyBehaviour {
public:
    ClimbOverRemoteEnemy() : EnemyBehaviour(ClimbOver) {}

protected:
    void onFrame() override {
        if (isClipOver()) as<RemoteEnemy>().mount();
    }
};
STATE_BEHAVIOUR(ClimbOverRemoteEnemy, StateBehaviour)
