#pragma once
#include "combat/AnimaPoint.h"
#include "combat/SpecialAttack.h"
#include "engine/physics/Collider.h"
#include "framework/Game.h"

class RoleBase;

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

    void enable() override;
    void frame() override;
    void contactStay(const Contact& contact) override;

private:
    void strike(RoleBase& victim, bool isTeam);

    bool isOpen = false;           // it is dangerous
    bool curIsPauseAttack = true;  // the next hit isn't due. One that met nobody waits
    double openTm = 0, attackEndTm = 0, delayTm = 0, attackTm = 0;  // game times of what comes next
};
