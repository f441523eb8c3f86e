#pragma once
#include "engine/ui/Image.h"
#include "menus/heroes/SkillMenu.h"

class SkillView;

// An older screen for skills: the heroes stand in a row, and what still needs stars can't be chosen.
class PanelSkill_new1 : public SkillMenu {
public:
    // --- by hero
    std::vector<Ref<Image>> img_RoleIcon;  // in the skin that each wears
    std::vector<Ref<Object>> obj_RoleLocks, obj_SelectRoles;

    Ref<SkillView> skills;
    std::vector<Ref<Label>> txt_SkillNames;
    Ref<Image> curSkillIcon;
    std::vector<Ref<Object>> redPoints;  // a skill can gain a level: by skill, and on the button
    FIELDS(img_RoleIcon, obj_RoleLocks, obj_SelectRoles, skills, txt_SkillNames, curSkillIcon, redPoints)

    void RefreshPage() override;
    void OnclickRole(int hero) { showHero(hero); }
    void OnclickLock(int stars);  // that open the skill
    CALLABLE(OnclickRole, OnclickLock)

protected:
    void showHero(int hero) override;

private:
    bool CheckCanUp(int slot) const;
};
