/*
 * Fills a hero's card from his saved record; an id without one makes at() throw.
 */
#include "battle_ui/RoleDetial.h"

#include "battle_ui/HeroTitle.h"
#include "data/DataManager.h"

COMPONENT(RoleDetial, Component)

void RoleDetial::Init(int id) {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(id));
    Icon->sprite = heroPortrait(id);
    txt_Level->text = data.GetText("LEVEL") + std::to_string(hero.level);
    txt_Name->text = heroName(id);
    // A stageI of 3 shows stars 0 to 2 and hides the rest.
    for (size_t i = 0; i < stars.size(); ++i)
        stars[i]->setActive(int(i) < hero.stageI);
}
