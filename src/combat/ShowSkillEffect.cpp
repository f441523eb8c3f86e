#include "combat/SkillControl.h"
#include "config/ConstData.h"
#include "enemies/Enemy.h"
#include "engine/physics/Physics.h"
#include "framework/ResourcePool.h"
#include "framework/Tool.h"
#include "level/scripts/ParticleMirror.h"

// In a step of a skill: shows effects, those on the fighter and new ones. An interrupt of the skill hides
// them.
class ShowSkillEffect : public Component {
public:
    enum class CreatPoint { Self = 0, Target = 1 };
    struct EffectNeedShow {
        bool isAlreadCreatWithRoleBase = false;  // it is on the fighter: effectTF
        Ref<Object> effectTF;
        Template Obj;  // else it is made from this
        FIELDS(isAlreadCreatWithRoleBase, effectTF, Obj)
    };
    struct Spawn {
        std::vector<EffectNeedShow> EffectNeedShows;
        float delayTime = 0;  // seconds after the step's start
        CreatPoint startPoint = CreatPoint::Self;
        bool isOnGround = false;     // below the fighter
        vec3 addPointLocalV3{0};     // from there, along the fighter's own axes
        bool isChangeRotate = true;  // new effects look where the fighter looks
        FIELDS(EffectNeedShows, delayTime, startPoint, isOnGround, addPointLocalV3, isChangeRotate)
    };
    std::vector<Spawn> spawns;
    FIELDS(spawns)

    void enable() override {
        roleBase = object().getUpward<RoleBase>();
        skill = object().getUpward<NormalSkill>();
        for (const Spawn& spawn : spawns)
            if (spawn.delayTime > 0)
                Tool::SetCoroutine(*this, Action<>(this, [this, &spawn] { show(spawn); }), spawn.delayTime);
            else
                show(spawn);
        roleBase->SetObjInRole(object());
    }

private:
    void show(const Spawn& spawn) {
        vec3 point = placeOf(spawn);
        quat facing = spawn.isChangeRotate ? roleBase->object().rotation() : quat(1, 0, 0, 0);
        for (const EffectNeedShow& effect : spawn.EffectNeedShows) {
            Ref<Object> shown;
            if (effect.isAlreadCreatWithRoleBase) {
                shown = effect.effectTF;
                shown->setActive(true);
                roleBase->SetObjInRole(shown);
            } else {
                shown = ResourcePool::Instance().Spawn(effect.Obj, point, facing, roleBase->effectParent);
            }
            if (!shown) continue;
            GetOrAddComponent<SkillControl>(*shown).Init(skill, true);
            if (Ref<ParticleMirror> mirrored = shown->get<ParticleMirror>()) mirrored->SetPlayer(roleBase);
        }
    }

    vec3 placeOf(const Spawn& spawn) const {
        const Object& role = roleBase->object();
        vec3 place = role.position();
        Ref<Enemy> enemy = object().getUpward<Enemy>();  // heroes have no target
        if (spawn.startPoint == CreatPoint::Target && enemy && enemy->target)
            place = enemy->target->object().position();
        constexpr float knee = 0.5f;  // a rising lift stands a little over his soles
        if (spawn.isOnGround)
            if (RayHit ground = Physics::ray(role.position() + vec3(0, knee, 0), {0, -1, 0}, 100,
                                             ConstData::GroundLayerMask))
                place = ground.point;
        return place + role.rotation() * (spawn.addPointLocalV3 * object().scale().x);
    }

    Ref<RoleBase> roleBase;
    Ref<NormalSkill> skill;
};
COMPONENT(ShowSkillEffect, Component)
