/*
 * Runs the main menu, from the moment it appears to the click that leaves it. Each opening
 * refreshes the player's id and starts the open() routine, which hides the buttons, waits, uses
 * the network for an advert page and the daily diamonds, and then brings the buttons back. The
 * click handlers open other menus, the publisher's pages or a store login. What has to be known at
 * the next opening is kept outside the panel, in DataManager and Version.
 */
#include "menus/front/PanelMain.h"

#include "data/Payment.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Format.h"
#include "framework/Canvas3DManager.h"
#include "framework/DebugUtil.h"
#include "framework/start/GameManager.h"
#include "framework/start/Version.h"
#include "menus/front/PanelCode.h"
#include "menus/front/PaneOnline.h"
#include "menus/Menus.h"
#include "menus/shop/PanelSuiPian.h"
#include "sdk/KVOSDK.h"
#include "sdk/LPomvara.h"
#include "sdk/LSDKManager.h"

COMPONENT(PanelMain, Panel)

void PanelMain::wake() {
    // The mail button follows the reported count: any count above 0 shows it, 0 hides it again,
    // and with Version::IsApply set it stays hidden whatever the count.
    LPomvara::Instance->SetMailCountListener({this, [this](int count) {
                                                  bool isShown = count > 0 && !Version::IsApply;
                                                  if (btnEmail) btnEmail->setActive(isShown);
                                              }});
}

void PanelMain::enable() {
    Panel::enable();
    if (for_test)
        for (int item : {ItemIdEnum::JinBi, ItemIdEnum::ZuanShi})
            DataManager::Instance->AddGameItem(item, 100000);
    DebugUtil::Info(fmt::format("Screen.height {}", Screen::size().y));
    DebugUtil::Info(fmt::format("Screen.width {}", Screen::size().x));
    ShowTexts();
    // OnClickStart() sets hadPassMain, so a menu that opens after a start no longer keeps the
    // player waiting.
    if (Version::hadPassMain) waitTime = 0;
    start(open());
    // Until the first click on start has set isPassStartCG, the chosen level goes back to index 0,
    // the first level.
    if (DataManager::Instance->isPassStartCG) DataManager::Instance->selectChapterI = 0;
    GameManager::Instance->ReloadSelectGround();
}

void PanelMain::firstFrame() {
    if (UIManager::GetUIObject(EnumUIType::PanelLoading)) UIManager::CloseUI(EnumUIType::PanelLoading);
    DataManager::Instance->OpenScreenAdvertisement(1);
}

void PanelMain::ShowTexts() {
    mainmenu_ID->text = format(DataManager::Instance->GetText("Player_id"), LPomvara::Instance->UID());
}

// ---------------------------------------------------------------- when it opens

Routine PanelMain::open() {
    auto showButtons = [this](bool isShown) {
        for (auto& button : allButton)
            button->setActive(isShown);
    };
    showButtons(false);
    // Two waits of waitTime make up the pause: 0.2 gives 0.4 seconds, and 0 asks for no time at
    // all.
    co_await gameSeconds(waitTime);
    co_await gameSeconds(waitTime);

    DataManager& data = *DataManager::Instance;
    if (LPomvara::Instance->IsHaveInternet()) {
        LPomvara::Instance->GetAdPage();
        AddDiamond();
    } else if (!data.isShowOnLine) {
        // The flag makes the offline tip appear once; a later opening without internet skips it
        // while the flag is set.
        data.isShowOnLine = true;
        panelOnlines->Show(data.GetText("Intnet_link_tips"), false);
    }
    showButtons(true);
    // The creature pack was taken, but the game ended before the player chose a pet for it.
    if (data.isHaveBuyPetUp) PanelSuiPian::GiveFor(0);
}

void PanelMain::AddDiamond() {
    DataManager& data = *DataManager::Instance;
    // Both the test and the stamp below use VipGetDiamondTime, so a second opening on the same day
    // ends here without a gift.
    if (!Clock::isNewDay(data.VipGetDiamondTime)) return;
    constexpr int dailyDiamonds = 60;
    Payment::AddItem(ItemIdEnum::ZuanShi, dailyDiamonds);
    data.VipGetDiamondTime = Clock::now();
    panelOnlines->Show(format(data.GetText("Dear_Vip"), dailyDiamonds), true);
}

// ---------------------------------------------------------------- its buttons

void PanelMain::OnClickStart() {
    logPress("开始界面", "开始游戏");
    DataManager& data = *DataManager::Instance;
    // Only the first start has something to save; later ones go straight on.
    if (!data.isPassStartCG) {
        data.isPassStartCG = true;
        data.SetSaveData();
    }
    Version::hadPassMain = true;
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}

void PanelMain::OnClickExit() {
    KVOSDK::ExitGame();
}

void PanelMain::OnBack() {
    SoundManager::self->playPress(SoundManager::self->exit_);
    // Back first folds an open button group, and leaves the game only when the group is already
    // hidden.
    if (btnShowButton->active())
        OnClickShowButton();
    else
        OnClickExit();
}

void PanelMain::OnClickShowButton() {
    btnShowButton->setActive(!btnShowButton->active());
}

void PanelMain::OnClickActivity() {
    if (LPomvara::Instance->ShowActivityPage(0)) return;
    // Reached only when no activity page was shown; the text tells a missing connection from a
    // lack of activities.
    ShowNotice(LPomvara::Instance->IsHaveInternet() ? "ACTIVITY_NONE" : "ACTIVITY_OFFLINE");
}

void PanelMain::ShowNotice(const char* textKey) {
    activityText->text = DataManager::Instance->GetText(textKey);
    activityRect->setActive(true);
}

void PanelMain::OnClickConvert() {
    panelCode->object().setActive(true);
}

void PanelMain::OnClickLogin() {
    logPress("开始界面", "登录按钮");
    Canvas3DManager::Instance->ChangeCamera(1);
    Close();
    UIManager::OpenUI(EnumUIType::PanelSevenLogin);
}

void PanelMain::OnClickEmail() {
    LPomvara::Instance->ShowMailDialog("normal");
}

void PanelMain::loginAtStore(Ref<Object> button) {
    // The listener has to be in place before Login() below, or an answer that comes at once would
    // be missed. A failed login changes nothing, so the button stays for another try. The button
    // is tested because it may be unset or gone by the time of the answer.
    LPomvara::Instance->OnChannelLoginListener.add({this, [button](bool ok) {
                                                        if (!ok) return;
                                                        DataManager::Instance->loginChannelSuccess = true;
                                                        if (button) button->setActive(false);
                                                    }});
    LSDKManager::Instance->sdkInstance.Login();
}
