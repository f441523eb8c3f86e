#pragma once
#include "framework/EnumUIType.h"
#include "framework/Game.h"

// An operation of a panel whose class its caller can't include: the base knows no menus, and some are still
// to come. Make them where the program starts, not when they are needed: a test finds each in its panel.
class PanelCall {
public:
    // Written as in content, with {} for the value: "PanelShop.OnClickMenu({})".
    PanelCall(EnumUIType uiType, const char* operation);

    // Opens the panel and calls it.
    void open(int value = 0) const;
    // Calls the panel if it is open. To open it again would count its page once more.
    void run(int value = 0) const;

    // Menus that many others lead to: a tab of the shop, a page of the gift packs.
    static const PanelCall shopTab, giftPage;

    std::string text(int value) const;
    const EnumUIType uiType;
    static const std::vector<const PanelCall*>& all();

private:
    const char* operation;
};
