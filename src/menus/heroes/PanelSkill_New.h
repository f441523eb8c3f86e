#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "menus/heroes/SkillMenu.h"

class SkillView;
class StarRow;

// Where the current hero's skills gain levels. It also tells of two abilities, one of which needs stars.
class PanelSkill_New : public SkillMenu {
public:
    // --- the hero
    Ref<Image> img_Bg, role_TypeIcon;
    std::vector<const Sprite*> sprite_Bg;  // by the kind of hero
    Ref<Slider> slider_Exp;
    Ref<StarRow> obj_stars;

    Ref<SkillView> skills;    // and behind them the abilities
    Ref<Object> obj_UpLevel;  // leads to where he gets the stars that the ability needs
    Ref<Object> obj_point;    // a level can be paid
    FIELDS(img_Bg, role_TypeIcon, sprite_Bg, slider_Exp, obj_stars, skills, obj_UpLevel, obj_point)

    void RefreshPage() override;
    void OnclickUpRole();
    CALLABLE(OnclickUpRole)

private:
    void showAbility();
};
