#pragma once
#include "engine/content/Template.h"
#include "framework/Game.h"

class UIRoleSkill;

// The part of the showroom where a hero shows his skills. It is switched on meanwhile.
class SkillStage : public Component {
public:
    Ref<Object> cameraSkill;
    std::vector<Template> Skillrole;  // a model of each hero
    Ref<Object> skillRole;            // holds them
    Ref<Object> skillEffectParent;    // holds what their skills make
    FIELDS(cameraSkill, Skillrole, skillRole, skillEffectParent)

    void StartSkill();        // with the current hero and his first skill
    void Show(int CurSKill);  // another one: 0 to 2
    void ExitSkill();

    void frame() override;

private:
    std::vector<Ref<UIRoleSkill>> models;  // by hero, made when they are first shown
    Ref<UIRoleSkill> current;
};
