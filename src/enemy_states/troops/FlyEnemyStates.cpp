/*
 * Flies an eye alone beside its target, or as part of a ring that FlyEnemyManager moves. Each way
 * in turns gravity off before flight, and Fly then alternates between travelling to a point and
 * hovering there to attack. ToFormation brings it to its place and reports it to the manager;
 * FindTarget takes it from the ring back to the hero's lane, on foot. The flags isFormation,
 * isWantToJoin and isGravity on the flyer carry this from state to state.
 */
#include "combat/Player.h"
#include "config/ConstData.h"
#include "enemies/Lane.h"
#include "enemies/troops/FlyEnemyManager.h"
#include "enemy_states/AttackStates.h"
#include "enemy_states/bosses/FlyerStates.h"
#include "enemy_states/EntranceStates.h"
#include "enemy_states/MovementStates.h"
#include "engine/physics/Physics.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "level/road/GroundBoard.h"

// Winged eyes: beside the hero, into their ring and out of it.

// ---------------------------------------------------------------- into the fight

class ComeFlyEnemy : public EntranceClip {
protected:
    void onEnter() override {
        constexpr float height = 2;
        vec3 place = enemy->object().position();
        if (enemy->target) enemy->trackX = laneBeside(*enemy, *enemy->target);
        // It appears on the lane and 2 units higher; with gravity on it would sink from there
        // during the clip.
        enemy->object().setPosition({enemy->trackX, place.y + height, place.z});
        enemy->LookTarget();
        enemy->isGravity = false;
        enemy->isBorned = enemy->isOnTrack = true;
        speak(enemy->comeAC);
        isInterput = false;
    }
    void onFrame() override {
        pauseForName();
        if (isClipOver()) enemy->ChangeState(Fly);
    }
};
STATE_BEHAVIOUR(ComeFlyEnemy, EntranceClip)

class ComeIdleFlyEnemy : public ComeIdleNormalEnemy {
    void AfterIdle() override {
        enemy->isGravity = false;
        enemy->ChangeState(Fly);
    }
};
STATE_BEHAVIOUR(ComeIdleFlyEnemy, ComeIdleNormalEnemy)

class MoveToTrackFlyEnemy : public MoveToTrackNormalEnemy {
    void AfterMove() override {
        enemy->isGravity = false;
        MoveToTrackNormalEnemy::AfterMove();
    }
};
STATE_BEHAVIOUR(MoveToTrackFlyEnemy, MoveToTrackNormalEnemy)

// ---------------------------------------------------------------- alone in the air

// Hovers beside the hero, on its own side of him while nothing is between them.
class FlyFlyEnemy : public FlightBehaviour {
protected:
    void begin() override {
        constexpr float minDistanceZ = 3, maxDistanceZ = 6;
        // Drawn once per visit, so the distance stays the same while the place is chosen again and
        // again.
        distanceZ = Random::range(minDistanceZ, maxDistanceZ);
        speedY = 1;
        enemy->isGravity = false;
        enemy->LookTarget();
        FindTarget(false);
        as<FlyEnemy>().curTimeToFly = 0;
        as<FlyEnemy>().RegisterToMgr();
    }

    void onFrame() override {
        if (!enemy->target || enemy->isPlayerDead || enemy->isPlayerBite) return;
        // On the way it does nothing else: hovering, looking for obstacles and attacking wait
        // until it has arrived.
        if (!isReachTarget) return flyToPoint();
        if (!ThinkToMoveY()) return;
        bob();
        constexpr float moved = 1;
        // Small steps of his are ignored; from 1 unit on it sets out again.
        if (std::abs(heroPlace().z - lastPlayerPos.z) >= moved) FindTarget(false);
        // Something between them sends it to his other side, where its view may be free.
        if (CheckObstacle()) FindTarget(true);
        strike();
    }

    bool strike() override { return enemy->SetSkill() || enemy->SetAttack(); }

private:
    vec3 heroPlace() const { return enemy->target->object().position(); }

    void FindTarget(bool isSymmetry) {
        crosses = isSymmetry;
        isReachTarget = false;
        if (!enemy->target) return;
        bool isBefore = heroPlace().z >= enemy->object().position().z;
        // From z 4 with him at 10, side is -1 and it stays on its own side. With isSymmetry it is
        // 1, and the point lies beyond him.
        side = isBefore != isSymmetry ? -1.f : 1.f;
        findPoint();
    }

