/*
 * Draws a level's stars, lock and marks from what the caller says and from the progress in the
 * chosen mode. A locked level shows no stars and is never marked as chosen.
 */
#include "menus/front/LevelTile.h"

#include "data/StageProgress.h"
#include "level/LevelManger.h"

COMPONENT(LevelTile, Component)

void LevelTile::Show(int level, bool isOpen, bool isChosen) {
    int stars = StageProgress::selected().starsOf(level);
    obj_AllStar->object().setActive(isOpen);
    obj_AllStar->Show(stars);
    obj_Lock->setActive(!isOpen);
    obj_Select->setActive(isChosen && isOpen);
    if (obj_Finish) obj_Finish->setActive(isOpen && stars > 0);
    const auto& levels = LevelManger::Instance->levelInfors;
    // Levels beyond the loaded list have no boss mark.
    if (obj_Boss)
        obj_Boss->setActive(level < int(levels.size()) &&
                            levels[size_t(level)].chapterType == ChapterType::BossChapter);
}
