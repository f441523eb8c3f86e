/*
 * Keeps the planet in front of the ring, DataManager's curSelectPlane and the name plate in step.
 * Enabling restores the front from curSelectPlane, and ShowName writes it back and redraws the
 * plate and the ground. A press on another planet only asks the ring to turn; one on the front
 * planet enters its chapter, if that is open.
 */
#include "menus/classic/PanelSelectChapter.h"

#include "data/StageProgress.h"
#include "framework/SoundManager.h"
#include "framework/start/Version.h"
#include "level/LevelInfor.h"
#include "menus/Menus.h"

COMPONENT(PanelSelectChapter, Panel)

void PanelSelectChapter::enable() {
    Panel::enable();
    const DataManager& data = *DataManager::Instance;
    // The chapters done and the one after them: two done give 3, so planets 0 to 2 are open and
    // the locks show from index 3 on.
    unLockNum = StageProgress(NormalMode).chaptersDone() + 1;
    if (Version::IsApply) unLockNum = std::min(unLockNum, 3);
    for (size_t i = 0; i < goChapterLock.size(); ++i)
        goChapterLock[i]->setActive(int(i) >= unLockNum);
    object().descendant("btnDraw")->setActive(UIManager::HasUI(EnumUIType::PanelDraw));
    object().descendant("btnAchievement")->setActive(UIManager::HasUI(EnumUIType::PanelAchieve));
    // Other screens know chapters that have no planet.
    ring->front = std::min(data.curSelectPlane, int(ring->item.size()) - 1);
    // Comes last, as it reads both unLockNum and the ring's front.
    ShowName();
}

void PanelSelectChapter::ShowName() {
    DataManager::Instance->curSelectPlane = ring->front;
    goChapterName->setActive(true);
    imgChapterName->color = ring->front < unLockNum ? Color() : lockedColor;
    ground->Show(ring->front);
    ShowTexts();
}

void PanelSelectChapter::ShowTexts() {
    const DataManager& data = *DataManager::Instance;
    textChapterName->text = data.GetText(data.ChapterName.at(size_t(ring->front)));
}

void PanelSelectChapter::OnClickStar(int planet) {
    // Until a level was won, a press on any planet calls SetEndTeach, even one that only turns the
    // ring.
    if (DataManager::Instance->savePassChapterI < 0) DataManager::Instance->SetEndTeach();
    if (planet == ring->front)
        OnClickStart();
    else
        ring->TurnTo(planet);
}

void PanelSelectChapter::OnClickStart() {
    SoundManager::self->playPress(SoundManager::self->N_Start);
    if (ring->front >= unLockNum) {
        tips->setActive(true);
        return;
    }
    // Set before the next menu opens, since PanelChapterGoal works out its level from
    // selectPlanetI as it is enabled.
    DataManager::Instance->selectPlanetI = ring->front;
    Close();
    UIManager::OpenUI(EnumUIType::PanelChapterGoal_New);
}

// ---------------------------------------------------------------- to other menus

void PanelSelectChapter::OnClickBack() {
    playClick();
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}

void PanelSelectChapter::OnClickBossChallenge() {
    logPress("能源副本界面", "能源按钮");
    UIManager::OpenUI(EnumUIType::PanelBossChallenge);
    Close();
}

void PanelSelectChapter::OnClickParadiseLost() {
    UIManager::OpenUI(EnumUIType::PanelParadiseLost);
    Close();
}

void PanelSelectChapter::OnClickDraw() {
    UIManager::OpenUI(EnumUIType::PanelDraw);
}

void PanelSelectChapter::OnClickAchievement() {
    UIManager::OpenUI(EnumUIType::PanelAchieve);
}
