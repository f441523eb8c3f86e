#pragma once
#include "engine/ui/Label.h"
#include "framework/PanelAction.h"

// The main menu's notice at its start: of today's diamonds, or that the player is offline. The second one
// pays some gold, once a day.
class PaneOnline : public Component {
public:
    Ref<Label> txt_des;
    FIELDS(txt_des)

    void Show(const std::string& text, bool isVipReward);
    void GetRewards();
    void Back() { object().setActive(false); }
    CALLABLE(GetRewards, Back)

    // The back key closes the notice, not the menu below it.
    void enable() override;
    void disable() override { backKey.pop(); }

private:
    PanelAction backKey;
    bool isVipReward = false;  // it tells of diamonds that are granted already
};
