#pragma once
#include "config/RewardRows.h"
#include "framework/Panel.h"
#include "menus/front/Item.h"

// The ladder of daily gifts: one step after the other, each free.
class PanelGift_Video : public Panel {
public:
    struct Step {
        Ref<Object> img_Bg, obj_haveGet;  // show that it was taken
        Ref<Object> obj_btn;              // takes it, on the step that is next
        Ref<Item> reward;                 // what it gives
        FIELDS(img_Bg, obj_haveGet, obj_btn, reward)
    };
    std::vector<Step> steps;
    std::vector<RewardItem> rewards;  // one a step
    FIELDS(steps, rewards)

    void OnclickGetReward(int i);
    CALLABLE(OnclickGetReward)

    void enable() override;
    void RefreshPage();
};
