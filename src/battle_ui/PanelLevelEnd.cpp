#include "battle_ui/PanelLevelEnd.h"

#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"

COMPONENT(PanelLevelEnd, Panel)

void PanelLevelEnd::firstFrame() {
    SoundManager& sound = *SoundManager::self;
    sound.SetEffectAC(isWon ? sound.ef_win : sound.ef_fail);
    if (isWon) keepProgress();

    constexpr float stay = 3;  // seconds
    Tool::SetCoroutine(
        *this, [] { LevelManger::Instance->StartGoBackCapter(); }, stay, true);
}

void PanelLevelEnd::keepProgress() {
    DataManager& data = *DataManager::Instance;
    constexpr int last = DataManager::ChapterMaxNum - 1;
    auto raise = [&](int& passed) {
        if (passed + 1 == data.selectChapterI && passed < last) ++passed;
    };
    if (data.selectChapterMode == NormalMode) raise(data.savePassChapterI);
    if (data.selectChapterMode == HardMode) raise(data.savePassHardChapterI);
    data.hadPassChapter = true;
    data.SetSaveData();
    if (Player::Instance) Player::Instance->SetAnimation(PlayerStateType::Win);
}
