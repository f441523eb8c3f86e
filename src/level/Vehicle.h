#pragma once
#include "framework/Game.h"

// What carries the hero through the levels of a ride. No level has one yet.
class Vehicle : public Component {
public:
    static inline Ref<Vehicle> Instance;

    float speed = 6;            // forward, in units a second
    bool isWillDead = false;    // it crashes
    bool isDiscontrol = false;  // a spring carries it, or it crashes: nobody steers
    bool isColliderLeft = false, isColliderRight = false;  // it has reached that edge of the view

    virtual void SetCanMove() = 0;  // the hero has come aboard: the ride begins, once
    virtual void SetNormalSpeed() = 0;
    virtual void SetAddSpeed() = 0;
    virtual void SetReduceSpeed() = 0;
};
