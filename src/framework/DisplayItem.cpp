/*
 * Shows one model at a time: the old one is destroyed first, then the kind picks a list of
 * templates and the index is turned into a place in it.
 */
#include "framework/DisplayItem.h"

#include "data/DataManager.h"

COMPONENT(DisplayItem, Component)

void DisplayItem::Init(int kind, int index) {
    HideAll();
    const DataManager& data = *DataManager::Instance;
    constexpr int ofOneHero = 3;  // skins, and weapons
    const std::vector<Template>* models = &role;
    switch (kind) {
        case Hero:
            // Skins of a hero lie side by side: hero 2 with skin 1 becomes 2 × 3 + 1 = 7.
            index = index * ofOneHero + data._savePlayers.at(index).curSkinI;
            break;
        case Pet:
            models = &pet;
            break;
        case Weapon:
            models = &weapon;
            index += data.curPlayerI * ofOneHero;
            break;
        case Holy:
            models = &holy;
            break;
        default:
            return;
    }
    // With an index outside the list, shown stays null, as HideAll left it.
    if (index >= 0 && index < int(models->size())) shown = (*models)[index].create(object());
}

void DisplayItem::HideAll() {
    if (shown) shown->destroy();
    shown = nullptr;
}
