#include "combat/AttackParam.h"

#include "combat/Player.h"
#include "combat/Strike.h"

AttackParam::AttackParam() : curRole(Player::Instance) {}

AttackParam::AttackParam(RoleBase& roleBase, const AnimaPoint& damagePoint) {
    curRole = roleBase;
    // Fighters look straight along the level. One that is turned, for a camera, pushes to the right.
    vec3 facing = roleBase.object().forward();
    if (std::abs(facing.z) != 1) facing = {0, 0, 1};
    force = damagePoint.isBound ? damagePoint.boundForce
                                : facing * damagePoint.force.z + vec3(0, damagePoint.force.y, 0);
    isCrit = roleBase.GetDamageIsCritical();
    damage = roleBase.GetDamage(damagePoint.AttackArgument, damagePoint.Value, isCrit);
    buffLevel = roleBase.buffLevel;
    roleType = roleBase.roleBaseType;
    curProptyType = roleBase.roleProptyType;
    attackbuff = Strike::drawDebuff(damagePoint);
    isbounded = damagePoint.isBound;
    hurtType = damagePoint.hurtType;
    isSkill = damagePoint.isSkill;
    hurtEffectType = damagePoint.hurtEffectType;
    hurtEffectI = damagePoint.hurtEffectI;
    isPercentDamage = damagePoint.isPercentDamage;
    percentDamage = damagePoint.percentDamage;
}
