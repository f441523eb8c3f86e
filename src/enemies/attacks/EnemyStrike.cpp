/*
 * Lets a strike hit one victim for each start and tells the hero whether he has dodged it. SubInit
 * arms it again and works out its damage, contactEnter hands the first valid victim to strike, and
 * disable reports a dodge if nobody was struck.
 */
#include "enemies/attacks/EnemyStrike.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "enemies/EnemyCreat.h"
#include "engine/services/Sound.h"

COMPONENT(EnemyStrike, RoleSpawn)

void EnemyStrike::SubInit() {
    hasStruck = false;
    if (spawnParent && damagePoint) attackParam = Strike::of(*spawnParent, *damagePoint);
    Ref<Player> hero = target ? castTo<Player>(*target) : nullptr;
    if (isDodgeable && hero && striker()) hero->SetDodge(false, *striker(), 0);
}

void EnemyStrike::contactEnter(const Contact& contact) {
    Ref<RoleBase> touched = contact.object().get<RoleBase>();
    if (hasStruck || !touched || !isVictim(contact.object())) return;
    // Set before strike, which may switch the object off: disable would otherwise report a dodge
    // for a blow that has landed.
    hasStruck = true;
    strike(*touched);
}

bool EnemyStrike::isVictim(const Object& object) const {
    return EnemyCreat::isHero(object);
}

void EnemyStrike::strike(RoleBase& touched) {
    hit(touched, specialAttack);
    object().setActive(false);
}

void EnemyStrike::hit(RoleBase& victim, const SpecialAttackPtr& grab) {
    victim.ReceiveAttack(attackParam, grab);
    if (damagePoint) Sound::effects().playBeside(damagePoint->hitAC);
    tellHero(false);
}

void EnemyStrike::disable() {
    if (!hasStruck) tellHero(true);
    // Switched off again before the next SubInit, it reports no second dodge.
    hasStruck = true;
}

void EnemyStrike::tellHero(bool hasDodged) {
    Ref<Player> hero = target ? castTo<Player>(*target) : nullptr;
    bool isThere = hero == Player::Instance;  // who has left the field dodges nothing
    if (isDodgeable && hero && striker()) hero->SetDodgeSuccess(hasDodged && isThere, *striker());
}

Ref<Enemy> EnemyStrike::striker() const {
    return spawnParent ? castTo<Enemy>(*spawnParent) : nullptr;
}
