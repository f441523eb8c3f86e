/*
 * Ties a spider's death to its blast and its life to its queen, who is told when it is disabled.
 */
#include "enemies/troops/BlewSpider.h"

#include "enemies/troops/explosion.h"

COMPONENT(BlewSpider, Enemy)

void BlewSpider::ExplosionHurt() {
    explosion::burst(explosionEffect, *this, pos);
    object().setActive(false);
}

void BlewSpider::SubOnDisable() {
    if (host) host->RemoveFromBlew(*this);
    host = nullptr;
}

void BlewSpider::SetRealHurt(AttackParam& hit) {
    // The base takes the hit points first, so curHp below is what this blow left.
    Enemy::SetRealHurt(hit);
    if (curHp <= 0 && std::abs(DistanceToPlayer) < attackRadius) ExplosionHurt();
}

void BlewSpider::GetHurtAnimation(AttackParam& hit) {
    CurHurtType = hit.hurtType == HurtType::None ? HurtType::None : HurtType::NormalHurt;
}
