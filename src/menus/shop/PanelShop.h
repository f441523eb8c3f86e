#pragma once
#include "framework/Panel.h"

// The shop: gold, diamonds and goods, a tab each.
class PanelShop : public Panel {
public:
    enum Tab { Gold, Diamonds, Goods };
    std::vector<Ref<Object>> menuSelect;  // marks the tab that is shown
    std::vector<Ref<Object>> SellKind;    // its page
    FIELDS(menuSelect, SellKind)

    void OnClickMenu(int index);
    void OnClickClose();
    void UpdateDisplay();
    // Game time stands until the shop closes, or until it is told otherwise.
    void SetTime(bool pause);
    CALLABLE(OnClickMenu, OnClickClose, UpdateDisplay, SetTime)

    void enable() override;
    void disable() override;
    void OnBack() override { OnClickClose(); }
    void ShowTexts() override { UpdateDisplay(); }

private:
    int currentIndex = Gold;
    bool isNeedSetTime = false;
};
