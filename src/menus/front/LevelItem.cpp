/*
 * Fills a list entry for one level from the progress in the chosen mode, and opens the preparation
 * screen when pressed. Init keeps the level index, which the goal text and OnClick then use.
 */
#include "menus/front/LevelItem.h"

#include "data/StageProgress.h"
#include "framework/UIManager.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"

COMPONENT(LevelItem, Component)

void LevelItem::Init(int Level) {
    nowLevel = Level;
    StageProgress progress = StageProgress::selected();
    txt_level->text = StageProgress::levelName(Level);
    // The picture is looked up by the level's name, so level 4-1 needs a sprite "Sights/4-1".
    img_Sight->sprite = Sprite::find("Sights/" + StageProgress::levelName(Level));
    txt_Goal->text = ChapterMainGoals();
    obj_Pass->setActive(progress.isPassed(Level));
    obj_Lock->setActive(!progress.isOpen(Level));
    obj_Next->setActive(progress.isNext(Level));
    obj_Stars->Show(progress.starsOf(Level));
}

std::string LevelItem::ChapterMainGoals() const {
    const auto& levels = LevelManger::Instance->levelInfors;
    // A level beyond the loaded list, or one without goals, gets an empty line.
    if (nowLevel >= int(levels.size()) || levels[size_t(nowLevel)].levelGoals.empty()) return "";
    return goalText(levels[size_t(nowLevel)].levelGoals[0], GoalPlace::Banner);
}

void LevelItem::OnClick() {
    if (obj_Lock->active()) return;
    // The preparation screen reads the chosen level from here, so it is set before opening.
    DataManager::Instance->selectChapterI = nowLevel;
    UIManager::OpenUI(EnumUIType::PanelLevelPrepare);
}
