#include "combat/RoleSpawn.h"

#include "combat/Player.h"

COMPONENT(RoleSpawn, Component)

void RoleSpawn::SetInit(Ref<RoleBase> parent, Ref<RoleBase> roleBase, AnimaPointPtr animaPoint,
                        SpecialAttackPtr specialAttack) {
    spawnParent = parent;
    // Long patterns of shots go on when a hero leaves the field: they are meant for who took his place.
    const bool hasLeft = roleBase && !roleBase->running() && castTo<Player>(*roleBase);
    target = hasLeft ? Ref<RoleBase>(Player::Instance) : roleBase;
    damagePoint = std::move(animaPoint);
    this->specialAttack = std::move(specialAttack);
    SubInit();
}

void RoleSpawn::setParma(float AttackArgument, float value) {
    if (!damagePoint) return;
    damagePoint->AttackArgument = AttackArgument;
    damagePoint->Value = value;
}
