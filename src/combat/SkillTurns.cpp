#include "combat/TeamRole.h"
#include "enemies/Enemy.h"

// Steps of a skill that turn its fighter.

// To the side that the player asked for during the skill; an enemy to its target.
class SkillChangeRotate : public Component {
public:
    void wake() override { role = object().getUpward<RoleBase>(); }
    void enable() override {
        if (!role) return;
        if (Enemy* enemy = castTo<Enemy>(*role)) return enemy->LookTarget();
        TeamRole* fighter = castTo<TeamRole>(*role);
        if (fighter && fighter->isSkillEnter && fighter->BeChangeAttackDir)
            fighter->ChangeRotation(fighter->ChangeAttackRight);
    }
    void disable() override {
        TeamRole* fighter = role ? castTo<TeamRole>(*role) : nullptr;
        if (fighter) fighter->isSkillEnter = fighter->BeChangeAttackDir = false;
    }

private:
    Ref<RoleBase> role;
};
COMPONENT(SkillChangeRotate, Component)

// Around, unless the player asked for a side.
class SetPlayerSkillAutoChangeRotate : public Component {
public:
    void wake() override { role = object().getUpward<RoleBase>(); }
    void enable() override {
        if (!role) return;
        if (Enemy* enemy = castTo<Enemy>(*role)) return enemy->Rotate(-enemy->object().forward());
        TeamRole* fighter = castTo<TeamRole>(*role);
        if (fighter && !fighter->isSkillEnter) fighter->ChangeRotation(!fighter->isLookRight);
    }
    void disable() override {
        if (TeamRole* fighter = role ? castTo<TeamRole>(*role) : nullptr) fighter->isSkillEnter = false;
    }

private:
    Ref<RoleBase> role;
};
COMPONENT(SetPlayerSkillAutoChangeRotate, Component)
