#include "combat/RoleSpawn.h"

COMPONENT(RoleSpawn, Component)

void RoleSpawn::SetInit(Ref<RoleBase> parent, Ref<RoleBase> roleBase, AnimaPointPtr animaPoint,
                        SpecialAttackPtr specialAttack) {
    spawnParent = parent;
    target = roleBase;
    damagePoint = std::move(animaPoint);
    this->specialAttack = std::move(specialAttack);
    SubInit();
}

void RoleSpawn::setParma(float AttackArgument, float value) {
    if (!damagePoint) return;
    damagePoint->AttackArgument = AttackArgument;
    damagePoint->Value = value;
}
