#pragma once
#include "framework/EnumUIType.h"
#include "framework/Game.h"

// The two reduced builds that stores review, and what the menus show with each page.
class Version {
public:
    static bool IsApply, IsApply2;  // this is reduced build 1, or 2; GameManager sets them

    static bool hadPassMain;      // the player has left the main menu by its start button
    static bool hadFilishComein;  // the entrance of the level's hero or pet is over

    static EnumUIType curUIType;  // the main page opened last
    static std::string uiName;    // the page that the top bar stands over, for the logs

    // After each panel that opens alone: shows or hides the showroom and the top bar, and hides what a
    // reduced build doesn't have.
    static void HideButton(EnumUIType uiType);
    // Opens the top bar, but not in a level.
    static void OpenTop();
    // The shop, which brings the bar to the front, has closed: what covered it before covers it again.
    static void LowerTop();
    // The shorter way between the menus in reduced build 1. False in all others: the caller goes the usual
    // way.
    static bool Jump(int kind);
};
