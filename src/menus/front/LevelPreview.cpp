/*
 * Fills the drops and star goals of the chosen level into widgets that a screen hands over, and
 * compares its power with the team's. The choice is read from DataManager and LevelManger on each
 * call, so it has to be made before.
 */
#include "menus/front/LevelPreview.h"

#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "data/LevelDrops.h"
#include "data/StageProgress.h"
#include "level/GoalText.h"
#include "level/LevelManger.h"
#include "menus/heroes/StarRow.h"

void showDrops(const std::vector<Ref<Item>>& items) {
    const DataManager& data = *DataManager::Instance;
    const StageProduce_Data* row = selectedProduce();
    // Levels before savePassChapterI list produces; that level itself and later ones list
    // produces2.
    bool isOld = data.selectChapterI < data.savePassChapterI;
    std::vector<ItemList> drops;
    if (row) drops = isOld ? row->produces : row->produces2;
    for (size_t i = 0; i < items.size(); ++i) {
        // Places beyond the list, and entries that aren't whole, are hidden.
        bool isThere = i < drops.size() && drops[i].isWhole();
        items[i]->object().setActive(isThere);
        if (isThere) items[i]->SetInit(drops[i].id, -1);
    }
}

void showStarGoals(const std::vector<Ref<Label>>& lines) {
    const LevelInfor* stars = LevelManger::Instance->selectedStars();
    size_t goals = stars ? stars->levelGoals.size() : 0;
    for (size_t i = 0; i < lines.size(); ++i) {
        // The star sits in the same row as the line, so hiding the row hides both.
        Object& row = *lines[i]->object().parent();
        row.setActive(i < goals);
        if (i >= goals) continue;
        lines[i]->text = goalText(stars->levelGoals[i], GoalPlace::Preparation);
        int level = DataManager::Instance->selectChapterI;
        row.getBelow<StarRow>()->Show(StageProgress::selected().isGoalWon(level, i));
    }
}

int neededPower() {
    const LevelInfor* level = LevelManger::Instance->selectedLevel();
    // Without a level nothing is asked, and a team of any power from 0 up is enough.
    if (!level) return 0;
    return DataManager::Instance->selectChapterMode == HardMode ? level->RecommendHardPower
                                                                : level->RecommendPower;
}

bool isHeroTooWeak() {
    DataManager& data = *DataManager::Instance;
    data.GetPower();  // no menu may have asked for it since he changed
    // The first place must hold a hero: a negative index would make at() throw.
    int leader = data.curPlayerArray[0];
    return data.savePassChapterI >= 0 && DataManager::fighterPower.at(size_t(leader)) < neededPower() &&
           isHeroBelowLimit(leader);
}
