#include "combat/SkillControl.h"
#include "framework/Tool.h"

// In a step of a skill: shows or hides pieces of the fighter. An interrupt of the skill puts them back.
class ControlObjInBody : public Component {
public:
    struct EffectCtl {
        Ref<Object> effect;
        bool show = true;
        FIELDS(effect, show)
    };
    std::vector<EffectCtl> effectCtls;
    FIELDS(effectCtls)

    void enable() override {
        Ref<NormalSkill> skill = object().getUpward<NormalSkill>();
        for (auto& [effect, show] : effectCtls) {
            if (effect->active() == show) continue;
            GetOrAddComponent<SkillControl>(*effect).Init(skill, show);
            effect->setActive(show);
        }
    }
};
COMPONENT(ControlObjInBody, Component)
