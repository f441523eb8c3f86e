/*
 * Opens the screen of a lost level: lesson and offers end, the derived class fills its display,
 * and time and log entries are kept before the two ways on begin to take taps.
 */
#include "battle_ui/LostLevel.h"

#include "battle_ui/GamePanel.h"
#include "data/DataManager.h"
#include "framework/LateTap.h"
#include "framework/Logment.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(LostLevel, Panel)

void LostLevel::enable() {
    Panel::enable();
    DataManager& data = *DataManager::Instance;
    data.SetEndTeach();  // a lesson gives back the control that it borrowed
    if (UIManager::panelGame) {
        UIManager::panelGame->EndOffer();
        UIManager::panelGame->showAlone(GamePanel::Scene::Result, true);
    }
    InitDisplay();
    LevelManger::Instance->EndTrials();

    data.passGameUseTime = float(Time::game()) - data.gameStartTm;
    SoundManager::self->SetEffectAC(SoundManager::self->ef_fail);
    Logment::SetDeathLog(false, data.coinsGetInGame);
    // The delay counts real time, so the buttons wake up even while game time stands still.
    Tool::SetCoroutine(*this, Action<>(this, [this] { isCanClick = true; }), lateTapTm, true);
}

void LostLevel::OnClickRepeat() {
    if (isCanClick) LevelManger::Instance->StartGoBackCapter();
}

void LostLevel::OnClickStrength() {
    if (!isCanClick) return;
    Logment::SetPageLog(false, "失败界面", "我要变强", UIManager::beforePanelName);
    // Shrinking hides the panel without deactivating it here, so its display and the flag for taps
    // stay as they are.
    object().setLocalScale(vec3(0));
    LevelManger::Instance->DeadPanelOpen();
}
