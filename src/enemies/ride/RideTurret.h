#pragma once
#include "enemies/ride/RideEnemy.h"

// Stands where it was placed, turns to the hero and shoots. It vanishes with its last hit point.
class RideTurret : public RideEnemy {
public:
    float shootCD = 0;        // seconds from shot to shot
    Template bullet;          // what it shoots,
    Ref<Object> bulletPoint;  // and from where
    FIELDS(shootCD, bullet, bulletPoint)

    double shootTm = 0;  // game time of its next shot

    void InitData() override { shootTm = 0; }
    StateType usualState() const override { return StateType::Idle; }
    bool GetIsCanReceive(AttackParam& attackParam) override { return true; }
    void SetRealHurt(AttackParam& attackParam) override;

protected:
    void act() override;
    virtual void launch(Object& shot) = 0;  // it lies at the muzzle and looks ahead
};
