/*
 * Moves an enemy backward by a negative speed while it counts down its own copy of backTime in
 * game time. Each way of ending leads through goOn, which picks the next state. On exit the
 * walking direction is swapped.
 */
#include "enemy_states/BackNormalEnemy.h"

STATE_BEHAVIOUR(BackNormalEnemy, StateBehaviour)

void BackNormalEnemy::onEnter() {
    if (showsNewPattern()) return;
    enemy->moveSpeed = -(isUseRunSpeed ? enemy->runSpeed : enemy->walkSpeed);
    backTime = enemy->backTime;
    enemy->LookTarget();
    isLeftOfPlayer = enemy->DistanceToPlayer < 0;
}

void BackNormalEnemy::onFrame() {
    // A wall does not stop an enemy with gravity while it is in the air.
    bool isStopped = enemy->isCollideWall && (enemy->isGround || !enemy->isGravity);
    // With leastPassed at 1, one that began at −3 has not been passed at 0.5, but has at 1.2.
    bool isPassed = distance() >= leastPassed && isLeftOfPlayer != (enemy->DistanceToPlayer < 0);
    if (isStopped || isPassed) backTime = -1;
    if (backTime <= 0) {
        enemy->isRetreat = false;
        goOn();
    } else if (enemy->runsAway()) {
        goOn();
    } else {
        backTime -= Time::gameStep();
        enemy->DoMove(enemy->moveSpeed);
    }
}

void BackNormalEnemy::onExit() {
    // Then it walks toward its target again.
    if (enemy->moveMode != Stop) enemy->moveMode = enemy->moveMode == Left ? Right : Left;
    // One that runs away is sent to Move even if another state ended the retreat.
    if (enemy->runsAway()) goOn();
}

// The coin monster never walks backward: it runs.
void BackNormalEnemy::goOn() {
    enemy->ChangeState(enemy->runsAway() ? Move : next);
    if (enemy->runsAway()) enemy->moveSpeed = enemy->runSpeed;
}
