#pragma once
#include "combat/AnimaPoint.h"
#include "combat/RoleBase.h"
#include "combat/SpecialAttack.h"

// Something that strikes for the fighter who made it: a volume, a bullet, a shock wave. It goes on when that
// fighter is gone.
class RoleSpawn : public Component {
public:
    // For an object just spawned or shown. The damage point and the special attack are shared with whoever
    // hands them over; the target and the special attack may be none.
    void SetInit(Ref<RoleBase> parent, Ref<RoleBase> roleBase, AnimaPointPtr animaPoint,
                 SpecialAttackPtr specialAttack);
    // Changes the shared damage point.
    void setParma(float AttackArgument, float value);

protected:
    // The object's own start, after SetInit has stored what it was given.
    virtual void SubInit() {}

    Ref<RoleBase> spawnParent;
    Ref<RoleBase> target;
    AnimaPointPtr damagePoint;
    SpecialAttackPtr specialAttack;
};
