// What is dangerous about a zone, and how it comes and goes.
#include "combat/RoleBase.h"
#include "combat/Strike.h"
#include "config/ConstData.h"
#include "engine/physics/Collider.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"

// A volume that strikes who stands in it, again and again, and rests in between.
class OrganDamage : public Component {
public:
    enum class AttackTargetType { Player = 0, Enemy = 1, All = 2 };
    AttackTargetType targetType = AttackTargetType::Player;
    AnimaPoint animaPoint;
    std::shared_ptr<SpecialAttack> specialAttack;
    float openCD = 5, stayTm = 5;  // seconds that it rests, and that it is dangerous
    float delayCd = 1;             // of these the first ones are harmless
    float attackCD = 1;            // seconds from hit to hit
    FIELDS(targetType, animaPoint, openCD, stayTm, delayCd, attackCD)
    OPTIONAL_FIELDS(specialAttack)

    void enable() override {
        isOpen = false;
        curIsPauseAttack = true;
        openTm = 0;
    }

    void frame() override {
        const double now = Time::game();
        if (!isOpen && now >= openTm) {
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

    void contactStay(const Contact& contact) override {
        const int layer = contact.object().layer();
        const bool isEnemy = layer == ConstData::EnemyLayer;
        const bool isTeam = layer == ConstData::PlayerLayer || layer == ConstData::PetLayer;
        if (curIsPauseAttack || !((isEnemy && targetType != AttackTargetType::Player) ||
                                  (isTeam && targetType != AttackTargetType::Enemy)))
            return;
        curIsPauseAttack = true;
        Ref<RoleBase> victim = contact.object().get<RoleBase>();
        if (victim) strike(*victim, isTeam);
    }

private:
    void strike(RoleBase& victim, bool isTeam) {
        AttackParam hit = Strike::plain(animaPoint.Value, animaPoint.hurtType);
        hit.isbounded = animaPoint.isBound;
        hit.isPercentDamage = animaPoint.isPercentDamage;
        hit.percentDamage = animaPoint.percentDamage;
        hit.buffLevel = 1;
        const float chance =
            isTeam && specialAttack ? specialAttack->specialTypeRate : animaPoint.attackBuffRate;
        if (Strike::draw(chance)) hit.attackbuff = animaPoint.attackbuff;
        victim.ReceiveAttack(hit, specialAttack);
        if (animaPoint.hitAC) SoundManager::self->SetEffectAC(animaPoint.hitAC);
        Strike::shakeCamera(animaPoint);
    }

    bool isOpen = false;           // it is dangerous
    bool curIsPauseAttack = true;  // the next hit isn't due. One that met nobody waits
    double openTm = 0, attackEndTm = 0, delayTm = 0, attackTm = 0;  // game times of what comes next
};
COMPONENT(OrganDamage, Component)

// Shows something for a while, again and again.
class OrganSetIntervalShow : public Component {
public:
    Ref<Object> damageOrgan;
    float delayShowTm = 0, continueShowTm = 0, nextShowIntervalTm = 0;  // seconds
    FIELDS(damageOrgan, delayShowTm, continueShowTm, nextShowIntervalTm)

    void enable() override { start(blink()); }

private:
    Routine blink() {
        damageOrgan->setActive(false);
        co_await gameSeconds(delayShowTm);
        while (true) {
            damageOrgan->setActive(true);
            co_await gameSeconds(continueShowTm);
            damageOrgan->setActive(false);
            co_await gameSeconds(nextShowIntervalTm);
        }
    }
};
COMPONENT(OrganSetIntervalShow, Component)
