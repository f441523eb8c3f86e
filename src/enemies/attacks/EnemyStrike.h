#pragma once
#include "combat/AttackParam.h"
#include "combat/RoleSpawn.h"

class Enemy;

// What an enemy's attack sends out: a volume that strikes once. The pool uses it again; each SetInit starts
// it anew.
class EnemyStrike : public RoleSpawn {
public:
    void contactEnter(const Contact& contact) final;
    void disable() override;  // whoever it missed has dodged it

    // One that earns the hero a dodge when it misses him, or not.
    explicit EnemyStrike(bool isDodgeable = true) : isDodgeable(isDodgeable) {}

protected:
    void SubInit() override;
    virtual bool isVictim(const Object& object) const;
    // It has met a victim. Most strike it, and are gone.
    virtual void strike(RoleBase& touched);
    void hit(RoleBase& victim, const SpecialAttackPtr& grab);
    Ref<Enemy> striker() const;

    bool hasStruck = false;

private:
    void tellHero(bool hasDodged);

    const bool isDodgeable;
    AttackParam attackParam;  // made at its start: it strikes also when its enemy has gone
};
