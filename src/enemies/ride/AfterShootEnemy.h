#pragma once
#include "enemies/ride/RideEnemy.h"

// Runs before the hero and shoots back at him, until it is out of breath.
class AfterShootEnemy : public RideEnemy {
public:
    float life = 10;  // seconds that it can move
    FIELDS(life)

    // --- of its present life
    bool isDownState = false;  // no hit reaches it
    double deadTime = 0;       // game time at which it stops
    bool isTimeOut = false;    // it has

    void InitData() override;
    bool GetIsCanReceive(AttackParam& attackParam) override;
    void DoMove(float speed, bool isSetSpeed = true) override;
    void ConstSpeedMove() override;

protected:
    void act() override { isTimeOut = Time::game() >= deadTime; }
};
