/*
 * Holds the list of caught enemies for the kinds of suction built on it: it starts empty at each
 * enable, and whoever is left in it at disable is flung.
 */
#include "combat/Suction.h"

#include "combat/Player.h"
#include "enemies/Enemy.h"

COMPONENT(Suction, Component)

void Suction::enable() {
    adsorbEnemyList.clear();
    curTime = 0;
}

void Suction::disable() {
    flingAll();
}

bool Suction::has(Enemy& enemy) const {
    return std::find(adsorbEnemyList.begin(), adsorbEnemyList.end(), &enemy) != adsorbEnemyList.end();
}

void Suction::flingAll() {
    vec3 ahead = Player::Instance ? Player::Instance->object().forward() : object().forward();
    // Emptied before the throws, so that a later call, such as the one from disable, throws nobody
    // twice.
    for (auto& enemy : std::exchange(adsorbEnemyList, {})) {
        if (!enemy || !enemy->running()) continue;
        vec3 force = ahead * Random::range(minAdsorptionForceZ, maxAdsorptionForceZ);
        force.y += Random::range(minAdsorptionForceY, maxAdsorptionForceY);
        enemy->SetTriggerAdsorption(false, force, true);
    }
}
