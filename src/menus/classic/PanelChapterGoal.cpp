/*
 * Sets up the selection for one chapter, then shows its levels, goals, drops and the hero's power
 * beside the power needed. Enabling sets the mode, a level and the team; the choice lives in
 * DataManager, where drawing and starting both read it. A press on a tile changes the choice and
 * redraws everything. The start has two gates, an open level and a strong enough hero, and the
 * player may pass the second from the warning.
 */
#include "menus/classic/PanelChapterGoal.h"

#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/StageProgress.h"
#include "engine/content/Checker.h"
#include "engine/ui/Format.h"
#include "framework/SoundManager.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"
#include "menus/front/LevelPreview.h"
#include "menus/front/LevelStart.h"
#include "menus/front/PanelSweep.h"

COMPONENT(PanelChapterGoal, Panel)

static Checker::AtLeast goalPictures(StageProgress::chapters, &PanelChapterGoal::spChapter, "spChapter");

constexpr int levelsOfChapter = StageProgress::levelsPerChapter;

void PanelChapterGoal::enable() {
    Panel::enable();
    DataManager::Instance->selectChapterMode = NormalMode;
    chooseFirstLevel();
    leadTeam();
    // The team draws itself next, and then this screen.
}

void PanelChapterGoal::firstFrame() {
    middleDown->setActive(DataManager::Instance->isCanChapterBuy);
    // A negative savePassChapterI means that no level was won yet, as levels count from 0.
    if (DataManager::Instance->savePassChapterI < 0) DataManager::Instance->ShowFinger(tipInfoNext);
}

// The next one to play; in a chapter that is done the one that was just won, or the first.
void PanelChapterGoal::chooseFirstLevel() {
    DataManager& data = *DataManager::Instance;
    int level = 0;
    if (StageProgress(NormalMode).isNextChapter(data.selectPlanetI))
        level = data.savePassChapterI + 1;
    else if (data.hadPassChapter)
        level = std::max(data.selectChapterI, 0);
    // Only the place within the chapter comes from `level`; the chapter itself is selectPlanetI.
    // If level 12 was chosen last and planet 1 is entered, this gives 1 * 5 + 12 % 5 = 7. A
    // negative level would land in the chapter before, hence the max above.
    data.selectChapterI = data.selectPlanetI * levelsOfChapter + level % levelsOfChapter;
}

// The current hero goes first.
void PanelChapterGoal::leadTeam() {
    DataManager& data = *DataManager::Instance;
    auto& [leader, partner] = data.curPlayerArray;
    // Must come before the leader is overwritten. If the current hero was the partner, the two
    // swap, so nobody stands twice: leader 0 and partner 2 with current hero 2 become 2 and 0. A
    // hero from outside the team replaces the leader alone.
    if (partner == data.curPlayerI) partner = leader;
    leader = data.curPlayerI;
}

void PanelChapterGoal::UpdateDisplay() {
    const DataManager& data = *DataManager::Instance;
    StageProgress progress(NormalMode);
    int planet = data.selectPlanetI;
    ground->Show(planet);
    txt_ChapterName->text = data.GetText(data.ChapterName.at(size_t(planet)));
    box->Show(planet);
    for (size_t i = 0; i < chapter.size(); ++i) {
        // Levels are numbered through all chapters: tile 3 of planet 2 is level 13, and the player
        // reads 14.
        int level = planet * levelsOfChapter + int(i);
        chapter[i]->img_bg->sprite = spChapter.at(size_t(planet));
        chapter[i]->txt_Level->text = format(data.GetText("LEVEL_NUMBER"), level + 1);
        chapter[i]->Show(level, progress.isOpen(level), data.selectChapterI == level);
        // A level that was never won has no stars to show.
        chapter[i]->obj_AllStar->object().setActive(progress.isPassed(level));
    }

    // Cleared first, so the line stays empty when there is no selected level.
    textGoal->text.clear();
    if (const LevelInfor* level = LevelManger::Instance->selectedLevel())
        textGoal->text = goalText(level->levelGoals, GoalPlace::Banner);
    showStarGoals(textTarget);
    showDrops(items);
    // Read after showDrops has dealt with the items; an active second one selects the wording for
    // possible drops.
    bool hasMore = items.at(1)->object().active();
    textItemTitle->text = data.GetText(hasMore ? "DROPS_MAYBE" : "DROPS_SURE");

    objRedWarning->setActive(isHeroBelowLimit());
    curPowerNum->text =
        format(data.GetText("POWER_NOW_IS"), DataManager::fighterPower.at(size_t(data.curPlayerI)));
    recommendPowerNum->text = format(data.GetText("POWER_NEEDED_IS"), neededPower());
    offer->UpdatePropel();
}

void PanelChapterGoal::OnClickSetChapter(int level) {
    DataManager& data = *DataManager::Instance;
    int index = data.selectPlanetI * levelsOfChapter + level;
    // A press on the level already chosen, or on one that isn't open, changes nothing.
    if (index == data.selectChapterI || !StageProgress(NormalMode).isOpen(index)) return;
    data.selectChapterI = index;
    UpdateDisplay();
}

void PanelChapterGoal::OnClickSweep() {
    if (!PanelSweep::Open()) gObjTips->setActive(true);
}

// ---------------------------------------------------------------- start

void PanelChapterGoal::OnClickStart() {
    const DataManager& data = *DataManager::Instance;
    SoundManager::self->playPress(SoundManager::self->N_Start);
    // Asked here again, since chooseFirstLevel picks a level without checking that it is open.
    if (!StageProgress(NormalMode).isOpen(data.selectChapterI))
        data.showToast("Please_pass1");
    else if (isHeroTooWeak())
        warn();
    else
        StartGame();
}

void PanelChapterGoal::warn() {
    levelMaxTf->setActive(true);
    btnlevelMax->setActive(DataManager::Instance->isStoreFree);
}

void PanelChapterGoal::OnClickToStartGame() {
    levelMaxTf->setActive(false);
    StartGame();
}

void PanelChapterGoal::OnClickLevelMax() {
    levelMaxTf->setActive(false);
    offer->OnClickLevelMax();
}

void PanelChapterGoal::StartGame() {
    LevelStart{.mode = NormalMode,
               .level = DataManager::Instance->selectChapterI,
               .menus = {EnumUIType::PanelChapterGoal_New, EnumUIType::PanelSelectChapter_New}}
        .begin();
}

void PanelChapterGoal::OnClickBack() {
    SoundManager::self->playPress(SoundManager::self->exit);
    Close();
    // Set before the chapter menu opens: PanelSelectChapter takes its front planet from
    // curSelectPlane as it is enabled.
    DataManager::Instance->curSelectPlane = DataManager::Instance->selectPlanetI;
    UIManager::OpenUI(EnumUIType::PanelSelectChapter_New);
}
