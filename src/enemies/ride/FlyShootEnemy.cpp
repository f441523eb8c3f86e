/*
 * Times a flyer's stay after its arrival: a lone one counts down to its own next move, while one
 * of a squad leaves that to the FlyManager.
 */
#include "enemies/ride/FlyShootEnemy.h"

#include "enemies/ride/FlyManager.h"

COMPONENT(FlyShootEnemy, RideEnemy)

void FlyShootEnemy::InitData() {
    isReachTarget = isCanMove = isTeam = false;
    curStayTargetTime = targetY = 0;
    curLife = life;
}

void FlyShootEnemy::SpawnInit(const EnemyClass& enemyClass) {
    RideEnemy::SpawnInit(enemyClass);
    isTeam = enemyClass.isTeam;
    if (isTeam) FlyManager::ofSquad().Register(*this, enemyClass.teamToCome);
}

void FlyShootEnemy::SubOnDisable() {
    if (isTeam && FlyManager::mInstance) FlyManager::mInstance->UnRegister(*this);
}

void FlyShootEnemy::SetStayTime(float seconds) {
    isCanMove = false;
    curStayTargetTime = seconds;
}

void FlyShootEnemy::act() {
    if (!isReachTarget) return;
    curLife -= Time::gameStep();
    if (curLife > 0) keepPace();
    if (isTeam || isCanMove) return;
    curStayTargetTime -= Time::gameStep();
    isCanMove = curStayTargetTime < 0;
}
