#pragma once
#include "enemies/Enemy.h"
#include "enemies/EnemyCreat.h"

// On a room's object: wakes the enemies that stand in the room when the hero enters, and the room with them.
class SceneEnemyCreat : public Component {
public:
    struct EnemyProperty {
        Ref<Enemy> enemy;  // inactive in the scene
        int enemyLevel = 0, enemyBufflevel = 0;
        IdleType idleType = IdleType::Idle0;  // how it waits
        bool isElite = false, isKeyEnemy = false;
        FIELDS(enemy, enemyLevel, enemyBufflevel, idleType, isElite, isKeyEnemy)
    };
    std::vector<EnemyProperty> SceneEnemys;
    FIELDS(SceneEnemys)

    void contactEnter(const Contact& contact) override;

private:
    bool isTriggle = false;
};
