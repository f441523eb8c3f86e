#pragma once
#include "data/DayMissionManager.h"
#include "engine/content/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// One of today's missions.
class DayMissionUIItem : public Component {
public:
    Ref<Label> txt_Title, txt_num;    // what to do, and how far it is
    std::vector<Ref<Item>> listItem;  // its rewards
    Ref<Label> txt_Btn;
    Ref<Object> obj_Btn, obj_redPoint;  // the reward waits
    Ref<Object> obj_haveGet;            // it was taken
    FIELDS(txt_Title, txt_num, listItem, txt_Btn, obj_Btn, obj_redPoint, obj_haveGet)

    void Init(const DayMission& mission);
    // Takes the reward, or leads to where the mission is done.
    void OnclickGet();
    CALLABLE(OnclickGet)

    void frame() override;

private:
    void RefreshPage();
    const DayMission& mission() const;

    MissionEnum curMission{};
};

// Today's missions, and the boxes that their activity points open; on a second tab the achievements.
class PanelDayMisson : public Panel {
public:
    struct Box {
        Ref<Image> img_Box;
        Ref<Object> obj_point;  // it can be opened
        Ref<Label> textNeed;    // the points that it takes
        FIELDS(img_Box, obj_point, textNeed)
    };
    Template item;             // a mission
    Ref<Object> trans_Parent;  // holds them
    Ref<Slider> curSliderValue;
    Ref<Label> textPoints;
    std::vector<Box> boxes;
    const Sprite *closedBox = nullptr, *openBox = nullptr;
    Ref<Object> obj_DayMission, obj_Achieve;  // the tabs' contents,
    std::vector<Ref<Object>> img_Selects;     // and marks
    FIELDS(item, trans_Parent, curSliderValue, textPoints, boxes, closedBox, openBox, obj_DayMission,
           obj_Achieve, img_Selects)

    void OnclickDayMission() { showTab(0); }
    void OnclickAchieve() { showTab(1); }
    void OnclickBoxs(int num);
    void OnClickBack();
    CALLABLE(OnclickDayMission, OnclickAchieve, OnclickBoxs, OnClickBack)

    void RefreshPage();

    void enable() override;
    void frame() override;
    void disable() override;
    void OnBack() override {}
    void ShowTexts() override { RefreshPage(); }

private:
    void showTab(int tab);

    int shownDay = 0;  // of the year
};
