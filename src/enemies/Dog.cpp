/*
 * Throws the dog backward and up, then puts it into BiteHurt.
 */
#include "enemies/Dog.h"

COMPONENT(Dog, Enemy)

void Dog::SetBiteHurt() {
    AddForce(object().forward() * hurtForce.z + vec3(0, hurtForce.y, 0));
    ChangeState(StateType::BiteHurt);
}
