/*
 * Fills the list of one chapter's levels and decides whether an advert comes first. The chapter
 * and mode are read from DataManager on each Refresh(), while the chapter's picture and name are
 * borrowed from the map panel.
 */
#include "menus/front/PanelSelectLevel.h"

#include "data/PlayerScoreManager.h"
#include "data/StageProgress.h"
#include "engine/ui/Format.h"
#include "level/LevelInfor.h"
#include "menus/front/PanelSelectMap.h"

COMPONENT(PanelSelectLevel, Panel)

// The more a player is worth without adverts, the fewer he sees.
static bool isAdvertDue() {
    // Type 1 sees an advert when the count divides by 3, types 2 and 3 when it divides by 5: at 6
    // only type 1 does, at 10 only the other two. At 0 both remainders are 0, so all of these
    // types see one.
    int passed = DataManager::Instance->savePassChapterI;
    switch (int(PlayerScoreManager::instance->GetPlayerType())) {
        case 0:
            return true;
        case 1:
            return passed % 3 == 0;
        case 2:
        case 3:
            return passed % 5 == 0;
        default:
            return false;
    }
}

void PanelSelectLevel::enable() {
    Panel::enable();
    if (isAdvertDue()) DataManager::Instance->OpenScreenAdvertisement(3);
    Refresh();
}

void PanelSelectLevel::Refresh() {
    const DataManager& data = *DataManager::Instance;
    int chapter = data.selectPlanetI;
    // Without the map panel, picture and name keep what they showed before.
    if (auto map = UIManager::GetUI<PanelSelectMap>(EnumUIType::PanelSelectMap)) {
        img_Chapter->sprite = map->img_Chapters.at(size_t(chapter));
        txt_ChapterName->text = data.GetText(map->txt_ChapterName.at(size_t(chapter)));
    }
    ground->Show(chapter);
    txt_Chapter->text = format(data.GetText("Chapter"), chapter + 1);
    obj_Diff->setActive(data.selectChapterMode != NormalMode);
    stars->Show(chapter);
    // Items get indexes that run through all chapters: with five levels each, the fourth item of
    // chapter 2 gets 13.
    for (size_t i = 0; i < levelItems.size(); ++i)
        levelItems[i]->Init(chapter * StageProgress::levelsPerChapter + int(i));
}

void PanelSelectLevel::BoxTaken() {
    Refresh();
    if (auto map = UIManager::GetUI<PanelSelectMap>(EnumUIType::PanelSelectMap)) map->RefreshPanel();
}
