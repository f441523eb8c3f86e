#pragma once
#include "battle_ui/CombatWidget.h"
#include "engine/animation/Tween.h"

class Enemy;

// What an enemy lost.
class Damage : public CombatWidget {
public:
    // Over the enemy.
    void SetEnemyNum(const Enemy& enemy, int num);
    // Where it stands.
    void SetNum(int num);

private:
    void makeRoom();
    vec2 apart(const Damage& other) const;
    bool isBeside(const Damage& other, float height) const;
    void moveUp(float height);

    vec3 goal{0};  // where it stands, or moves to
    Tween rise;
};
