/*
 * Places a blast relative to an enemy's body and settles its strike within the same call: burst
 * hands over the enemy, and SetParent goes straight on to SetExplosion.
 */
#include "enemies/troops/explosion.h"

#include "combat/Strike.h"
#include "framework/ResourcePool.h"

COMPONENT(explosion, Component)

void explosion::burst(const Template& blast, Enemy& enemy, const vec3& place) {
    const Object& body = enemy.object();
    Ref<Object> placed = ResourcePool::Instance().Spawn(blast, body.position() + body.rotation() * place);
    if (Ref<explosion> strike = placed ? placed->get<explosion>() : nullptr) strike->SetParent(enemy);
}

void explosion::SetParent(Enemy& enemy) {
    parent = enemy;
    SetExplosion();
}

void explosion::SetExplosion() {
    Ref<RoleBase> victim = parent ? parent->target : nullptr;
    // Reach is measured from the blast, not from the enemy that caused it.
    if (!victim || glm::distance(victim->object().position(), object().position()) > attackDistance) return;
    // With a base of 20 and 5 per level, an enemy of level 3 deals 35.
    AttackParam hit = Strike::plain(float(demageBase + demageAddWithLevel * parent->level), hurtType, force);
    hit.isbounded = isBound;
    hit.attackbuff = attackBuff;
    hit.buffLevel = parent->buffLevel;
    victim->ReceiveAttack(hit);
}
