#pragma once
#include "config/RewardRows.h"
#include "engine/ui/InputField.h"
#include "framework/Game.h"
#include "framework/PanelAction.h"

class PanelMain;

// Takes gift codes, over the main menu.
class PanelCode : public Component {
public:
    Ref<InputField> cdkeyInput;
    Ref<Object> paste;     // for the store whose codes come from an app of its own
    std::string TestCode;  // turns the developer's commands on; empty: nothing does
    FIELDS(cdkeyInput, paste, TestCode)

    void Sure();
    void Paste();
    void Exit() { object().setActive(false); }
    CALLABLE(Sure, Paste, Exit)

    void enable() override;
    void disable() override { back.pop(); }

private:
    // "item 86 2", "levels 10", "stones". False for anything else.
    static bool runCommand(const std::string& text, PanelMain& menu);
    static void showGoods(bool ok, const std::string& reply, PanelMain& menu);
    PanelAction back;
};
