/*
 * Starts the menus and keeps the count of the login rewards. wake publishes the instance and the
 * build flags; firstFrame then sets the sound and opens either the login rewards or the main menu.
 * That choice comes from showSevenLogin, which first reads the saved count and day through
 * getSevelLoginData, and this in turn begins a new week when the last one is complete.
 */
#include "framework/start/GameManager.h"

#include "engine/services/Preferences.h"
#include "framework/Canvas3DManager.h"
#include "framework/Clock.h"
#include "framework/DebugUtil.h"
#include "framework/ResourcePool.h"
#include "framework/SoundManager.h"
#include "framework/start/SaveNotice.h"
#include "framework/start/Version.h"
#include "framework/UIManager.h"
#include "menus/heroes/SelectManager.h"
#include "sdk/LPaymentSDK.h"

COMPONENT(GameManager, Component)

Ref<GameManager> GameManager::Instance;

void GameManager::wake() {
    DebugUtil::LaunchStep("EnterGameManager");
    Instance = this;
    gamestate = GameState::Logic;
    // Copied before firstFrame opens the first panel, because Version::HideButton and the top bar
    // go by these flags.
    Version::IsApply = VersionApply;
    Version::IsApply2 = Version2Apply;
    DebugUtil::LaunchStep("EndGameManager");
}

void GameManager::firstFrame() {
    DebugUtil::LaunchStep("StarGameManager");
    SoundManager& sound = *SoundManager::self;
    if (LPaymentSDK::IsOpenMusic())
        sound.SetAllSoundPlay();
    else
        sound.SetAllSoundStop();

    if (showSevenLogin()) {
        Canvas3DManager::Instance->ChangeCamera(1);
        UIManager::OpenUI(EnumUIType::PanelSevenLogin);
        UIManager::CloseUI(EnumUIType::PanelLoading);
        DebugUtil::LaunchStep("OpenPanelSevenLogin");
        if (SelectManager::self) SelectManager::self->Close();
    } else {
        UIManager::OpenUI(EnumUIType::PanelMain);
        DebugUtil::LaunchStep("OpenMain");
    }
    // Comes after the first menu has been opened, so that the notice is created later than the
    // menu it lies over.
    SaveNotice::ShowIfAny();
    sound.SetPlayBgAC(sound.bg_miracal);
}

// The background is created once and only switched back on afterwards. Without a template nothing
// is shown.
void GameManager::ReloadSelectGround() {
    if (selectGround)
        selectGround->setActive(true);
    else if (obj_Select)
        selectGround = obj_Select.create();
}

void GameManager::HideSelectGround() {
    if (selectGround) selectGround->setActive(false);
}

void GameManager::initPool() {
    ResourcePool::Instance().init();
}

// ---------------------------------------------------------------- the week of login rewards

bool GameManager::showSevenLogin() {
    getSevelLoginData();
    // With 0 taken a reward is due whatever day is saved. With 7 taken none is, which happens only
    // on the day of the seventh: on another day the count is already back at 0.
    return saveGetLoginRewardNum < loginDays &&
           (saveGetLoginRewardNum == 0 || saveGetLoginRewardDay != Clock::now().dayOfYear());
}

void GameManager::getSevelLoginData() {
    saveGetLoginRewardNum = std::clamp(Preferences::getInt("testA"), 0, loginDays);
    saveGetLoginRewardDay = Preferences::getInt("saveGetLoginRewardDay");
    beGetFirstSevenDay = Preferences::getText("beGetFirstSevenDay") == "1";

    // Only a difference counts, not which day is later, so day 1 after day 365 is another day.
    bool isAnotherDay = saveGetLoginRewardDay != Clock::now().dayOfYear();
    if (saveGetLoginRewardNum == loginDays && isAnotherDay) {
        saveGetLoginRewardNum = saveGetLoginRewardDay = 0;
        beGetFirstSevenDay = true;
        saveSevenLoginData();
    }
    // With 3 taken, the last one yesterday, this is 4; if the third was taken today it stays 3.
    // After the reset above it is 0 + 1 = 1.
    curRewardDayNum = saveGetLoginRewardNum + (isAnotherDay ? 1 : 0);
}

void GameManager::saveSevenLoginData() {
    Preferences::setInt("testA", saveGetLoginRewardNum);
    Preferences::setInt("saveGetLoginRewardDay", saveGetLoginRewardDay);
    Preferences::setText("beGetFirstSevenDay", beGetFirstSevenDay ? "1" : "0");
    Preferences::flush();
}
