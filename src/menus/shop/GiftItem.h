#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

// What two of the gift pages have besides their pack: how long the player is still a member (item 123), and
// the heroes for whom fragments can be chosen (item 126).
class GiftItem : public Component {
public:
    int itemId = 0;
    Ref<Object> obj_tips;              // tells what the pack holds, until it is taken
    std::vector<Ref<Object>> obj_Get;  // by hero
    Ref<Label> txt_des;                // the days that are left
    Ref<Object> btnClose;
    FIELDS(itemId)
    OPTIONAL_FIELDS(obj_tips, obj_Get, txt_des, btnClose)

    void OnClickReward(int index);
    CALLABLE(OnClickReward)

    void enable() override { UpdateDisplay(); }
    void UpdateDisplay();
    void ShowHeroes(bool isShown);
};
