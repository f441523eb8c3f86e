#pragma once
#include "combat/RoleBase.h"
#include "combat/SelfType.h"

class TeamRole;

// Rules that all attack objects share.
struct Strike {
    // Replaces the damage point's numbers by those that the table gives for the skill in this slot, at the
    // level that the save holds: of the controlled hero, or on the pet side of that role. The point keeps its
    // numbers where the table has none, and on the enemies' side.
    static void readSkillDamage(AnimaPoint& point, SelfType side, const Ref<RoleBase>& role, int slot);
    // The pair of numbers "a,b" with this number in a text like "a,b;a,b", or none.
    static std::optional<vec2> damagePair(std::string_view amounts, int nodeId);

    // Whether a chance from 0 to 1 comes true.
    static bool draw(float rate);
    static AttackBuff drawDebuff(const AnimaPoint& point);
    static SpecialAttackPtr drawSpecialAttack(const SpecialAttackPtr& specialAttack);

    // Along the striker's facing; with isForceAround away from it, where the victim stands behind it.
    static vec3 push(const RoleBase& striker, const RoleBase& victim, const AnimaPoint& point);
    // The hit that a hero or pet makes on an enemy. Its damage varies by a twentieth.
    static AttackParam ofTeam(TeamRole& striker, const RoleBase& victim, const AnimaPoint& point);

    static void shakeCamera(const AnimaPoint& point);
};
