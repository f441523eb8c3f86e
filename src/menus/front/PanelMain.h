#pragma once
#include "engine/ui/Label.h"
#include "framework/Panel.h"

class PaneOnline;
class PanelCode;

// The main menu: the way into the game, and to settings, login rewards and codes.
class PanelMain : public Panel {
public:
    std::vector<Ref<Object>> allButton;  // come in a moment after the menu
    float waitTime = 0.2f;               // half of that moment, in seconds of game time
    Ref<Label> mainmenu_ID;              // the player's id
    Ref<PaneOnline> panelOnlines;
    Ref<Object> btnShowButton;  // what the fold button shows and hides
    Ref<Object> activityRect;   // a short message with a button that closes it
    Ref<Label> activityText;
    Ref<PanelCode> panelCode;
    Ref<Object> btnEmail;          // the publisher's mail, shown while there is unread one
    Ref<Object> btnAnZhi, btn360;  // logins at two stores
    bool for_test = false;         // for developers: gold and diamonds each time it opens
    FIELDS(allButton, waitTime, mainmenu_ID, panelOnlines, btnShowButton, activityRect, activityText,
           panelCode, btnEmail, btnAnZhi, btn360, for_test)

    void OnClickStart();
    void OnClickExit();
    void OnClickShowButton();
    void OnClickSetting() { UIManager::OpenUI(EnumUIType::PanelGameSetting); }
    void OnClickActivity();
    void OnClickConvert();
    void OnClickLogin();
    void OnClickEmail();
    void SetAnZhiLoginFunc() { loginAtStore(btnAnZhi); }
    void Set360LoginFunc() { loginAtStore(btn360); }
    CALLABLE(OnClickStart, OnClickExit, OnClickShowButton, OnClickSetting, OnClickActivity, OnClickConvert,
             OnClickLogin, OnClickEmail, SetAnZhiLoginFunc, Set360LoginFunc)

    void ShowNotice(const char* textKey);  // the short message

    void wake() override;
    void enable() override;
    void firstFrame() override;
    void OnBack() override;
    void ShowTexts() override;

private:
    Routine open();
    void AddDiamond();
    void loginAtStore(Ref<Object> button);  // which goes once he is in
};