    // At its distance from him; where a door is too near, on his other side.
    void findPoint() {
        constexpr float fromDoor = 1, above = 20, deep = 30;
        lastPlayerPos = heroPlace();
        targetZ = lastPlayerPos.z + side * distanceZ;
        const auto& doors = LevelManger::Instance->doorTFs;
        if (doors.size() == 2 && doors[0] && doors[1]) {
            float first = doors[0]->position().z, second = doors[1]->position().z;
            // The first door has to be at lower z. With him at 3, a distance of 4 and a door at 0,
            // the place would be -1, so 8 is added and it becomes 7, again 4 from him. The
            // variable side keeps its value, so the next call tries the same side first.
            if (std::abs(targetZ - first) <= std::abs(second - targetZ)) {
                if (targetZ - first <= fromDoor) targetZ += 2 * distanceZ;
            } else if (second - targetZ <= fromDoor) {
                targetZ -= 2 * distanceZ;
            }
        }
        // Looks for ground straight below the place, from y 20 down to -10, at the flyer's own x.
        RayHit ground = Physics::ray({enemy->object().position().x, above, targetZ}, {0, -1, 0}, deep,
                                     ConstData::GroundLayerMask);
        if (ground) targetBoard = ground.object().get<GroundBoard>();
    }

    void flyToPoint() {
        constexpr float near = 0.2f;
        // On its way past him only the point is renewed. FindTarget(false) would choose the side
        // it is on at the moment and so call off the crossing.
        if (crosses)
            findPoint();
        else
            FindTarget(false);
        // Height comes first; it moves along z only when there is nothing left to rise.
        if (riseToward(targetBoard)) return;
        enemy->SetRotationToTarget();
        float way = targetZ - enemy->object().position().z;
        bool isAhead = way * enemy->object().forward().z > 0;
        // It keeps facing him, so a point behind its back is reached with negative speed. Facing
        // higher z with the point 2 lower, the product is negative and it flies backwards.
        enemy->moveSpeed = isAhead ? enemy->walkSpeed : -enemy->walkSpeed;
        enemy->DoMove(enemy->moveSpeed);
        if (std::abs(way) > near) return;
        enemy->LookTarget();
        isReachTarget = true;
    }

    // One that hovers keeps its height, and may taunt. False: it does.
    bool ThinkToMoveY() {
        constexpr float thinkCd = 1;  // seconds
        curThinkCd -= Time::gameStep();
        if (curThinkCd > 0) return true;
        curThinkCd = thinkCd;
        // A speed of 0 isn't drawn again here: from then on each second is a chance to taunt
        // instead.
        if (speedY == 0) return !enemy->CheckProvocative();
        speedY = ySpeed * float(Random::range(-1, 2));
        return true;
    }

    bool CheckObstacle() const {
        vec3 from = enemy->object().position(), way = heroPlace() - from;
        float length = glm::length(way);
        // The direction is divided by its length to get a unit vector, so a length of 0 is ruled
        // out first.
        return length > 0 && Physics::ray(from + enemy->characterControllerCenter, way / length, length,
                                          ConstData::GroundLayerMask);
    }

    float distanceZ = 0;           // from the hero
    float side = 1;                // it flies to his side toward higher z; −1: toward lower
    float targetZ = 0;             // where that is
    Ref<GroundBoard> targetBoard;  // below that place, or none
    bool crosses = false;          // it is on its way past him
    bool isReachTarget = false;    // it is there
    vec3 lastPlayerPos{0};         // where he was when it chose the place
    float curThinkCd = 0;          // seconds until it may rise or sink
};
STATE_BEHAVIOUR(FlyFlyEnemy, StateBehaviour)

