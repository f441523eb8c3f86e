#include "enemies/ride/RideTurret.h"

#include "framework/ResourcePool.h"

COMPONENT(RideTurret, RideEnemy)

void RideTurret::act() {
    if (IsLookRight() != isHeroToRight()) faceHero();
    if (Time::game() <= shootTm) return;
    shootTm = Time::game() + shootCD;
    play("Idle");  // from its beginning: recoil, and in the end the next shot's sign
    if (Ref<Object> shot =
            ResourcePool::Instance().Spawn(bullet, bulletPoint->position(), object().rotation()))
        launch(*shot);
}

void RideTurret::SetRealHurt(AttackParam& hit) {
    RideEnemy::SetRealHurt(hit);
    if (isNoHp) object().setActive(false);
}
