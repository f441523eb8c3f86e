/*
 * Fills one team place with a hero's picture, name, level and stars, or as an empty one; both
 * methods set the same widgets, so either may follow the other.
 */
#include "menus/front/TeamPlace.h"

#include "data/DataManager.h"

COMPONENT(TeamPlace, Component)

void TeamPlace::Show(const Sprite* picture, const std::string& roleName, int roleLevel, int roleStars) {
    const DataManager& data = *DataManager::Instance;
    // ShowEmpty() may have hidden it.
    portrait->object().setActive(true);
    portrait->sprite = picture;
    name->text = data.GetText(roleName);
    level->text = data.GetText(levelText.key) + std::to_string(roleLevel);
    empty->setActive(false);
    dot->setActive(false);
    stars->Show(roleStars);
}

void TeamPlace::ShowEmpty(bool isAnyoneFree) {
    portrait->object().setActive(false);
    name->text.clear();
    level->text.clear();
    empty->setActive(true);
    dot->setActive(isAnyoneFree);
    stars->Show(0);
}
