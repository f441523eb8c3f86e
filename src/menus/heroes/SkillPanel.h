#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Game.h"

// Tells what a skill is and does. Stands in the views that raise heroes and pets.
class SkillPanel : public Component {
public:
    Ref<Image> img_skillIcon;
    Ref<Label> txt_SkillName, txt_SkillLevel, txt_SkillDes, txt_Damage;
    FIELDS(img_skillIcon, txt_SkillName, txt_SkillLevel, txt_SkillDes, txt_Damage)

    void Init(int slot);  // 1 or 2 of the current hero
    void InitPet();       // the current pet's
    void OnclickClose() { object().setActive(false); }
    CALLABLE(OnclickClose)

private:
    void show(const std::string& name, int level, const std::string& description, const std::string& damage);
};
