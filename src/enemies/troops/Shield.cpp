/*
 * Handles a planted shield: enable resets it for each use and turns its body the way it looks, and
 * two methods show the effects of a hit and of its end. Meanwhile frame watches for the hero until
 * it has pushed him once; after that it rests until the next enable.
 */
#include "enemies/troops/Shield.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "engine/physics/Collider.h"
#include "framework/ResourcePool.h"

COMPONENT(Shield, Component)

void Shield::enable() {
    hurtI = 0;
    isSetForceToPlayer = false;
    if (hurtEffect) hurtEffect->setActive(false);
    if (dun) dun->setLocalAngles(object().forward().z > 0 ? lookRRotation : lookLRotation);
}

void Shield::SetHurtEffect() {
    if (!hurtEffect || hurtPoints.empty()) return;
    hurtEffect->setPosition(hurtPoints[hurtI++ % hurtPoints.size()]->position());
    hurtEffect->setActive(false);  // the sparks of the last hit
    hurtEffect->setActive(true);
}

void Shield::ShowDestory() {
    if (destoryEffect) ResourcePool::Instance().Spawn(destoryEffect, object().position());
}

// Whatever his lane.
void Shield::frame() {
    Ref<Player> hero = Player::Instance;
    Ref<BoxCollider> box = object().getBelow<BoxCollider>(true);
    if (isSetForceToPlayer || !hero || !box) return;
    vec3 scale = object().scale(), place = object().position(), his = hero->object().position();
    float side = object().forward().z > 0 ? 1.f : -1.f;
    // With scale 1, a box 0.6 deep and a radius of 0.4 this is (0.6 + 0.4) / 2 = 0.5.
    float reachZ = (scale.z * box->size.z + hero->characterControllerRadius) / 2;
    float reachY = scale.y * box->size.y / 2 + hero->characterControllerHeight;
    if (std::abs(his.z - place.z - side * box->center.z) > reachZ ||
        std::abs(his.y - place.y - box->center.y) > reachY)
        return;
    isSetForceToPlayer = true;
    hero->ReceiveAttack(Strike::plain(0, HurtType::NormalHurt, {0, 3, side}));
}
