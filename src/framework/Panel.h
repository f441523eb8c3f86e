#pragma once
#include "framework/PanelAction.h"
#include "framework/UIManager.h"

// A screen or window, on the root of the template that is named after its number. Classes that override
// enable and disable call these too.
class Panel : public Component {
public:
    EnumUIType uiType = EnumUIType::None;  // its number; set by UIManager before it wakes

    // Closes it as UIManager does.
    void Close();
    CALLABLE(Close)

    // The back key, while nothing newer answers to it. It sounds like the button that it stands for.
    virtual void OnBack();
    // Writes the texts that code puts together. Panels call it when they show something else; it is also
    // called when the player has chosen another language.
    virtual void ShowTexts() {}

    void enable() override;
    void disable() override;

private:
    PanelAction back;
};
