/*
 * Plays out what is done to an enemy: it is held, pulled in, frightened, sent away or made to
 * taunt. What must outlast one state is kept on the enemy. So isFear and fearEndTm last while Fear
 * and Escape hand it to each other by distance, and blackHole leads it from Holdout into Follow.
 * GoAway ends in Provoke, which clears fear and escape.
 */
#include "enemy_states/ReactionStates.h"

#include "combat/Player.h"

// ---------------------------------------------------------------- held

STATE_BEHAVIOUR(ControlledNormalEnemy, StateBehaviour)

void ControlledNormalEnemy::onEnter() {
    // Without a target it counts as held by one who looks right, and isn't mirrored.
    bool isHolderRight = !enemy->target || enemy->target->object().forward().z > 0;
    enemy->Mirror(!isHolderRight);
    StateEnter();
}

void ControlledNormalEnemy::onExit() {
    // onFrame sets the clip speed from a curve in each frame. Without this and the mirror's reset,
    // the next state would play at the last speed and the wrong way round.
    resetClipSpeed();
    enemy->SetMirrorNormal();
}

// ---------------------------------------------------------------- sucked in

STATE_BEHAVIOUR(AdsorptionNormalEnemy, StateBehaviour)

static constexpr float suckedFor = 0.3f;  // seconds, from wherever it is

void AdsorptionNormalEnemy::onEnter() {
    enemy->LookTarget();
    if (enemy->isQteRun) return;
    if (enemy->adsorptionTF) {
        float way = enemy->adsorptionTF->position().z - enemy->object().position().z;
        // The speed follows from the way, so each pull takes equally long: 6 units give 20 units a
        // second, 1.5 units give 5.
        adsorptionSpeed = std::abs(way) / suckedFor;
        costTm = 0;
        isReachTarget = false;
    }
    if (enemy->isShowAdsorptionEffect) show(enemy->adsorptionEffect, true);
    StateEnter();
}

void AdsorptionNormalEnemy::onFrame() {
    // Without a point to go to, or once arrived, it stays where it is until something else changes
    // its state.
    if (enemy->isQteRun || !enemy->adsorptionTF || isReachTarget) return;
    if (costTm < suckedFor) {
        costTm += Time::gameStep();
        enemy->moveSpeed = adsorptionSpeed;
        enemy->DoMove(enemy->moveSpeed, false);
        return;
    }
    // Arrival is judged by the time spent, not by the place. The exchange clears the flag as it
    // hides the effect, so this happens once.
    isReachTarget = true;
    if (std::exchange(enemy->isShowAdsorptionEffect, false)) show(enemy->adsorptionEffect, false);
}

// ---------------------------------------------------------------- drawn by a black hole

// Struggles against it, the harder the nearer it is.
class HoldoutNormalEnemy : public EnemyBehaviour {
public:
    HoldoutNormalEnemy() : EnemyBehaviour(Holdout) {}

protected:
    void onFrame() override {
        if (!enemy->blackHole) return;
        vec3 middle = enemy->blackHole->position();
        float disZ = middle.z - enemy->object().position().z, apart = std::abs(disZ);
        // Caught: it is put right into the middle before Follow begins. This test also keeps a
        // distance of zero out of the division below, as long as holeRadius isn't negative.
        if (apart <= enemy->holeRadius) {
            faceAlongZ(disZ);
            enemy->object().setPosition(middle);
            enemy->attractSpeedRate = 0;
            return enemy->ChangeState(Follow);
        }
        // With an attractRadius of 8 the rate is 1 at 4 units and 2 at 2 units, but 0 from 8 units
        // on.
        enemy->attractSpeedRate = apart >= enemy->attractRadius ? 0 : enemy->attractRadius / (2 * apart);
        // The minus makes it step backward. At a rate of 1 it does so at half its walking speed.
        enemy->moveSpeed = enemy->walkSpeed * enemy->attractSpeedRate * -0.5f;
        enemy->DoMove(enemy->moveSpeed);
    }
};
STATE_BEHAVIOUR(HoldoutNormalEnemy, StateBehaviour)

// Goes where the hole goes.
class FollowNormalEnemy : public EnemyBehaviour {
public:
    FollowNormalEnemy() : EnemyBehaviour(Follow) {}

protected:
    void onFrame() override {
        if (!enemy->blackHole) return;
        enemy->object().setPosition(enemy->blackHole->position());
        enemy->Rotate(enemy->blackHole->rotation());
    }
};
STATE_BEHAVIOUR(FollowNormalEnemy, StateBehaviour)

