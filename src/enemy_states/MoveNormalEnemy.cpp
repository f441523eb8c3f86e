/*
 * Steers an enemy on foot by a fixed order: it stands over a downed hero, runs from a wall,
 * crosses to its target's platform, and only then strolls and looks for a strike. On the stroll
 * SetSelectMove puts a direction into moveMode, SetMoveSpeed turns that into a pace, and DoMove
 * carries it out before tryToFight. If either of the first two returns false, the enemy has begun
 * something else and the frame must end there.
 */
#include "enemy_states/MoveNormalEnemy.h"

#include "engine/physics/Physics.h"

STATE_BEHAVIOUR(MoveNormalEnemy, StateBehaviour)

void MoveNormalEnemy::onEnter() {
    enemy->isRetreat = false;                                          // something may have broken it off
    if (enemy->isMoveToTrack) return enemy->ChangeState(MoveToTrack);  // nor is that way over
    begin();
}

void MoveNormalEnemy::begin() {
    if (showsNewPattern()) return;
    isIgnore = false;
    enemy->isBorned = true;
    StateEnter();
}

void MoveNormalEnemy::onFrame() {
    if (standsWhenHeroIsDown && (enemy->isPlayerDead || enemy->isPlayerBite)) {
        enemy->moveMode = Stop;
        enemy->isRetreat = false;
        setForward(0);
        return;
    }

    // Away from walls, before anything else.
    if (!isIgnore && enemy->isCollideWall) {
        // This turns it first, because the probe looks along forward(), which must already be the
        // way of the run. With a runSpeed of 4 and 1.5 seconds, the probe reaches 4 * 1.5 + 2 = 8
        // units.
        leaveWall();
        bool isWallAhead = bool(enemy->findWall(enemy->object().forward(), enemy->runSpeed * escapeTime + 2));
        ignoreTime = isWallAhead ? shortEscapeTime : escapeTime;
        isIgnore = true;
    }
    // Until the time is up, a wall it still touches can't turn it again.
    if (isIgnore) return IgnoreAction();

    if (crossesBoards && !isOnTargetsBoard()) return goToTargetsBoard();
    enemy->SetRotationToTarget();
    if (!SetSelectMove() || !SetMoveSpeed()) return;
    if (enemy->moveMode != Stop) enemy->DoMove(enemy->moveSpeed);
    tryToFight();
}

void MoveNormalEnemy::onExit() {
    isIgnore = false;
    // It may leave while standing, with "Forward" at 0, or in mid-run at the fastest.
    setForward(1);
}

void MoveNormalEnemy::tryToFight() {
    // One that ignores cooldowns goes straight to the attack. The others attack only if SetSkill
    // returns false.
    if (enemy->isIgnoreCd || !enemy->SetSkill()) enemy->SetAttack();
}

// ---------------------------------------------------------------- walls and platforms

void MoveNormalEnemy::IgnoreAction() {
    setForward(escapeAnimatorSpeed);
    if (isBoss()) enemy->playMoveAudio();
    enemy->moveSpeed = enemy->runSpeed;
    enemy->DoMove(enemy->moveSpeed);
    ignoreTime -= Time::gameStep();
    if (ignoreTime <= 0) isIgnore = false;
}

void MoveNormalEnemy::goToTargetsBoard() {
    if (enemy->SetFindSpring(enemy->target->curGroundBoard)) return;
    setForward(maxAnimatorSpeed);
    enemy->SetRotationToTarget();
    enemy->moveSpeed = enemy->walkSpeed;
    enemy->DoMove(enemy->moveSpeed);
}

// ---------------------------------------------------------------- where to

bool MoveNormalEnemy::SetSelectMove() {
    // From far off it comes close before it strolls.
    if (distance() >= enemy->maxSearchTargetDistance)
        enemy->isSearforPlayer = true;
    else if (distance() <= enemy->minSearchTargetDistance)
        enemy->isSearforPlayer = false;

    // Between the two distances the flag keeps its value. With 3 and 8, one that came from 10
    // still closes in at 5, while one that drifted from 2 to 5 goes on strolling.
    if (enemy->isSearforPlayer) {
        enemy->moveMode = toward();
        return true;
    }
    if (enemy->isRetreat) return true;
    // At a wall it strolls instead, since a retreat might press it against the wall.
    if (distance() > enemy->mutexDistance || enemy->isCollideWall) return choiceMoveMode();
    setRetreat();
    return true;
}

// Too close: perhaps it backs off.
void MoveNormalEnemy::setRetreat() {
    // A lost draw is repeated in the next frame that finds it too near, so even a rate of 0.1 wins
    // within ten frames about two times in three.
    enemy->isRetreat = retreatRate() > Random::range(0.f, 1.f);
    enemy->isSearforPlayer = false;
    if (enemy->isRetreat)
        enemy->moveMode = enemy->DistanceToPlayer < 0 ? Left : Right;
    else
        enemy->curMoveSelectCd = 0;  // it may stroll another way at once
}

bool MoveNormalEnemy::choiceMoveMode() {
    if (enemy->curMoveSelectCd > 0) return true;
    int choice = Random::range(0, 3);
    // This returns before the cooldown is set, so the next call draws again.
    if (choice == 0 && !goesNeitherWay()) return false;
    if (choice == 1) enemy->moveMode = Left;
    if (choice == 2) enemy->moveMode = Right;
    enemy->curMoveSelectCd = Random::range(enemy->minMoveSelectCd, enemy->maxMoveSelectCd);
    return true;
}

// ---------------------------------------------------------------- how fast

bool MoveNormalEnemy::SetMoveSpeed() {
    if (enemy->moveMode == Stop) {
        setForward(0);
        return true;
    }
    if (enemy->moveMode != toward()) return moveAway();
    if (isInView(viewMargin))
        setPace();
    else
        OutOfCameraAction();
    return true;
}

// It steps back: it never turns its back on its target.
bool MoveNormalEnemy::moveAway() {
    enemy->backTime = enemy->backStateTime;
    enemy->ChangeState(back);
    return false;
}

void MoveNormalEnemy::setPace() {
    bool isFar = distance() > enemy->maxSearchTargetDistance;
    setForward(isFar ? maxAnimatorSpeed : 1);
    enemy->moveSpeed = isFar ? enemy->runSpeed : enemy->walkSpeed;
    if (isBoss()) enemy->playMoveAudio();
}

void MoveNormalEnemy::OutOfCameraAction() {
    setForward(maxAnimatorSpeed);
    enemy->moveSpeed = enemy->runSpeed * 2;
}
