#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

class BtnShowCost;

// Lets the current hero show his skills before the player buys him.
class Panelrole_shiyong : public Panel {
public:
    Ref<Label> txt_RoleName;
    std::vector<Ref<Image>> SkillIcons;
    std::vector<Ref<Label>> txt_SkillNames;
    std::vector<Ref<Object>> obj_Selects;  // mark the skill that he shows
    Ref<BtnShowCost> showCost_buy;
    FIELDS(txt_RoleName, SkillIcons, txt_SkillNames, obj_Selects, showCost_buy)

    void OnclickSkill(int i);
    void OnclickBuy();
    void OnclickExit();
    CALLABLE(OnclickSkill, OnclickBuy, OnclickExit)

    void enable() override;
    void disable() override;
    void OnBack() override { OnclickExit(); }
    void ShowTexts() override { RefreshPage(); }

private:
    void leave();
    void RefreshPage();

    int curIndex = 0;  // the skill that he shows
};
