#pragma once
#include "battle_ui/CombatWidget.h"

class Enemy;

// What an enemy lost.
class Damage : public CombatWidget {
public:
    // Over the enemy.
    void SetEnemyNum(const Enemy& enemy, int num);
    // Where it stands.
    void SetNum(int num);
};
