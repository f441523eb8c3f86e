#pragma once
#include "data/LGameEvent.h"
#include "engine/ui/Label.h"
#include "framework/Panel.h"
#include "framework/screens/DisplayItem.h"

// What the screens for skills share: the hero whose skills they are, and the ways to the others.
class SkillMenu : public Panel {
public:
    Ref<DisplayItem> display;  // his model
    Ref<Label> txt_Name, txt_Level;
    FIELDS(display, txt_Name, txt_Level)

    // Draws all anew. Others call it too when they have changed what the player owns.
    virtual void RefreshPage();
    void OnclickLeft();
    void OnclickRight();
    void OnClickBack();
    CALLABLE(RefreshPage, OnclickLeft, OnclickRight, OnClickBack)

    void enable() override;
    void disable() override;
    void OnBack() override { OnClickBack(); }
    void ShowTexts() override { RefreshPage(); }

protected:
    virtual void showHero(int hero);
    virtual void leave();  // to what was there before

    int heroBefore = 0;  // the current one when it opened

private:
    void videoWatched(const LGameEvent&) { RefreshPage(); }

    std::array<int, 3> shownModel{-1};  // hero, skin and weapon
};
