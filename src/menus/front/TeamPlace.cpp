#include "menus/front/TeamPlace.h"

#include "data/DataManager.h"

COMPONENT(TeamPlace, Component)

void TeamPlace::Show(const Sprite* picture, int roleLevel, int stars) {
    portrait->object().setActive(true);
    portrait->sprite = picture;
    level->text = DataManager::Instance->GetText("LEVEL") + std::to_string(roleLevel);
    empty->setActive(false);
    showStars(stars);
}

void TeamPlace::ShowEmpty() {
    portrait->object().setActive(false);
    level->text.clear();
    empty->setActive(true);
    showStars(0);
}

void TeamPlace::showStars(int stars) {
    for (int i = 0; i < int(star.size()); ++i)
        star[size_t(i)]->setActive(i < stars);
}
