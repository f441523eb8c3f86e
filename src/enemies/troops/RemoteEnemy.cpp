#include "enemies/troops/RemoteEnemy.h"

#include "enemies/troops/DefenseEnemy.h"
#include "level/LevelManger.h"

COMPONENT(RemoteEnemy, Enemy)

static constexpr float timeBetweenCalls = 5;  // seconds

void RemoteEnemy::InitData() {
    defenseEnemy = nullptr;
    curCheckDefenseCD = 0;
}

void RemoteEnemy::SubUpdate() {
    if (defenseEnemy) return;
    curCheckDefenseCD -= Time::gameStep();
    if (curCheckDefenseCD < 0) callShieldBearer();
}

void RemoteEnemy::callShieldBearer() {
    curCheckDefenseCD = timeBetweenCalls;
    Ref<Enemy> found = LevelManger::Instance->FindEnemyWithType(EnemyType::Olverast);
    Ref<DefenseEnemy> bearer = found ? found->object().get<DefenseEnemy>() : nullptr;
    if (!bearer || bearer->curStateType == StateType::Adsorption) return;
    defenseEnemy = bearer;
    bearer->SetBeCommand(*this);
}

void RemoteEnemy::SetOverCommond() {
    defenseEnemy = nullptr;
    curCheckDefenseCD = timeBetweenCalls;
}

// Its bearer's shield keeps suction off.
bool RemoteEnemy::GetIsCanBeAdsorption() {
    if (Ref<Object> shield = defenseEnemy ? defenseEnemy->defenseObj : nullptr) {
        float ahead = (object().position().z - shield->position().z) * shield->forward().z;
        if (ahead < 0) return false;
    }
    return Enemy::GetIsCanBeAdsorption();
}