// Ice brings it down, also out of the ring.
class IdleFlyEnemy : public Idle {
protected:
    void onFrame() override {
        FlyEnemy& flyer = as<FlyEnemy>();
        // Gravity is off while it flies, so this is for a frozen one still in the air. The marks
        // of the ring go first, so that nothing of its flight there is left when it lands.
        if (flyer.IsFrozen() && !flyer.isGravity) {
            flyer.isFormationMove = flyer.isAttackPre = flyer.isToPoint = false;
            if (flyer.isFormation) flyer.ReturnPool();
            flyer.land();
        }
        Idle::onFrame();
    }
    void AfterIdle() override {
        FlyEnemy& flyer = as<FlyEnemy>();
        // Membership ends here in either case, but the old value is still needed: one from the
        // ring that doesn't want back goes to the lane.
        bool wasInRing = std::exchange(flyer.isFormation, false);
        if (wasInRing && !flyer.isWantToJoin)
            flyer.ChangeState(FindTarget);
        else
            flyer.HaveToChange();
    }
};
STATE_BEHAVIOUR(IdleFlyEnemy, Idle)

// ---------------------------------------------------------------- the ring

class SkillFlyEnemy : public SkillNormalEnemy {
    void AfterSkill() override {
        // The manager hears of the end of the skill before the base chooses what comes next.
        if (as<FlyEnemy>().isFormation && FlyEnemyManager::mInstance)
            FlyEnemyManager::mInstance->SetMoveAway();
        SkillNormalEnemy::AfterSkill();
    }
};
STATE_BEHAVIOUR(SkillFlyEnemy, SkillNormalEnemy)

// The ring moves it.
class FormationFlyEnemy : public EnemyBehaviour {
public:
    FormationFlyEnemy() : EnemyBehaviour(Formation) {}

protected:
    void onEnter() override {
        enemy->isGravity = false;
        enemy->isBorned = true;
    }
};
STATE_BEHAVIOUR(FormationFlyEnemy, StateBehaviour)

// Flies below its place in the ring, then up.
class ToFormationFlyEnemy : public EnemyBehaviour {
public:
    ToFormationFlyEnemy() : EnemyBehaviour(ToFormation) {}

protected:
    void onEnter() override { enemy->isGravity = false; }
    void onFrame() override {
        constexpr float near = 0.2f, climb = 1;  // units, and units a second
        FlyEnemy& flyer = as<FlyEnemy>();
        if (flyer.isPlayerDead) return;
        vec3 way = flyer.formationTarget - flyer.object().position();
        // First level with the ground, over x and z alone; height is settled once it is within 0.2
        // of the spot.
        if (glm::length(vec2(way.x, way.z)) > near) {
            flyer.Rotate(vec3(way.x, 0, way.z));
            flyer.moveSpeed = flyer.runSpeed;
            return flyer.DoMove(flyer.moveSpeed);
        }
        flyer.LookAtManager();
        // The added 0.2 shifts the accepted band upwards: for a place at y 5 it stops anywhere
        // from 5 to 5.4. Below that it climbs, above it sinks.
        if (std::abs(way.y + near) > near) return flyer.DomoveY(way.y > 0 ? climb : -climb);
        if (FlyEnemyManager::mInstance) FlyEnemyManager::mInstance->ReFormation(flyer);
        // Cleared once it has its place and before the next state is chosen, so the wish isn't
        // carried along.
        flyer.isWantToJoin = false;
        flyer.HaveToChange();
    }
};
STATE_BEHAVIOUR(ToFormationFlyEnemy, StateBehaviour)

// Out of the ring to the hero's lane, where it lands.
class FindTargetFlyEnemy : public EnemyBehaviour {
public:
    FindTargetFlyEnemy() : EnemyBehaviour(FindTarget) {}

protected:
    void onEnter() override { enemy->isGravity = false; }
    void onFrame() override {
        constexpr float near = 0.2f;
        // Without a hero it goes back to the lane it had.
        float lane = Player::Instance ? laneBeside(*enemy, *Player::Instance) : enemy->trackX;
        float way = lane - enemy->object().position().x;
        if (std::abs(way) > near) {
            enemy->Rotate(vec3(way, 0, 0));
            // Halfway between its two speeds: with 4 and 2 it goes at 3.
            enemy->moveSpeed = (enemy->runSpeed + enemy->walkSpeed) / 2;
            return enemy->DoMove(enemy->moveSpeed);
        }
        Tool::SetPositionX(enemy->object(), lane);
        enemy->LookTarget();
        enemy->isOnTrack = true;
        // Only when it is exactly on the lane does it land, and before Move, which is for one on
        // the ground.
        as<FlyEnemy>().land();
        enemy->ChangeState(Move);
    }
};
STATE_BEHAVIOUR(FindTargetFlyEnemy, StateBehaviour)
