#include "menus/front/TeamPlace.h"

#include "data/DataManager.h"

COMPONENT(TeamPlace, Component)

void TeamPlace::Show(const Sprite* picture, int roleLevel, int roleStars) {
    portrait->object().setActive(true);
    portrait->sprite = picture;
    level->text = DataManager::Instance->GetText("LEVEL") + std::to_string(roleLevel);
    empty->setActive(false);
    stars->Show(roleStars);
}

void TeamPlace::ShowEmpty() {
    portrait->object().setActive(false);
    level->text.clear();
    empty->setActive(true);
    stars->Show(0);
}
