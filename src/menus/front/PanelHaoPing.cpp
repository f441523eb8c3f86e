/*
 * Asks for an opinion and counts how often it may still ask: each opening takes one from
 * HaoPingTime, and either answer sets it to 0. A dislike leads from the question to the input and
 * then to the thanks.
 */
#include "menus/front/PanelHaoPing.h"

#include "menus/Menus.h"
#include "sdk/KVOSDK.h"

COMPONENT(PanelHaoPing, Panel)

void PanelHaoPing::enable() {
    Panel::enable();
    logPress(LoggedPage::Heroes, "好评界面");
    DataManager::Instance->HaoPingTime = DataManager::Instance->HaoPingTime - 1;
}

// Who has answered is never asked again.
void PanelHaoPing::OnclickLike() {
    KVOSDK::jumpToGP();
    DataManager::Instance->HaoPingTime = 0;
    DataManager::Instance->showToast("RATING_YES_THANKS");
    Close();
}

void PanelHaoPing::OnclickUnLike() {
    DataManager::Instance->HaoPingTime = 0;
    question->setActive(false);
    InputPanel->setActive(true);
}

void PanelHaoPing::OnclickSure() {
    InputPanel->setActive(false);
    UnLickPanel->setActive(true);
}
