#pragma once
#include "battle_ui/GoalRow.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// What a victory ends on, but in the boss dungeon. It shows what the player has earned already.
class PanelSuccess : public Panel {
public:
    Ref<Label> txt_Chapter;  // the level

    // --- the leader of the team
    Ref<Image> img_RoleIcon;
    Ref<Label> txt_Name, txt_Level, txt_Exp;
    Ref<Slider> roleExpSlider;

    // --- a level of the normal or the hard mode
    Ref<Object> obj_Nomal;
    std::vector<Ref<Object>> imgStar;  // as many as he earned are shown
    std::vector<Ref<GoalRow>> target;
    std::vector<Ref<Object>> gObjEffectLeft, gObjEffectRight;  // where a row is about to come, and has come
    Ref<Object> gObjGet;                                       // the heading of the goods
    std::vector<Ref<Item>> item;                               // the goods, without holes

    // --- the gold dungeon
    Ref<Object> obj_gold;
    Ref<Label> GoldNum;

    // --- ways on
    Ref<Object> btnContinue;
    Ref<Object> obj_video;  // doubles the reward for a video
    FIELDS(txt_Chapter, img_RoleIcon, txt_Name, txt_Level, txt_Exp, roleExpSlider, obj_Nomal, imgStar, target,
           gObjEffectLeft, gObjEffectRight, gObjGet, item, obj_gold, GoldNum, btnContinue, obj_video)

    void OnClickContinue();
    void OnclickDouble();
    CALLABLE(OnClickContinue, OnclickDouble)

    void enable() override;
    void OnBack() override {}  // nobody leaves his reward by accident

private:
    void showLeader();
    Routine Init();
    size_t showGoals();
    void offerDouble();

    bool isCanClick = false;  // everything has been shown
    bool isDouble = false;    // the reward was doubled
};
