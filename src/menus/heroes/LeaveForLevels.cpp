#include "menus/heroes/LeaveForLevels.h"

#include "combat/PlayerManager.h"
#include "data/StageProgress.h"
#include "framework/start/Version.h"
#include "level/LevelInfor.h"
#include "menus/front/PanelLoading.h"
#include "menus/heroes/SelectManager.h"

// After a victory the map stays where the player was, unless that was the last level of its chapter.
static void selectNextLevel() {
    constexpr int levelsOfChapter = StageProgress::levelsPerChapter, lastPage = 5;
    DataManager& data = *DataManager::Instance;
    if (data.hadPassChapter && data.selectChapterI % levelsOfChapter != levelsOfChapter - 1) return;
    data.selectChapterI = StageProgress(NormalMode).nextLevel();
    data.curSelectPlane = std::min(data.selectChapterI / levelsOfChapter, lastPage);
}

void enterLevels(Panel& hub, EnumUIType next) {
    if (next == EnumUIType::PanelSelectMap || next == EnumUIType::PanelSelectChapter_New) selectNextLevel();
    hub.Close();
    if (next != EnumUIType::PanelChapterGoal_New || !Version::Jump(1)) UIManager::OpenUI(next);
    SelectManager::self->Close();
}

Routine leaveForLevels(Panel& hub, EnumUIType next) {
    auto loading = UIManager::OpenUI<PanelLoading>(EnumUIType::PanelLoading);
    co_await hub.start(loading->StartLoadScene(PlayerManager::Instance ? "Clear" : "Data"));
    enterLevels(hub, next);  // no wait from here on: this routine ends with the hub
    if (auto panel = UIManager::GetUI<PanelLoading>(EnumUIType::PanelLoading)) panel->Leave();
}
