#pragma once
#include "combat/AnimaPoint.h"

class RoleBase;

enum class RoleBaseType { Player = 0, Pet = 1, SpaceShip = 2, NormalEnemy = 3, Boss = 4, FlyShoot = 5 };
// Rock, scissors and paper: each beats the next.
enum class RoleBaseProptyType { 石头 = 0, 剪刀 = 1, 布 = 2 };

// One hit on one victim. `Strike` builds it, and whoever strikes hands it to the victim's ReceiveAttack.
struct AttackParam {
    // A hit without effect. The controlled hero counts as the attacker.
    AttackParam();

    float damage = 0;              // before the victim's own rules
    bool isCrit = false;           // shown as critical
    bool isPercentDamage = false;  // takes percentDamage percent of the victim's hit points instead
    float percentDamage = 0;
    bool isSkill = false;  // enemies can't block it
    bool isSure = false;   // heroes and pets can't dodge it

    HurtType hurtType = HurtType::None;
    vec3 force{0};           // push in the world: y speed upward, z along the level
    bool isbounded = false;  // the edge of the picture throws a flung victim back
    AttackBuff attackbuff = AttackBuff::None;
    int buffLevel = 0;  // strength of the debuff; heroes ignore one of 0

    HurtEffectType hurtEffectType = HurtEffectType::None;
    int hurtEffectI = 0;

    Ref<RoleBase> curRole;  // the attacker, or none
    RoleBaseType roleType = RoleBaseType::Player;
    RoleBaseProptyType curProptyType = RoleBaseProptyType::石头;
};
