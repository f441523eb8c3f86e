/*
 * Keeps a burrower's membership in the squad in step with AfterEnemyManager. It joins at its
 * spawn, gets its place through SetFormationTarget(), and leaves when it surfaces, is disabled or
 * strikes with the others. After surfacing, SubUpdate() counts down to another try at joining.
 */
#include "enemies/troops/AfterEnemy.h"

#include "enemies/troops/AfterEnemyManager.h"

COMPONENT(AfterEnemy, Enemy)

void AfterEnemy::InitData() {
    isFormation = isDownState = isReachTarget = false;
    formationTarget.reset();
    formationCD = -1;
}

void AfterEnemy::SpawnInit(const EnemyClass& enemyClass) {
    isFormation = AfterEnemyManager::Instance().Register(*this);
    Enemy::SpawnInit(enemyClass);
}

void AfterEnemy::SetComeAnimation() {
    if (enemyComeAnimation == EnemyComeAnimation::ComeAnimation)
        ChangeState(StateType::Down);
    else
        Enemy::SetComeAnimation();
}

void AfterEnemy::SubUpdate() {
    bool isHeld = isNoHp || isAdsorptionState || isAttract;
    if (formationCD < 0 || isHeld) return;
    formationCD -= Time::gameStep();
    if (formationCD >= 0) return;
    // With the squad over this is false; formationCD has fallen below 0 by now, so it doesn't ask
    // again.
    isFormation = AfterEnemyManager::Instance().Register(*this);
    if (isFormation) ChangeState(StateType::Down);
}

void AfterEnemy::SubOnDisable() {
    // Asks for mInstance, as Instance() would create a manager just to leave it.
    if (AfterEnemyManager::mInstance) AfterEnemyManager::mInstance->UnRegister(*this);
}

void AfterEnemy::SetFormationTarget(const vec3& point) {
    formationTarget = point;
    isReachTarget = false;
}

void AfterEnemy::UnRegister() {
    constexpr float aboveGround = 10;  // seconds
    isFormation = false;
    formationTarget.reset();
    AfterEnemyManager::Instance().UnRegister(*this);
    formationCD = aboveGround;
}

void AfterEnemy::SetSkillAfterFormation() {
    if (curStateType == StateType::Skill) return;
    isFormation = isReachTarget = false;
    formationCD = -1;
    ChangeState(StateType::Skill);
}
