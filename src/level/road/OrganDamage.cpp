/*
 * Runs a hazard that alternates between rest and danger, and deals its hits. The frame step keeps
 * the clock and marks a hit as due; contacts use that mark up, so the two halves meet in
 * curIsPauseAttack. A visitor must pass the layer test before a hit is built from animaPoint and
 * handed to him.
 */
#include "level/road/OrganDamage.h"

#include "combat/RoleBase.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "framework/SoundManager.h"

COMPONENT(OrganDamage, Component)

void OrganDamage::enable() {
    isOpen = false;
    curIsPauseAttack = true;
    openTm = 0;
}

void OrganDamage::frame() {
    const double now = Time::game();
    if (!isOpen && now >= openTm) {
        // With openCD 5, stayTm 5 and delayCd 1, opening at 10 means harmless until 11, closed at
        // 15 and open again at 20.
        isOpen = true;
        attackEndTm = now + stayTm;
        delayTm = now + delayCd;
    }
    if (!isOpen || now < delayTm) return;
    if (now >= attackTm) {
        curIsPauseAttack = false;
        attackTm = now + attackCD;
    }
    if (now >= attackEndTm) {
        isOpen = false;
        openTm = now + openCD;
    }
}

void OrganDamage::contactStay(const Contact& contact) {
    const int layer = contact.object().layer();
    const bool isEnemy = layer == ConstData::EnemyLayer;
    const bool isTeam = layer == ConstData::PlayerLayer || layer == ConstData::PetLayer;
    if (curIsPauseAttack || !((isEnemy && targetType != AttackTargetType::Player) ||
                              (isTeam && targetType != AttackTargetType::Enemy)))
        return;
    // Set before the role is looked up: of several visitors inside, one takes the hit and the
    // others wait for the next.
    curIsPauseAttack = true;
    Ref<RoleBase> victim = contact.object().get<RoleBase>();
    if (victim) strike(*victim, isTeam);
}

void OrganDamage::strike(RoleBase& victim, bool isTeam) {
    AttackParam hit = Strike::plain(animaPoint.Value, animaPoint.hurtType);
    hit.isbounded = animaPoint.isBound;
    hit.isPercentDamage = animaPoint.isPercentDamage;
    hit.percentDamage = animaPoint.percentDamage;
    hit.buffLevel = 1;
    // For the team, the rate of specialAttack replaces that of animaPoint.
    const float chance = isTeam && specialAttack ? specialAttack->specialTypeRate : animaPoint.attackBuffRate;
    if (Strike::draw(chance)) hit.attackbuff = animaPoint.attackbuff;
    victim.ReceiveAttack(hit, specialAttack);
    if (animaPoint.hitAC) SoundManager::self->SetEffectAC(animaPoint.hitAC);
    Strike::shakeCamera(animaPoint);
}
