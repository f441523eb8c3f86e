/*
 * Shows what the chosen level asks and gives, and starts it. enable hides the warning and fills
 * the texts; RefreshPage redraws the powers for a new team. Onclick starts at once or shows the
 * warning, from which OnclickQixingStar starts all the same and OnClickStronger leads to the
 * upgrades. Both starts pass through StartGame, which leaves the checks to LevelStart.
 */
#include "menus/front/LevelPreparation.h"

#include "data/StageProgress.h"
#include "level/LevelInfor.h"
#include "menus/front/LevelPreview.h"
#include "menus/front/LevelStart.h"
#include "menus/front/PanelSweep.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/Menus.h"

COMPONENT(LevelPreparation, Panel)

void LevelPreparation::enable() {
    Panel::enable();
    OnclickCloseJudge();
    ShowTexts();
}

void LevelPreparation::ShowTexts() {
    const DataManager& data = *DataManager::Instance;
    // The level index runs through all chapters: with five to a chapter, index 7 in chapter index
    // 1 reads 2-3.
    txt_Chapter->text = fmt::format("{}{}-{}", data.GetText("GUANKA"), data.selectPlanetI + 1,
                                    data.selectChapterI % StageProgress::levelsPerChapter + 1);
    ground->Show(data.selectPlanetI);
    showDrops(items);
    showStarGoals(txt_Goals);
    obj_Stars->Show(StageProgress::selected().starsOf(data.selectChapterI));
    txt_NeedPower->text = std::to_string(neededPower());
}

// Of both heroes together.
static int teamPower() {
    const DataManager& data = *DataManager::Instance;
    int power = 0;
    // A negative entry is an empty place.
    for (int hero : data.curPlayerArray)
        if (hero >= 0) power += DataManager::fighterPower.at(size_t(hero));
    return power;
}

void LevelPreparation::RefreshPage() {
    int strongest = 0;
    for (int hero : DataManager::Instance->curPlayerArray)
        if (hero >= 0) strongest = std::max(strongest, DataManager::fighterPower.at(size_t(hero)));
    txt_NowPower->text = std::to_string(strongest);
    txt_TeamPower->text = std::to_string(teamPower());
    // The colour goes by the sum: heroes of 300 and 200 show 300 and 500, and are enough for a
    // level that needs 450.
    txt_TeamPower->color = teamPower() >= neededPower() ? enoughColor : weakColor;
}

void LevelPreparation::OnClickSweep() {
    if (!PanelSweep::Open()) gObjTips->setActive(true);
}

// ---------------------------------------------------------------- start

void LevelPreparation::Onclick() {
    // Before the first victory savePassChapterI is below 0, and a weak team starts without a
    // warning.
    if (teamPower() >= neededPower() || DataManager::Instance->savePassChapterI < 0) {
        StartGame(false);
        return;
    }
    obj_PowerJudge->setActive(true);
    logPress("关卡准备界面", "战力不足");
}

void LevelPreparation::OnclickQixingStar() {
    StartGame(true);
}

void LevelPreparation::OnClickStronger() {
    for (EnumUIType menu : menus())
        UIManager::CloseUI(menu);
    UIManager::OpenUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)->OnClickLevelUp();
}

void LevelPreparation::StartGame(bool isMeetDif) {
    const DataManager& data = *DataManager::Instance;
    LevelStart start{.mode = data.selectChapterMode,
                     .level = data.selectChapterI,
                     .isMeetDif = isMeetDif,
                     .menus = menus()};
    // begin has already told the player why it failed, and only real starts are logged.
    if (!start.begin()) return;
    const char* page = data.selectChapterMode == HardMode ? "困难关卡目标界面" : "普通关卡目标界面";
    logPress(page + std::to_string(data.selectChapterI), "开始游戏");
}
