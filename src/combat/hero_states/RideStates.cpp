// The hero on the ride: he stands on the vehicle, runs over bridges and ducks, and shoots in each pose.
#include "combat/hero_states/TeamBehaviour.h"
#include "combat/Player.h"

// Where several of a state's steps apply, the last one wins. On foot again, he walks.
class RideState : public TeamBehaviour {
protected:
    using TeamBehaviour::TeamBehaviour;
    virtual void ride() = 0;
    // Final, so that no pose can skip the check for the ride. ride() therefore runs only while he
    // is on it.
    void onFrame() final {
        if (isRide())
            ride();
        else
            role->SetAnimation(Move);
    }
};

class AnimatorPlayerStand : public RideState {
public:
    AnimatorPlayerStand() : RideState(Stand) {}

protected:
    // Ducking on a bridge meets both conditions and ends in RaceRun.
    void ride() override {
        if (role->isRaceModeDown) role->SetAnimation(Down);
        if (role->isOnBridge) role->SetAnimation(RaceRun);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerStand, StateBehaviour)

class AnimatorPlayerRaceRun : public RideState {
public:
    AnimatorPlayerRaceRun() : RideState(RaceRun) {}

protected:
    void ride() override {
        if (role->isOnVehicle) role->SetAnimation(Stand);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRaceRun, StateBehaviour)

class AnimatorPlayerDown : public RideState {
public:
    AnimatorPlayerDown() : RideState(Down) {}

protected:
    // Letting go stands him up at once, in the middle of the clip. While he stays down, the pose
    // is asked for again whenever its clip has ended.
    void ride() override {
        if (!role->isRaceModeDown)
            role->SetAnimation(Stand);
        else if (isPast(1))
            role->SetAnimation(Down);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerDown, StateBehaviour)

// ---------------------------------------------------------------- shots

// A shot goes on by itself, whatever he does next.
class RideShot : public RideState {
protected:
    // The pointer to member names one slot of ShootSkills. It is read through hero on each entry,
    // so the constructor needs no hero yet.
    RideShot(PlayerStateType served, Ref<NormalSkill> ShootSkills::*shot) : RideState(served), shot(shot) {}

    void onEnter() override {
        // Without a hero, or with an empty slot, no skill starts. The pose still plays to its end,
        // because the ride() methods look at the clip and not at the skill.
        const Ref<NormalSkill> shots = hero ? hero->shootSkills.*shot : Ref<NormalSkill>();
        if (!shots) return;
        shots->object().setActive(false);  // the last one may not be over
        startSkill(shots);
    }

private:
    Ref<NormalSkill> ShootSkills::*const shot;
};

class AnimatorPlayerShoot : public RideShot {
public:
    AnimatorPlayerShoot() : RideShot(Shoot, &ShootSkills::standShoot) {}

protected:
    void ride() override {
        if (role->isRaceModeDown) role->SetAnimation(DownShoot);
        if (role->isOnBridge) role->SetAnimation(RunShoot);
        // The end of the clip beats a change of pose in the same frame. If he is ducking just
        // then, he goes to Stand, and Stand sends him on to Down.
        if (isPast(1)) role->SetAnimation(Stand);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerShoot, StateBehaviour)

class AnimatorPlayerRunShoot : public RideShot {
public:
    AnimatorPlayerRunShoot() : RideShot(RunShoot, &ShootSkills::runShoot) {}

protected:
    // Back on the vehicle he changes to Shoot before this clip is over, and entering that state
    // starts its own shot.
    void ride() override {
        if (role->isOnVehicle) role->SetAnimation(Shoot);
        if (isPast(1)) role->SetAnimation(RaceRun);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerRunShoot, StateBehaviour)

class AnimatorPlayerJumpShoot : public RideShot {
public:
    AnimatorPlayerJumpShoot() : RideShot(JumpShoot, &ShootSkills::jumpShoot) {}

protected:
    // The landings are tested last, so one in the very frame that ends the clip leads to Shoot or
    // RunShoot and not back to Jump.
    void ride() override {
        if (isPast(1)) {
            role->AfterJumpAttack = true;  // he falls on, and doesn't leap again
            // jumpCount stays as it is, since the Jump state builds its clip names from it.
            role->SetAnimation(Jump);
        }
        if (role->isOnVehicle) land(Shoot);
        if (role->isOnBridge) land(RunShoot);
    }

private:
    void land(PlayerStateType next) {
        role->SetAnimation(next);
        // The way through Jump, which clears the count at its own end, is left out here.
        role->jumpCount = 0;
    }
};
STATE_BEHAVIOUR(AnimatorPlayerJumpShoot, StateBehaviour)

class AnimatorPlayerDownShoot : public RideShot {
public:
    AnimatorPlayerDownShoot() : RideShot(DownShoot, &ShootSkills::downShoot) {}

protected:
    // If he gets up as the clip ends, Down wins over Shoot. Down then finds isRaceModeDown false
    // and goes to Stand.
    void ride() override {
        if (!role->isRaceModeDown) role->SetAnimation(Shoot);
        if (isPast(1)) role->SetAnimation(Down);
    }
};
STATE_BEHAVIOUR(AnimatorPlayerDownShoot, StateBehaviour)
