#pragma once
#include "enemies/troops/MeleeBlewEnemy.h"

// A minion. It goes with the bomber that called it.
class XiaoDi : public Enemy {
public:
    Ref<MeleeBlewEnemy> host;  // that bomber; none when a room has released it
    void SetHost(MeleeBlewEnemy& bomber) { host = bomber; }

    void InitData() override { ChangeState(StateType::Move); }
    void SubOnDisable() override;
    // Too small to be held.
    bool GetIsCanBeAdsorption() override { return false; }
    bool GetIsCanBeGrab() override { return false; }
};
