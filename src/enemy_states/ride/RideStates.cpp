/*
 * Steers each kind of ride enemy to its point, then through a loop of waiting, striking and
 * recovering. RideBehaviour supplies the shared geometry: where the goal is now, which way it
 * lies, and travel along the facing. A state works frame by frame and hands over with ChangeState;
 * what the next one needs is left on the enemy, as the flyer's targetY is. Approaches must face
 * the goal before they ask whether they have arrived, and turn to the target once they have.
 */
#include "enemies/ride/AfterShootEnemy.h"
#include "enemies/ride/FlyShootEnemy.h"
#include "enemy_states/AttackStates.h"
#include "enemy_states/HurtStates.h"
#include "enemy_states/troops/TroopStates.h"
#include "level/camera/CameraManager.h"

// What the enemies of the ride do. Their speeds are shares of the ride's, and they head for points of the
// view, which drives on.

namespace {

// In units. It serves as the tolerance for goals, heights and the flyer's home alike, so widening
// it also changes when a dip counts as one.
constexpr float near = 0.2f;

class RideBehaviour : public RunBehaviour {
protected:
    using RunBehaviour::RunBehaviour;

    // Asked anew at each call, because the point moves with the camera; a stored copy would fall
    // behind.
    vec3 goal() const { return CameraManager::Instance->GetTargetPos(enemy->object(), enemy->targetPos); }
    float wayToGoal() const { return goal().z - enemy->object().position().z; }
    // Must come before isAtGoal(), which multiplies the way by the facing. With the goal 5 ahead,
    // facing it gives 5 and the drive goes on; facing away gives -5, which passes for arrival at
    // once.
    void faceGoal() { faceAlongZ(wayToGoal()); }
    // Or past it, once it has faced it.
    bool isAtGoal() const { return wayToGoal() * enemy->object().forward().z <= near; }
    // A negative share backs away without turning.
    void drive(float share) { walkOn(share * RideEnemy::rideSpeed()); }  // along its facing
};

}  // namespace

// ---------------------------------------------------------------- flyer

// To its height first, then along the level.
class FindTargetFly : public RideBehaviour {
public:
    float ySpeed = 2;     // units a second
    // Above 1 it gains on a goal that keeps the ride's speed: 1.5 closes half that speed each
    // second.
    float zSpeed = 1.5f;  // of the ride's
    FIELDS(ySpeed, zSpeed)

    FindTargetFly() : RideBehaviour(FindTarget) {}

protected:
    void onEnter() override {
        isReachHeight = false;
        enemy->LookTarget();
    }
    void onFrame() override {
        if (!isReachHeight) return rise();
        drive(zSpeed);
        if (isAtGoal()) arrive();
    }

private:
    void rise() {
        const float way = goal().y - enemy->object().position().y;
        enemy->DomoveY(std::copysign(ySpeed, way));
        as<FlyShootEnemy>().keepPace();
        // The way was measured before this frame's move. Allowing a whole step keeps a long frame
        // from swinging it about the height: at 2 units a second, a frame of 0.2 s covers 0.4,
        // more than near.
        isReachHeight = std::abs(way) <= std::max(near, ySpeed * Time::gameStep());
        // Until now it faced the target, which may lie the other way.
        if (isReachHeight) faceGoal();
    }
    void arrive() {
        FlyShootEnemy& flyer = as<FlyShootEnemy>();
        flyer.isReachTarget = true;
        // Kept relative to the camera, so home rises and sinks with the view: flyer at 7, camera
        // at 4, stored 3. It must be set before the change to Fly, whose onEnter measures from it.
        flyer.targetY = flyer.object().position().y - CameraManager::Instance->object().position().y;
        flyer.SetStayTime(flyer.stayTargetTime);
        flyer.LookTarget();
        flyer.ChangeState(Fly);
    }

    bool isReachHeight = false;
};
STATE_BEHAVIOUR(FindTargetFly, StateBehaviour)

// Hovers, dips and climbs.
class FlyFly : public RideBehaviour {
public:
    float ySpeed = 1;  // units a second
    FIELDS(ySpeed)

    FlyFly() : RideBehaviour(Fly) {}

protected:
    void onEnter() override {
        isCountLiftTime = enemy->isGravity = false;
        isUp = isAtHome();
    }
    void onFrame() override {
        // Closer than near it keeps the facing it has.
        if (distance() >= near) enemy->LookTarget();
        FlyShootEnemy& flyer = as<FlyShootEnemy>();
        if (flyer.isCanMove) {
            isUp ? flyer.DomoveY(-ySpeed) : climb();
            // The clock starts with the first moving frame and then runs on, even if isCanMove
            // drops meanwhile.
            if (!std::exchange(isCountLiftTime, true)) curLiftTime = 0;
        }
        if (!isCountLiftTime) return;
        curLiftTime += Time::gameStep();
        if (curLiftTime >= flyer.liftTime) endLift(flyer);
    }

private:
    // Signed: positive when home is above it.
    float wayHome() const {
        const float view = CameraManager::Instance->object().position().y;
        return view + as<FlyShootEnemy>().targetY - enemy->object().position().y;
    }
    bool isAtHome() const { return std::abs(wayHome()) <= near; }
    // It may be near already: a bridge stops a dip.
    void climb() {
        // Within one step of home it holds still rather than overshoot. The sign lets it sink too,
        // when the view has come down.
        if (std::abs(wayHome()) > ySpeed * Time::gameStep()) enemy->DomoveY(std::copysign(ySpeed, wayHome()));
    }
    void endLift(FlyShootEnemy& flyer) {
        isCountLiftTime = false;
        // Needs the old isUp, which tells whether a dip or a climb has just ended; the next line
        // replaces it.
        flyer.SetStayTime(isUp ? FlyShootEnemy::stayBelow : flyer.stayTargetTime);
        isUp = isAtHome();
        // A dip of 2 units under a steady view ends away from home, so it strikes. A climb that
        // got home, or a dip cut short within near of it, leads to another dip instead.
        if (!isUp) flyer.ChangeState(Attack);
    }

