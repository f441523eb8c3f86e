/*
 * Gathers burrowers, assigns them places around the hero and starts their common strike. frame()
 * waits until the squad is complete, then thinks every half second: it plans when somebody is new
 * or the hero has moved, and otherwise looks whether all have arrived. The strike clears
 * isFormation, after which Register() refuses everybody and frame() does nothing.
 */
#include "enemies/troops/AfterEnemyManager.h"

#include "combat/Player.h"
#include "enemies/troops/AfterEnemy.h"
#include "level/LevelManger.h"

COMPONENT(AfterEnemyManager, Component)

Ref<AfterEnemyManager> AfterEnemyManager::mInstance;

AfterEnemyManager& AfterEnemyManager::Instance() {
    if (!mInstance) mInstance = World::create("AfterEnemyManager").add<AfterEnemyManager>();
    return *mInstance;
}

// ---------------------------------------------------------------- who belongs to it

bool AfterEnemyManager::Register(AfterEnemy& enemy) {
    constexpr float patience = 0.5f;  // seconds
    if (!isFormation) return false;
    // Who joins twice counts once.
    UnRegister(enemy);
    afterEnemys.push_back(enemy);
    bornTm = Time::game() + patience;
    hasJoined = true;
    return true;
}

void AfterEnemyManager::UnRegister(AfterEnemy& enemy) {
    std::erase(afterEnemys, &enemy);
}

void AfterEnemyManager::SetEnemyCount(int count) {
    if (enemyCount == 0) enemyCount = count;
}

bool AfterEnemyManager::isComplete() const {
    // With a count of 4 and one Dead(), three members are enough.
    return enemyCount > 0 ? int(afterEnemys.size()) >= enemyCount : Time::game() > bornTm;
}

// ---------------------------------------------------------------- what it does

void AfterEnemyManager::frame() {
    if (!isFormation || afterEnemys.empty() || !Player::Instance) return;
    // Once complete it stays so: a member lost later doesn't make the others wait.
    isCanThink = isCanThink || isComplete();
    if (!isCanThink || (thinkCD -= Time::gameStep()) > 0) return;
    thinkCD = 0.5f;
    constexpr float standsStill = 1;
    // Measured from the last plan, so small steps add up.
    float moved = Player::Instance->object().position().z - lastPlayerPos.z;
    if (hasJoined || std::abs(moved) > standsStill)
        plan();
    else
        CheckToSkill();
}

// In the order in which they stand, so that nobody crosses another's way.
void AfterEnemyManager::plan() {
    hasJoined = false;
    lastPlayerPos = Player::Instance->object().position();
    std::ranges::sort(afterEnemys, {}, [](auto& enemy) { return enemy->object().position().z; });
    std::vector<vec3> points = GetTargetPoints(int(afterEnemys.size()));
    for (size_t i = 0; i < points.size(); ++i)
        afterEnemys[i]->SetFormationTarget(points[i]);
}

void AfterEnemyManager::CheckToSkill() {
    if (!std::ranges::all_of(afterEnemys, [](auto& enemy) { return enemy->isReachTarget; })) return;
    isFormation = false;
    // The member list is emptied first, so an UnRegister() during the loop can't disturb it.
    for (const Ref<AfterEnemy>& enemy : std::exchange(afterEnemys, {}))
        if (enemy) enemy->SetSkillAfterFormation();
}

std::vector<vec3> AfterEnemyManager::GetTargetPoints(int count) const {
    constexpr float nearest = 3, fromDoor = 2, shift = 0.5f;
    vec3 hero = Player::Instance->object().position();
    const auto& doors = LevelManger::Instance->doorTFs;
    bool hasDoors = doors.size() == 2 && doors[0] && doors[1];
    float behind = Player::Instance->object().forward().z > 0 ? -1.f : 1.f;
    int ahead = count / 2;

    std::vector<vec3> points;
    for (int i = 0; i < count; ++i) {
        // For 5 with the hero at z 10, facing higher z: 2 ahead at 13 and 14, 3 behind at 7, 6 and
        // 5.
        float way = i < ahead ? -behind * (nearest + float(i)) : behind * (nearest + float(i - ahead));
        float z = hero.z + way;
        if (hasDoors) {  // too near to a door: on his other side
            float fromFirst = z - doors[0]->position().z, toSecond = doors[1]->position().z - z;
            // With the first door at 6, the place at 7 is 1 away from it and goes to 20 - 7 + 0.5
            // = 13.5, between the places at 13 and 14 over there.
            if (fromFirst < toSecond && fromFirst < fromDoor)
                z = 2 * hero.z - z + shift;
            else if (toSecond < fromDoor)
                z = 2 * hero.z - z - shift;
        }
        points.emplace_back(hero.x, hero.y, z);
    }
    // plan() pairs places and members by index, so both must run by z.
    std::ranges::sort(points, {}, &vec3::z);
    return points;
}
