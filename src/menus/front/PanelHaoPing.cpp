#include "menus/front/PanelHaoPing.h"

#include "data/DataManager.h"
#include "framework/Logment.h"
#include "sdk/KVOSDK.h"

COMPONENT(PanelHaoPing, Panel)

void PanelHaoPing::enable() {
    Panel::enable();
    Logment::SetPageLog(false, "角色界面", "好评界面", UIManager::beforePanelName);
    DataManager::Instance->HaoPingTime = DataManager::Instance->HaoPingTime - 1;
}

void PanelHaoPing::OnclickLike() {
    KVOSDK::jumpToGP();
    Close();
}

void PanelHaoPing::OnclickUnLike() {
    question->setActive(false);
    InputPanel->setActive(true);
}

void PanelHaoPing::OnclickSure() {
    InputPanel->setActive(false);
    UnLickPanel->setActive(true);
}