    bool isUp = false;             // at its home height: it dips next
    bool isCountLiftTime = false;  // it dips or climbs,
    float curLiftTime = 0;         // since so many seconds
};
STATE_BEHAVIOUR(FlyFly, StateBehaviour)

class AttackFly : public AttackNormalEnemy {
    // Back in Fly, onEnter measures again, and from below home it climbs.
    void AfterAttack() override { enemy->ChangeState(Fly); }
};
STATE_BEHAVIOUR(AttackFly, AttackNormalEnemy)

// ---------------------------------------------------------------- charger

class FindTargetTuJi : public RideBehaviour {
public:
    float speed = 1.5f;  // of the ride's
    FIELDS(speed)

    FindTargetTuJi() : RideBehaviour(FindTarget) {}

protected:
    // Kinds replace this and ReachTarget() rather than onEnter(), so the turn to the goal is kept.
    virtual void StateEnter() {}
    virtual void ReachTarget() { enemy->ChangeState(Attack); }
    void onEnter() override {
        StateEnter();
        faceGoal();
    }
    void onFrame() override {
        if (!isAtGoal()) return drive(speed);
        enemy->LookTarget();
        ReachTarget();
    }
};
STATE_BEHAVIOUR(FindTargetTuJi, StateBehaviour)

class AttackTuJi : public AttackNormalEnemy {
    void AfterAttack() override { enemy->ChangeState(Idle); }
};
STATE_BEHAVIOUR(AttackTuJi, AttackNormalEnemy)

// It has struck, and stays where it is.
class IdleTuJi : public EnemyBehaviour {
public:
    // Asks for no attack and no other state, so the charger strikes once.
    IdleTuJi() : EnemyBehaviour(Idle) {}
};
STATE_BEHAVIOUR(IdleTuJi, StateBehaviour)

class HurtTuJi : public HurtNormalEnemy {
    void AfterHurt() override {
        // In the air it stays in its state. On the ground it goes to Idle, even if the blow met it
        // on its way.
        if (enemy->isGround) enemy->ChangeState(Idle);
    }
};
STATE_BEHAVIOUR(HurtTuJi, HurtNormalEnemy)

// ---------------------------------------------------------------- runner

class FindTargetAfter : public FindTargetTuJi {
    void ReachTarget() override { enemy->ChangeState(Idle); }
};
STATE_BEHAVIOUR(FindTargetAfter, FindTargetTuJi)

// Out of reach until it is there.
class DownWalkAfter : public FindTargetTuJi {
    void StateEnter() override { afterShootEnemy = as<AfterShootEnemy>(); }
    void ReachTarget() override {
        // Cleared on arrival alone; leaving this state earlier keeps it set.
        afterShootEnemy->isDownState = false;
        enemy->ChangeState(Attack);
    }
    Ref<AfterShootEnemy> afterShootEnemy;
};
STATE_BEHAVIOUR(DownWalkAfter, FindTargetTuJi)

// Backs off before the hero until it may shoot.
class IdleAfter : public RideBehaviour {
public:
    float speed = 1;  // of the ride's
    FIELDS(speed)

    IdleAfter() : RideBehaviour(Idle) {}

protected:
    void onEnter() override { enemy->LookTarget(); }
    void onFrame() override {
        // Faces the target, so minus is away from it: facing -z at a ride's speed of 10, it moves
        // 10 a second toward +z.
        drive(-speed);
        enemy->SetAttack();
    }
};
STATE_BEHAVIOUR(IdleAfter, StateBehaviour)

class AttackAfter : public AttackNormalEnemy {
    // Backing off has taken it from its point, so it seeks that again before the next Idle.
    void AfterAttack() override { enemy->ChangeState(FindTarget); }
};
STATE_BEHAVIOUR(AttackAfter, AttackNormalEnemy)

class HurtAfter : public HurtNormalEnemy {
    void AfterHurt() override {
        if (enemy->isGround) enemy->ChangeState(FindTarget);
    }
};
STATE_BEHAVIOUR(HurtAfter, HurtNormalEnemy)

// ---------------------------------------------------------------- eye

// The hero has passed it.
class MoveEye : public RideBehaviour {
public:
    // At 0 it doesn't travel. The state never turns the eye, so the facing it came with sets the
    // direction.
    float moveSpeed = 0;  // of the ride's
    FIELDS(moveSpeed)

    MoveEye() : RideBehaviour(Move) {}

protected:
    void onFrame() override {
        drive(moveSpeed);
        enemy->SetAttack();
    }
};
STATE_BEHAVIOUR(MoveEye, StateBehaviour)

// He comes.
class BackEye : public RideBehaviour {
public:
    float backSpeed = 0;  // of the ride's
    FIELDS(backSpeed)

    BackEye() : RideBehaviour(Back) {}

protected:
    void onFrame() override {
        drive(-backSpeed);
        enemy->SetAttack();
    }
};
STATE_BEHAVIOUR(BackEye, StateBehaviour)

class AttackEye : public AttackNormalEnemy {
    // Names no state, since an eye may go on in either Move or Back.
    void AfterAttack() override { enemy->HaveToChange(); }
};
STATE_BEHAVIOUR(AttackEye, AttackNormalEnemy)

class HurtEye : public HurtNormalEnemy {
    void AfterHurt() override {
        if (enemy->isGround) enemy->HaveToChange();
    }
};
STATE_BEHAVIOUR(HurtEye, HurtNormalEnemy)
