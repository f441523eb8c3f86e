#pragma once
#include "enemies/Enemy.h"

// A dog that bites the hero and holds on until he has struggled free. No room releases one yet.
class Dog : public Enemy {
public:
    vec3 hurtForce{0, 2, -5};  // throws it off: up, and along its facing
    FIELDS(hurtForce)

    bool isFlutter = false;  // its jaws have got him: it bites when its skill is over
    void SetBite() { isFlutter = true; }
    void SetBiteOver() { ChangeState(StateType::BiteOver); }  // it lets go by itself
    void SetBiteHurt();                                       // the hero throws it off
};