// ---------------------------------------------------------------- afraid

STATE_BEHAVIOUR(FearNormalEnemy, StateBehaviour)

void FearNormalEnemy::onEnter() {
    // One that comes back from Escape still has its fear, and keeps the old end. Fear of 5 seconds
    // begun at 100 ends at 105, even if it fled from 102 to 104.
    if (!enemy->isFear) {
        enemy->isFear = true;
        enemy->fearEndTm = Time::game() + enemy->fearTm;
    }
    enemy->LookTarget();
    StateEnter();
}

void FearNormalEnemy::onFrame() {
    constexpr float tooNear = 3;
    if (!enemy->isFear)
        AfterFear();
    else if (distance() <= tooNear)
        enemy->ChangeState(Escape);
}

// One turn at a wall in so many seconds.
static constexpr float timeBetweenWalls = 0.5f;

class EscapeNormalEnemy : public EnemyBehaviour {
public:
    bool isMoveForward = false;  // it turns its back, else it backs away
    FIELDS(isMoveForward)

    EscapeNormalEnemy() : EnemyBehaviour(Escape) {}

protected:
    void onEnter() override {
        enemy->isEscape = true;
        enemy->moveSpeed = (enemy->runSpeed + enemy->walkSpeed) / 2;
        checkWallTm = 0;
        // A positive DistanceToPlayer means that the target is on the side of smaller z, so facing
        // along its sign turns the back to it.
        if (isMoveForward) faceAlongZ(enemy->DistanceToPlayer);
    }

    void onFrame() override {
        // Fear sends it off at 3 units and it runs until it is past 4. The gap keeps it from
        // switching between the two states in each frame.
        constexpr float farEnough = 4;
        // It may still touch the wall in the next frame, and without the wait it would turn
        // straight back into it.
        if (enemy->isCollideWall && Time::game() > checkWallTm) {
            checkWallTm = Time::game() + timeBetweenWalls;
            faceAlongZ(enemy->IsLookRight() ? -1 : 1);
        }
        enemy->DoMove(isMoveForward ? enemy->moveSpeed : -enemy->moveSpeed);
        if (distance() <= farEnough) return;
        enemy->isEscape = false;
        if (enemy->isFear)
            enemy->ChangeState(Fear);
        else
            enemy->HaveToChange();
    }

private:
    double checkWallTm = 0;  // game time from which on walls count again
};
STATE_BEHAVIOUR(EscapeNormalEnemy, StateBehaviour)

// Leaves the hero to the one that has bitten him.
class GoAwayNormalEnemy : public EnemyBehaviour {
public:
    GoAwayNormalEnemy() : EnemyBehaviour(GoAway) {}

protected:
    void onEnter() override {
        enemy->moveSpeed = enemy->walkSpeed;
        // Own z minus the hero's points away from him: 7 against 4 gives 3, so it faces greater z.
        // Without a hero it goes the way it already looks.
        if (Ref<Player> hero = Player::Instance)
            faceAlongZ(enemy->object().position().z - hero->object().position().z);
    }

    void onFrame() override {
        constexpr float awayDis = 5, longest = 2;  // units, seconds
        checkAnimatorTime += Time::gameStep();
        enemy->DoMove(enemy->moveSpeed);
        // A wall, enough distance or two seconds ends the walk, whichever comes first, so it can't
        // get stuck on the way.
        if (!enemy->isCollideWall && distance() <= awayDis && checkAnimatorTime <= longest) return;
        checkAnimatorTime = 0;
        enemy->LookTarget();
        enemy->ChangeState(Provoke);
    }

private:
    float checkAnimatorTime = 0;  // seconds on the way: one that is called off goes on counting next time
};
STATE_BEHAVIOUR(GoAwayNormalEnemy, StateBehaviour)

// ---------------------------------------------------------------- taunts

STATE_BEHAVIOUR(ProvocativeNormalEnemy, StateBehaviour)
STATE_BEHAVIOUR(ProvokeNormalEnemy, ProvocativeNormalEnemy)

void ProvocativeNormalEnemy::onEnter() {
    // This must be read before the turn below, which overwrites it.
    rotation = enemy->object().rotation();
    if (!isStayRotation) faceAlongZ(enemy->DistanceToPlayer < 0 ? 1 : -1);
    StateEnter();
}

void ProvokeNormalEnemy::onEnter() {
    ProvocativeNormalEnemy::onEnter();
    speak(enemy->provokeAC);
    // The fear ends here even if fearEndTm hasn't come yet.
    enemy->isFear = enemy->isEscape = false;
}
