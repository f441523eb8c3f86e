/*
 * Prepares a level above the open map, from which it takes the chapter's name and picture, and
 * starts a lesson for the player's first pet.
 */
#include "menus/front/PanelLevelPrepare.h"

#include "data/DataManager.h"
#include "framework/Tool.h"
#include "menus/front/PanelSelectMap.h"

COMPONENT(PanelLevelPrepare, LevelPreparation)

void PanelLevelPrepare::enable() {
    LevelPreparation::enable();
    const DataManager& data = *DataManager::Instance;
    constexpr float delay = 0.2f;  // seconds
    // The lesson needs both: isFirstPet still 0 and the first pet owned. It starts after a short
    // delay.
    if (data.isFirstPet == 0 && data._savePets[0].isHave)
        Tool::SetCoroutine(
            *this, [this] { DataManager::Instance->NewSetStartTeach(go_fight); }, delay);
}

void PanelLevelPrepare::ShowTexts() {
    LevelPreparation::ShowTexts();
    const DataManager& data = *DataManager::Instance;
    size_t chapter = size_t(data.selectPlanetI);
    // Without an open map the name and picture stay as they are. With one, both of its lists need
    // an entry for the selected chapter.
    if (auto map = UIManager::GetUI<PanelSelectMap>(EnumUIType::PanelSelectMap)) {
        txt_ChapterName->text = data.GetText(map->txt_ChapterName.at(chapter));
        img_Chapter->sprite = map->img_Chapters.at(chapter);
    }
}

std::vector<EnumUIType> PanelLevelPrepare::menus() const {
    return {EnumUIType::PanelSelectMap, EnumUIType::PanelSelectLevel, EnumUIType::PanelLevelPrepare};
}
