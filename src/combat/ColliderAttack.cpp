#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "enemies/Enemy.h"
#include "framework/ResourcePool.h"

// In a step of a skill: starts the volumes that strike for it, those of the step and new ones.
class ColliderAttack : public Component {
public:
    std::vector<Ref<Object>> attackColliders;  // in the step
    std::vector<Template> attackCollidersIns;  // made when the step starts
    SelfType selfType = SelfType::Player;
    AnimaPointPtr damagePoint = std::make_shared<AnimaPoint>();
    std::shared_ptr<SpecialAttack> specialAttack;  // or none
    bool IsSkill = false;  // the table gives the damage, for the skill in slot CurSkillId
    int CurSkillId = 0;
    FIELDS(attackCollidersIns, selfType, damagePoint, specialAttack, IsSkill, CurSkillId)
    OPTIONAL_FIELDS(attackColliders)

    void enable() override {
        Ref<RoleBase> role = object().getUpward<RoleBase>();
        if (!role) return;
        if (IsSkill) Strike::readSkillDamage(*damagePoint, selfType, role, CurSkillId);
        Ref<Enemy> enemy = object().getUpward<Enemy>();
        Ref<RoleBase> target = enemy ? enemy->target : nullptr;

        const Object& place = role->object();
        for (const Template& volume : attackCollidersIns)
            if (auto spawned = ResourcePool::Instance().Spawn(volume, place.position(), place.rotation(),
                                                              role->effectParent))
                spawned->get<RoleSpawn>()->SetInit(role, target, damagePoint, specialAttack);
        for (auto& volume : attackColliders) {
            volume->setActive(true);
            volume->get<RoleSpawn>()->SetInit(role, target, damagePoint, specialAttack);
            role->SetObjInRole(volume);
        }
    }
};
COMPONENT(ColliderAttack, Component)
