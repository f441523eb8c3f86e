/*
 * Gives the enemy `life` seconds of movement from InitData on; once act finds them over, both ways
 * of moving do nothing, though hits still land unless isDownState is set.
 */
#include "enemies/ride/AfterShootEnemy.h"

COMPONENT(AfterShootEnemy, RideEnemy)

void AfterShootEnemy::InitData() {
    isDownState = isTimeOut = false;
    deadTime = Time::game() + life;
}

bool AfterShootEnemy::GetIsCanReceive(AttackParam& hit) {
    return !isDownState && RideEnemy::GetIsCanReceive(hit);
}

void AfterShootEnemy::DoMove(float speed, bool isSetSpeed) {
    if (!isTimeOut) RideEnemy::DoMove(speed, isSetSpeed);
}

void AfterShootEnemy::ConstSpeedMove() {
    if (!isTimeOut) RideEnemy::ConstSpeedMove();
}
