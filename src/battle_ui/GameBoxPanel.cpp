/*
 * Holds the game paused from enable to disable, and shows either the offer or the question whether
 * to leave. A watched video adds one drawn item, saves, and starts a routine that closes the panel
 * once PanelGetNew is gone; closing is what lets the fight go on.
 */
#include "battle_ui/GameBoxPanel.h"

#include <numeric>

#include "data/DataManager.h"
#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "framework/SoundManager.h"
#include "framework/TimeScale.h"

COMPONENT(GameBoxPanel, Panel)

void GameBoxPanel::enable() {
    Panel::enable();
    TimeScale::SetPause(true);
    VideoOffer{VideoWatchPos::GameBoxPanel}.Count(*btnVideo);
    showPage(false);
}

void GameBoxPanel::disable() {
    TimeScale::SetPause(false);
    Panel::disable();
}

void GameBoxPanel::showPage(bool isLeaving) {
    obj_BoxPanel->setActive(!isLeaving);
    obj_MakeSureExit->setActive(isLeaving);
}

void GameBoxPanel::OnBack() {
    SoundManager::self->playPress(SoundManager::self->exit);
    OnClickExit();
}

void GameBoxPanel::OnclickVideo() {
    DataManager::Instance->OnVideoGiftPackgeClick(VideoWatchPos::GameBoxPanel,
                                                  Action<VideoWatchPos>(this, [this](VideoWatchPos place) {
                                                      if (place != VideoWatchPos::GameBoxPanel) return;
                                                      GetReward();
                                                      // After GetReward, so that the save holds the new
                                                      // item.
                                                      DataManager::Instance->SetSaveData();
                                                      start(goOnLater());
                                                  }));
}

// The fight waits until the player has seen what he got.
Routine GameBoxPanel::goOnLater() {
    // Only the offer is hidden: the panel stays open, and with it the pause.
    obj_BoxPanel->setActive(false);
    co_await until([] { return !UIManager::GetUIObject(EnumUIType::PanelGetNew); });
    Close();
}

// One thing, drawn by weight.
void GameBoxPanel::GetReward() {
    if (listDrop.empty()) return;
    float total = 0;
    for (const DropItem& drop : listDrop)
        total += drop.dropWeight;
    float drawn = Random::range(0.f, total);
    auto chosen = listDrop.begin();
    // With weights 1, 3 and 6 a draw of 3.5 passes the first, leaves 2.5 and stops at the second.
    // The last is taken without a test, so a draw equal to the total can't run past the end.
    for (; chosen != std::prev(listDrop.end()) && chosen->dropWeight <= drawn; ++chosen)
        drawn -= chosen->dropWeight;
    Payment::AddItem(chosen->dropId, chosen->dropNum);
    DataManager::Instance->AwardGetShow({{ItemIdEnum(chosen->dropId), chosen->dropNum}});
}
