#pragma once
#include "enemies/Enemy.h"
#include "engine/content/Template.h"

// On a blast: strikes the target of the enemy that burst, once, if it is in reach at that moment. Nobody
// else.
class explosion : public Component {
public:
    int demageBase = 0, demageAddWithLevel = 0;  // at level 0, and what each level of that enemy adds
    float attackDistance = 0;                    // reach to all sides
    HurtType hurtType = HurtType::NormalHurt;
    vec3 force{0};  // in the world
    bool isBound = false;
    AttackBuff attackBuff = AttackBuff::None;
    FIELDS(demageBase, demageAddWithLevel, attackDistance, hurtType, force, isBound, attackBuff)

    // Lets a blast go off at a place that is given as that enemy sees it.
    static void burst(const Template& blast, Enemy& enemy, const vec3& place);

    void SetParent(Enemy& enemy);
    void SetExplosion();

private:
    Ref<Enemy> parent;
};
