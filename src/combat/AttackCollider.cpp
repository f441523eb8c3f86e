/*
 * Strikes enemies inside a volume for a limited time, with the hero's strength or a pet's. Showing
 * the object runs enable, which resets the clock and opens the striking phase; frame closes it
 * once isOver says so. Contacts lead to strike, on entry or at intervals, and beAttackControl
 * gates them all.
 */
#include "combat/AttackCollider.h"

#include "combat/Player.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "pets/PetRow.h"

COMPONENT(AttackCollider, Component)

// ---------------------------------------------------------------- course

void AttackCollider::SetCollider(std::string aniName, AttackBuff _attackbuff, AnimaPointPtr _damagePoint) {
    // While it still strikes, a further call leaves the clock running and only swaps the clip and,
    // with beAttackOnPlayer, the buff and damage.
    if (!beAttackControl) object().setActive(false);  // one that still shows after its time begins anew
    object().setActive(true);
    this->aniName = std::move(aniName);
    if (beAttackOnPlayer) {
        attackBuff = _attackbuff;
        damagePoint = std::move(_damagePoint);
    }
    // Must follow setActive, because enable clears this flag.
    beSetActive = true;
}

void AttackCollider::enable() {
    const Object& hero = Player::Instance->object();
    if (bePositionOnPlayer)
        object().setPosition(hero.position() +
                             vec3(disPosition.x, disPosition.y, disPosition.z * hero.forward().z));
    if (BePetAttack) {
        const Pet_Data& pet = petRow(int(petType));
        AttackBase = float(pet.atk);
        CritRate = pet.critRate;
        CritDamage = pet.critDamage;
    }
    curTime = 0;
    beSetActive = false;
    beAttackControl = true;
    // Set one interval back, so that the first repeated strike needn't wait.
    curAttackTime = Time::game() - StillAttackIntervalTime;
}

void AttackCollider::firstFrame() {
    if (BeSkill) {
        damagePoint->nodeId = 0;
        Strike::readSkillDamage(*damagePoint, SelfType::Player, Player::Instance, CurSkillId);
    }
}

void AttackCollider::frame() {
    curTime += Time::gameStep();
    if (!beAttackControl || !isOver()) return;
    beAttackControl = false;
    // One that was shown without SetCollider stays active, but strikes no more.
    if (beSetActive) object().setActive(false);
}

bool AttackCollider::isOver() const {
    if (!beTimeOnPlayer) return curTime > StillSecondTime;
    AnimatorState playing = Player::Instance->animator->state();
    // Another clip ends it early. A StillAnimaTime of 1.5 means halfway through the second play.
    return !playing.is(aniName) || playing.time > StillAnimaTime;
}

// ---------------------------------------------------------------- strikes

void AttackCollider::contactEnter(const Contact& contact) {
    if (!BeStillAttack) strike(contact.object());
}

void AttackCollider::contactStay(const Contact& contact) {
    if (!BeStillAttack || Time::game() <= curAttackTime + StillAttackIntervalTime) return;
    strike(contact.object());
}

void AttackCollider::strike(Object& touched) {
    Ref<Enemy> enemy = touched.tag() == "Enemy" ? touched.get<Enemy>() : Ref<Enemy>();
    if (!enemy || !beAttackControl || !Player::Instance) return;
    // Starts the interval for all enemies inside: with 0.5, a strike at 10.0 bars contactStay for
    // everyone until after 10.5. Strikes on entry don't look at it.
    curAttackTime = Time::game();
    Player& hero = *Player::Instance;
    bool isCrit = BePetAttack ? GetDamageIsCritical() : hero.GetDamageIsCritical();
    float damage = BePetAttack ? GetDamage(isCrit)
                               : hero.GetDamage(damagePoint->AttackArgument, damagePoint->Value, isCrit);
    AttackParam hit = Strike::plain(damage, damagePoint->hurtType, Strike::push(hero, *enemy, *damagePoint));
    hit.isCrit = isCrit;
    hit.isbounded = damagePoint->isBound;
    // The buff and its chance come from this component's own fields, not from those in
    // damagePoint.
    hit.attackbuff = Strike::draw(attackBuffRate) ? attackBuff : AttackBuff::None;
    enemy->ReceiveAttack(hit);
}

float AttackCollider::GetDamage(bool isCritical) const {
    float damage = damagePoint->Value + damagePoint->AttackArgument * AttackBase;
    // CritDamage is the surplus: 0.5 turns 100 into 150.
    return isCritical ? damage * (1 + CritDamage) : damage;
}

bool AttackCollider::GetDamageIsCritical() const {
    // CritRate is a fraction: 0.25 becomes 25, so a draw of 24 is critical and one of 25 isn't.
    return CritRate > 0 && CritRate * 100 > float(Random::range(1, 100));
}
