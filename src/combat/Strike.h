#pragma once
#include "combat/RoleBase.h"
#include "combat/SelfType.h"

class TeamRole;
struct SkillDamdge;

// Builds hits, by the rules that all attack objects share.
struct Strike {
    // What the table says of the skill in this slot, at the level that the save holds: of the controlled
    // hero, or on the pet side of that role. None on the enemies' side.
    static const SkillDamdge* skillRow(SelfType side, const Ref<RoleBase>& role, int slot);
    // Replaces the damage point's numbers by those of the table, where it has any.
    static void readSkillDamage(AnimaPoint& point, SelfType side, const Ref<RoleBase>& role, int slot);
    // The pair of numbers "a,b" with this number in a text like "a,b;a,b", or none.
    static std::optional<vec2> damagePair(std::string_view amounts, int nodeId);

    // Whether a chance from 0 to 1 comes true.
    static bool draw(float rate);
    static AttackBuff drawDebuff(const AnimaPoint& point);
    static SpecialAttackPtr drawSpecialAttack(const SpecialAttackPtr& specialAttack);

    // Along the striker's facing; with isForceAround away from it, where the victim stands behind it.
    static vec3 push(const RoleBase& striker, const RoleBase& victim, const AnimaPoint& point);
    // The hit that a damage point of this fighter makes. The chance of a critical hit and that of a debuff
    // are drawn here.
    static AttackParam of(RoleBase& striker, const AnimaPoint& point);
    // The hit that a hero or pet makes on an enemy. Its damage varies by a twentieth.
    static AttackParam ofTeam(TeamRole& striker, const RoleBase& victim, const AnimaPoint& point);

    // A hit that no blow deals: by a fall, a trap or an order. Without damage it lets go one that was held,
    // who goes on by it: he flinches, or dies if nothing is left of him.
    static AttackParam plain(float damage = 0, HurtType hurtType = HurtType::NormalHurt,
                             const vec3& force = vec3(0));
    // One that has caught a hero already: he fell, or ran against something.
    static AttackParam sure(float damage, HurtType hurtType = HurtType::NormalHurt);

    static void shakeCamera(const AnimaPoint& point);
};
