/*
 * Lets a burrower sink, travel underground and come up to fight. Down puts it on its lane and
 * leads to DownWalk, which ends in a skill from behind the target or in DownUp and then Move; Move
 * leads back to Down when the burrower is out of view. The squad steers DownWalk through
 * isFormation, formationTarget and isReachTarget on the burrower, and leaving that state also
 * takes it out of the squad.
 */
#include "combat/Player.h"
#include "enemies/Lane.h"
#include "enemies/troops/AfterEnemy.h"
#include "enemy_states/MoveNormalEnemy.h"
#include "enemy_states/troops/TroopStates.h"
#include "framework/Tool.h"
#include "level/camera/CameraManager.h"
#include "level/LevelManger.h"

// Burrowers: into the ground, under it, and out of it.

class DownAfterEnemy : public EnemyBehaviour {
public:
    DownAfterEnemy() : EnemyBehaviour(Down) {}

protected:
    void onEnter() override {
        enemy->isBorned = enemy->isOnTrack = true;
        // Without a target it keeps the trackX it has, and is still put exactly on it.
        if (enemy->target) enemy->trackX = laneBeside(*enemy, *enemy->target);
        Tool::SetPositionX(enemy->object(), enemy->trackX);
        enemy->LookTarget();
    }
    void onFrame() override {
        // It drifts at the camera's speed while it sinks. Without a camera it keeps the speed it
        // came with, which is 0 after OutOfCameraAction.
        if (CameraManager::Instance) enemy->moveSpeed = CameraManager::Instance->flyShootSpeed;
        enemy->DoMove(enemy->moveSpeed);
        if (isClipOver()) enemy->ChangeState(DownWalk);
    }
};
STATE_BEHAVIOUR(DownAfterEnemy, StateBehaviour)

// To its place in the squad. Alone it goes behind the hero, or straight to him.
class DownWalkAfterEnemy : public RunBehaviour {
public:
    DownWalkAfterEnemy() : RunBehaviour(DownWalk) {}

protected:
    void onEnter() override {
        AfterEnemy& burrower = as<AfterEnemy>();
        burrower.isDownState = true;
        show(burrower.downWalkEffect, true);
        // Only a lone one draws its way, once per visit; onFrame asks for isFormation first, so a
        // squad member doesn't need the draw.
        if (!burrower.isFormation) isAfterSkill = Random::range(0, 2) == 0;
        behindHero.reset();
    }

    void onFrame() override {
        if (enemy->isPlayerDead || enemy->isPlayerBite) return;
        // The wall comes before any plan, even the squad's: it turns into the room and surfaces.
        if (enemy->isCollideWall) {
            float way = awayFromNearerDoor(*enemy);
            faceAlongZ(way);
            enemy->moveMode = way > 0 ? Right : Left;
            enemy->ChangeState(DownUp);
        } else if (as<AfterEnemy>().isFormation) {
            takePlace();
        } else if (isAfterSkill) {
            sneakBehind();
        } else if (distance() <= enemy->maxSearchTargetDistance) {
            enemy->ChangeState(DownUp);
        } else {
            turnTo(heroZ());
            walkOn(enemy->walkSpeed);
        }
    }

    void onExit() override {
        AfterEnemy& burrower = as<AfterEnemy>();
        burrower.isDownState = false;
        show(burrower.downWalkEffect, false);
        if (burrower.isFormation && burrower.object().activeInWorld()) burrower.UnRegister();
    }

private:
    static constexpr float near = 0.2f;
    float heroZ() const { return enemy->target->object().position().z; }
    float wayTo(float z) const { return std::abs(z - enemy->object().position().z); }

    // It waits there for the others, and without a plan where it is.
    void takePlace() {
        AfterEnemy& burrower = as<AfterEnemy>();
        // After arrival this returns at once, so it doesn't chase small shifts of its place.
        if (!burrower.formationTarget || burrower.isReachTarget) return;
        float z = burrower.formationTarget->z;
        if (wayTo(z) > near) {
            turnTo(z);
            return walkOn(enemy->walkSpeed * 2);
        }
        burrower.isReachTarget = true;
        turnTo(heroZ());
    }

    void sneakBehind() {
        constexpr float moved = 2;
        // The place is planned on the first frame, and again only when he has moved 2 units since
        // the last plan; a step of 1.9 changes nothing.
        if (!behindHero || std::abs(heroZ() - lastHeroZ) >= moved) findPlaceBehind();
        turnTo(wayTo(*behindHero) > near ? *behindHero : heroZ());
        if (wayTo(*behindHero) > near)
            walkOn(enemy->walkSpeed);
        else
            enemy->ChangeState(Skill);
    }

    void findPlaceBehind() {
        constexpr float apart = 3, fromDoor = 2, intoRoom = 6;
        lastHeroZ = heroZ();
        float z = lastHeroZ + (enemy->target->object().forward().z > 0 ? -apart : apart);
        const auto& doors = LevelManger::Instance->doorTFs;
        if (doors.size() == 2 && doors[0] && doors[1]) {
            float first = doors[0]->position().z, second = doors[1]->position().z;
            // The first door has to be the one at lower z. Say he stands at 10, facing higher z,
            // with doors at 6 and 40: the place is 7, only 1 from the door, so it becomes 13, in
            // front of him. The differences are signed, so a place beyond a door is moved as well.
            if (std::abs(z - first) <= std::abs(second - z) && z - first <= fromDoor)
                z += intoRoom;
            else if (second - z <= fromDoor)
                z -= intoRoom;
        }
        behindHero = z;
    }

    bool isAfterSkill = false;        // it goes behind him
    std::optional<float> behindHero;  // there,
    float lastHeroZ = 0;              // as he stood here
};
STATE_BEHAVIOUR(DownWalkAfterEnemy, StateBehaviour)

class DownUpAfterEnemy : public EnemyBehaviour {
public:
    DownUpAfterEnemy() : EnemyBehaviour(DownUp) {}

protected:
    void onFrame() override {
        if (isClipOver()) enemy->ChangeState(Move);
    }
};
STATE_BEHAVIOUR(DownUpAfterEnemy, StateBehaviour)

// Out of view it goes down again, rather than run.
class MoveAfterEnemy : public MoveNormalEnemy {
    void OutOfCameraAction() override {
        enemy->moveSpeed = 0;
        enemy->ChangeState(Down);
    }
    void tryToFight() override {
        // Once the state has changed, for instance to Down, no attack may be started over it.
        if (enemy->curStateType == Move) MoveNormalEnemy::tryToFight();
    }
};
STATE_BEHAVIOUR(MoveAfterEnemy, MoveNormalEnemy)
