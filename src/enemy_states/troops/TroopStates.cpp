/*
 * Holds the steps that several troops share, while their subclasses supply what differs.
 * CallBehaviour and BurstBehaviour time themselves by their clip and reach the subclass through
 * callOne, AfterCall and burst. RunBehaviour moves a troop along z, one frame at a time, and tells
 * by its result when the place is reached.
 */
#include "enemy_states/troops/TroopStates.h"

#include "enemies/Lane.h"
#include "framework/ResourcePool.h"
#include "framework/Tool.h"

// ---------------------------------------------------------------- into the fight

STATE_BEHAVIOUR(ComeBesideTarget, ComeNormalEnemy)

void ComeBesideTarget::StateEnter() {
    // The lane is set before the base class begins the entrance; without a target the old trackX
    // stays.
    if (enemy->target) enemy->trackX = laneBeside(*enemy, *enemy->target);
    Tool::SetPositionX(enemy->object(), enemy->trackX);
    ComeNormalEnemy::StateEnter();
}

// ---------------------------------------------------------------- calling

STATE_BEHAVIOUR(CallBehaviour, StateBehaviour)

void CallBehaviour::onFrame() {
    curSpawnCd -= Time::gameStep();
    // At most one helper comes in a frame. With a start at 0.5, a spawnCd of 0.2 and three to
    // call, they come at about 0.5, 0.7 and 0.9 s.
    if (clip.time >= animationStart && canSpawnNum() > 0 && curSpawnCd <= 0) {
        curSpawnCd = spawnCd;
        // A failed call drops the count to 0, or it would be tried again after every spawnCd.
        canSpawnNum() = callOne() ? canSpawnNum() - 1 : 0;
    }
    // The end of the clip ends the call even if some are still to come.
    if (isClipOver()) AfterCall();
}

Ref<Enemy> CallBehaviour::releaseEnemy(const Template& helper) const {
    Ref<Object> placed = ResourcePool::Instance().Spawn(helper, enemy->object().position());
    Ref<Enemy> called = placed ? placed->get<Enemy>() : nullptr;
    if (!called) return {};
    EnemyClass entry;
    entry.isUseLevel = true;
    // The plain and the hard level both get the caller's, so the helper matches it whichever one
    // is used.
    entry.enemyLevel = entry.enemyHardLevel = enemy->level;
    entry.enemyBuffLevel = entry.enemyHardBuffLevel = enemy->buffLevel;
    called->SpawnInit(entry);
    return called;
}

// ---------------------------------------------------------------- bursting

STATE_BEHAVIOUR(BurstBehaviour, StateBehaviour)

void BurstBehaviour::onEnter() {
    if (!effectPrefab) return;
    const Object& body = enemy->object();
    // The offset turns with the body: for one turned half around the vertical, (0, 1, 2) lands at
    // (0, 1, -2).
    effect = ResourcePool::Instance().Spawn(effectPrefab, body.position() + body.rotation() * effectPos);
}

void BurstBehaviour::onFrame() {
    constexpr float bursts = 0.7f;  // time of its clip
    if (clip.time >= bursts) burst();
}

void BurstBehaviour::onExit() {
    show(std::exchange(effect, nullptr), false);
}

// ---------------------------------------------------------------- running

float awayFromNearerDoor(const Enemy& enemy) {
    float z = enemy.object().position().z;
    const auto& doors = enemy.doorTFs;
    if (doors.size() < 2 || !doors[0] || !doors[1]) return enemy.colliderTF->position().z > z ? -1.f : 1.f;
    // Takes doors[0] as the one at lower z. With doors at 0 and 20, a place at 15 is nearer the
    // second and gives -1.
    return std::abs(z - doors[0]->position().z) > std::abs(z - doors[1]->position().z) ? -1.f : 1.f;
}

void RunBehaviour::turnTo(float z) {
    constexpr float near = 1;
    float way = z - enemy->object().position().z;
    // Within 1 of the place it keeps its facing, or it would flip to and fro there.
    if (std::abs(way) >= near && enemy->IsLookRight() != (way > 0)) faceAlongZ(way);
}

bool RunBehaviour::runsTo(float z, float near) {
    turnTo(z);
    // The goal is 0.4 wide in all, so at 60 frames a second a run of up to 24 units a second can't
    // step over it.
    if (std::abs(z - enemy->object().position().z) <= near) return false;
    walkOn(enemy->runSpeed);
    return true;
}

void RunBehaviour::walkOn(float speed) {
    enemy->moveSpeed = speed;
    enemy->DoMove(speed);
}
