#pragma once
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"

struct AchievementSaveData;

// One achievement: the target of its tier, how far it is, and what it pays.
class AchievementCell : public Component {
public:
    Ref<Label> txt_Title, txt_descirbe, txt_goal, txt_Btn, txt_Num;
    Ref<Image> img_RewardIcon;
    Ref<Object> obj_Suipian;   // marks fragments
    Ref<Object> obj_redPoint;  // the reward waits
    Ref<Object> obj_Btn;
    FIELDS(txt_Title, txt_descirbe, txt_goal, txt_Btn, txt_Num, img_RewardIcon, obj_Suipian, obj_redPoint,
           obj_Btn)

    void Init(int id);
    void Refresh();
    // Takes the reward, or leads to where it is earned.
    void OnclickGet();
    CALLABLE(OnclickGet)

    void frame() override;

private:
    int id = 0;  // the records are sorted anew in the midst of a claim
};

// All achievements. It stands in a panel of its own and in that of the missions.
class AchieveList : public Component {
public:
    Ref<Object> rectGrid;  // holds the cells
    Template cell;
    FIELDS(rectGrid, cell)

    void enable() override;
    void RefreshPage();

private:
    std::vector<Ref<AchievementCell>> listCells;
};

class PanelAchieve : public Panel {
public:
    Ref<AchieveList> list;
    FIELDS(list)

    void RefreshPage() { list->RefreshPage(); }
    void OnClickClose();
    CALLABLE(OnClickClose)

    void disable() override;
    void OnBack() override {}
    void ShowTexts() override { RefreshPage(); }
};
