// Running, jumping and falling.
#include "combat/hero_states/TeamBehaviour.h"
#include "engine/physics/Physics.h"
#include "engine/services/Sound.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

// ---------------------------------------------------------------- on foot

// A state of its own for running: it ends with the run.
class AnimatorPlayerRun : public TeamBehaviour {
public:
    AnimatorPlayerRun() : TeamBehaviour(Move) {}

protected:
    void onFrame() override {
        if (!role->isRun) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRun, StateBehaviour)

// Carried along a path.
class AnimatorPlayerRollLoop : public TeamBehaviour {
public:
    AnimatorPlayerRollLoop() : TeamBehaviour(RollLoop) {}

protected:
    void onFrame() override {
        if (!role->pathTF) role->SetAnimation(Move);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRollLoop, StateBehaviour)

// ---------------------------------------------------------------- in the air

// A jump passes through "JumpUp", "JumpFly" and "JumpDown"; a second one, asked for on the way, starts over
// from "JumpUp2". A fall begins with "JumpFly0".
class AnimatorPlayerJump : public TeamBehaviour {
public:
    SoundClip DropGroundAudio;
    FIELDS(DropGroundAudio)

    AnimatorPlayerJump() : TeamBehaviour(Jump) {}

protected:
    bool acts() const override { return true; }

    void onEnter() override {
        if (isRising()) {
            role->IsPlayerAlreadUp = false;
            startSkill(role->playerJumpUp.at(size_t(role->jumpCount - 1)));
        }
        riseSpeed = role->curSpeedY;
        hoverTime = 0;
        entryTime = Time::game();
        role->curGravity = role->gravity;
    }

    void onFrame() override {
        if (role->stateType != Jump) {
            goOnElsewhere();
        } else if (isRising()) {
            rise();
        } else if (clip.is("JumpDown")) {
            if (isPast(1)) end();
        } else if (!role->isGround) {
            fall();
        } else if (role->curSpeedY <= landingSpeed && role->IsPlayerAlreadUp) {
            land();
        }
    }

    // The second jump carries it forward until it lands.
    void onExit() override {
        if (role->jumpCount != 2) role->jumpMoveZ = 0;
        if (skill) skill->object().setActive(false);
    }

private:
    static constexpr float landingSpeed = 0.3f;  // a fighter that still rises has not landed

    bool isRising() const { return clip.is("JumpUp", role->jumpCount); }

    void rise() {
        bool isOnMovingPlane =
            LevelManger::Instance && LevelManger::Instance->curAttackPlane == AttackPlane::MovePlane;
        if (!role->isGravity) {
            hover();
        } else if (!role->isGround || isOnMovingPlane) {
            role->IsPlayerAlreadUp = true;
            if (role->curSpeedY <= 0) passTop();
        } else if (role->IsPlayerAlreadUp) {
            role->curSpeedY = 0;
            land();
        }
        bend(role->gravityCureUp);
    }

    // The second jump holds it at its height for a moment, before it rises again.
    void hover() {
        hoverTime += Time::gameStep();
        if (hoverTime < role->jump1FlyTm) return;
        role->isGravity = true;
        role->curSpeedY = riseSpeed;
    }

    void passTop() {
        if (role->jumpCount == 1 && role->isNextJump)
            jumpAgain();
        else
            role->PlayAnimation(fmt::format("JumpFly{}", role->jumpCount - 1));
    }

    void fall() {
        if (role->jumpCount == 1 && role->isNextJump && role->IsCanJumpAttack()) jumpAgain();
        bend(role->gravityCureDown);
    }

    void jumpAgain() {
        role->jumpCount = 2;
        role->isNextJump = false;
        role->PlayAnimation("JumpUp2");
    }

    void bend(const Curve& curve) {
        role->curGravity = curve.at(float(Time::game() - entryTime)) * role->gravity;
    }

    void land() {
        role->jumpMoveZ = 0;
        role->CurJumpAttack = 0;
        role->PlayAnimation("JumpDown");
        role->animator->stepNow();
        Sound::effects().playBeside(DropGroundAudio);
        climbOntoLedge();
    }

    // One that only its toes hold comes to stand on the ledge.
    void climbOntoLedge() const {
        constexpr float step = 0.5f, reach = 0.5f;
        vec3 forward(0, 0, role->isLookRight ? 1 : -1), down(0, -1, 0);
        vec3 sole = role->groundPoint->position();
        auto hasGround = [&](const vec3& place) { return bool(RoleBase::solidFrom(place, down, reach)); };
        if (hasGround(sole) || !hasGround(sole + forward * step)) return;
        float toWall = role->characterControllerRadius + step;
        if (RoleBase::solidFrom(role->HandPoint->position(), forward, toWall)) return;
        Tool::SetPositionZ(role->object(), role->object().position().z + forward.z * step);
    }

    void end() {
        if (!isRide() && !role->isGround) {
            role->CurMoveState = MoveState::Idle;
            role->isRun = false;
        }
        role->SetAnimation(!isRide() ? Move : role->isOnBridge ? RaceRun : Stand);
        role->jumpCount = 0;
        role->curJumpAtkTime = 0;
        role->CurJumpAttack = 0;
        role->SetDodgeActionEnd();
    }

    // It changed to a state that has no clip.
    void goOnElsewhere() {
        constexpr float rest = 0.8f;
        if (!isPast(rest)) return;
        role->SetAnimation(Move);
        role->jumpCount = 0;
    }

    float riseSpeed = 0;   // upward, as this visit began: a hover keeps it back
    float hoverTime = 0;   // seconds of this visit
    double entryTime = 0;  // game time: gravity's curves begin there
};
STATE_BEHAVIOUR(AnimatorPlayerJump, StateBehaviour)
