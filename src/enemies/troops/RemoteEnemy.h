#pragma once
#include "enemies/Enemy.h"

class DefenseEnemy;

// A cannon. It shoots from afar, and calls a shield bearer between the hero and itself.
class RemoteEnemy : public Enemy {
public:
    // --- of its present life
    Ref<DefenseEnemy> defenseEnemy;  // the one that it called, or none
    float curCheckDefenseCD = 0;     // seconds until it looks for another

    void SetOverCommond();  // that one is no longer its own

    void InitData() override;
    void SubUpdate() override;
    bool GetIsCanBeAdsorption() override;

private:
    void callShieldBearer();
};
