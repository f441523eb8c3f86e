/*
 * Turns to the hero once he has changed sides, then calls HaveToChange.
 */
#include "enemies/ride/EyeEnemy.h"

COMPONENT(EyeEnemy, RideEnemy)

void EyeEnemy::act() {
    if (IsLookRight() == isHeroToRight()) return;
    faceHero();
    HaveToChange();
}
