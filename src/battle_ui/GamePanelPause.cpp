// Pause, and leaving the level.
#include "battle_ui/GamePanel.h"
#include "combat/Player.h"
#include "data/DataManager.h"
#include "framework/PanelCall.h"
#include "framework/SoundManager.h"
#include "framework/start/GameManager.h"
#include "framework/TimeScale.h"
#include "level/GameSceneManager.h"
#include "level/LevelManger.h"
#include "level/StoryDialogMgr.h"

void GamePanel::OnBack() {
    const bool isPaused = tfPause->active() || tfExit->active();
    if (isPaused)
        OnClickPauseContinue();
    else
        OnClickPause();
    // In the middle of a skill there is no pause, and nothing to hear.
    if (isPaused || tfPause->active()) SoundManager::self->playPress(SoundManager::self->exit);
}

void GamePanel::OnClickPause() {
    Ref<Player> hero =
        LevelManger::Instance->CurIsUsePet ? GameSceneManager::Instance->nowPlayer : Player::Instance;
    if (hero && hero->stateType == PlayerStateType::Skill) return;
    PauseGame();
}

void GamePanel::PauseGame() {
    // The seconds in which a dead hero can get up wait, too. What the story says first comes before.
    bool isRunning = GameManager::gamestate == GameState::GameRun || tfRevive->active();
    if (!isRunning || isQteTaps || tfPause->active() || tfExit->active() ||
        StoryDialogMgr::isDue(DialogPath::Path_ChapterStart))
        return;
    tfPause->setActive(true);
    AllPressUp();
    TimeScale::SetPause(true);
    constexpr int advert = 2;
    if (!UIManager::GetUIObject(EnumUIType::PanelTutorial))
        DataManager::Instance->OpenScreenAdvertisement(advert);
}

void GamePanel::OnClickPauseContinue() {
    if (!tfPause->active() && !tfExit->active()) return;
    tfPause->setActive(false);
    tfExit->setActive(false);
    TimeScale::SetPause(false);
}

void GamePanel::OnClickPauseExit() {
    tfPause->setActive(false);
    tfExit->setActive(true);
}

void GamePanel::OnClickExitGiveUp() {
    OnClickPauseContinue();
}

void GamePanel::OnClickExitSure() {
    if (std::exchange(isClickExit, true)) return;
    OnClickPauseContinue();
    LevelManger& level = *LevelManger::Instance;
    level.isGameOver = true;
    GameManager::gamestate = GameState::Failed;
    level.StartGoBackCapter();
}

void GamePanel::OnClickChangeMode() {
    UIManager::OpenUI(EnumUIType::PanelChangeMode);
}

// The introduction is over with the fifth enemy. The first gift leads on to the menus.
static const PanelCall newbieGift(EnumUIType::PanelGift, "PanelGift.InitNewbie({})");

void GamePanel::CheckEndCG() {
    constexpr int enemies = 5, welcome = 1;
    DataManager& data = *DataManager::Instance;
    LevelManger& level = *LevelManger::Instance;
    bool isIntroduction = data.selectChapterI < 0 && isInAttack && !data.isPassStartCG && !isClickExit;
    if (!isIntroduction || level.curLevelEnemyKillCnt < enemies) return;
    level.isGameOver = true;
    newbieGift.open(welcome);
    UIManager::CloseUI(EnumUIType::GamePanel);
}
