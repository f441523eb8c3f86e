/*
 * On each physics step the bullet turns to its target and then flies along its own facing. Once
 * the target is gone or hidden it keeps the last direction. The first enemy touched takes the
 * damage given by SetTarget, and the bullet switches itself off.
 */
#include "pets/PetBulletMgr.h"

#include "combat/Strike.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Collider.h"

COMPONENT(PetBulletMgr, Component)

void PetBulletMgr::SetTarget(Ref<Object> target, int damage) {
    tempTarget = target;
    tempDamage = damage;
}

void PetBulletMgr::physicsStep() {
    if (tempTarget && tempTarget->activeInWorld()) {
        vec3 way = tempTarget->position() - object().position();
        object().setRotation(lookRotation(way, object().rotation()));
    }
    object().setPosition(object().position() + object().forward() * moveSpeed * Time::gameStep());
}

void PetBulletMgr::contactEnter(const Contact& contact) {
    // Being switched off counts as spent: a second contact in the same step does no more damage.
    if (contact.object().layer() != ConstData::EnemyLayer || !object().active()) return;
    Ref<Enemy> enemy = contact.object().get<Enemy>();
    if (!enemy) return;
    enemy->ReceiveAttack(Strike::plain(float(tempDamage)));
    object().setActive(false);
}
