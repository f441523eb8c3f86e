/*
 * Gathers a squad and gives all its flyers the sign to move at the same moment. Register opens the
 * way when nobody is left to come; frame then waits until each has arrived, and from there
 * alternates dips and climbs by one shared timer.
 */
#include "enemies/ride/FlyManager.h"

COMPONENT(FlyManager, Component)

FlyManager& FlyManager::ofSquad() {
    if (!mInstance) mInstance = World::create("FlyManager").add<FlyManager>();
    return *mInstance;
}

void FlyManager::Register(FlyShootEnemy& flyer, int toCome) {
    if (!std::exchange(isSet, true)) {
        stayTargetTime = flyer.stayTargetTime;
        liftTime = flyer.liftTime;
    }
    // A flyer that registers twice is listed once, so the count stays right.
    if (std::ranges::find(flyShootEnemies, &flyer) == flyShootEnemies.end()) flyShootEnemies.push_back(flyer);
    enemyCount = int(flyShootEnemies.size()) + toCome;
    if (int(flyShootEnemies.size()) == enemyCount) isCanThink = true;
}

void FlyManager::UnRegister(FlyShootEnemy& flyer) {
    --enemyCount;
    std::erase(flyShootEnemies, &flyer);
    if (!flyShootEnemies.empty()) return;
    mInstance = nullptr;  // the next squad gets its own
    object().destroy();
}

void FlyManager::frame() {
    if (!isCanThink) return;
    if (!isAllReachTarget) {
        constexpr float interval = 0.5f;
        thinkCD -= Time::gameStep();
        if (thinkCD > 0) return;
        thinkCD = interval;
        isAllReachTarget =
            std::ranges::all_of(flyShootEnemies, [](auto& flyer) { return flyer->isReachTarget; });
        if (!isAllReachTarget) return;
        curStayTargetTime = 0;  // the first dip
    } else {
        curStayTargetTime -= Time::gameStep();
        if (curStayTargetTime >= 0) return;
    }
    NoticeAll();
    isCurUp = !isCurUp;
    // With a liftTime of 1 and a stayTargetTime of 5, the climb follows 4 seconds after a dip, and
    // the next dip 6 seconds after that.
    curStayTargetTime = liftTime + (isCurUp ? FlyShootEnemy::stayBelow : stayTargetTime);
}

void FlyManager::NoticeAll() {
    for (const Ref<FlyShootEnemy>& flyer : flyShootEnemies)
        flyer->isCanMove = true;
}
