#pragma once
#include "enemy_states/EnemyBehaviour.h"

// Steps back with its eyes on its target, until its time is over, a wall stops it, or its target has slipped
// past it.
class BackNormalEnemy : public EnemyBehaviour {
public:
    BackNormalEnemy() : BackNormalEnemy(Back, Idle) {}

    bool isUseRunSpeed = false;
    FIELDS(isUseRunSpeed)

protected:
    // Steps back like it: in another state, with another one after it.
    BackNormalEnemy(EnemyStateType served, EnemyStateType next) : EnemyBehaviour(served), next(next) {}

    const EnemyStateType next;
    float leastPassed = 1;  // so far past it, in units, the target must be

    void onEnter() override;
    void onFrame() override;
    void onExit() override;

private:
    void goOn();

    float backTime = 0;           // seconds left
    bool isLeftOfPlayer = false;  // it began at a lower z than its target
};
