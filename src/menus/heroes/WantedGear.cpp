/*
 * Searches the gear from the end of each list for a missing piece, and turns the find into an item
 * id or a call to its menu. The index means nothing without isHoly, which tells the list it counts
 * in.
 */
#include "menus/heroes/WantedGear.h"

#include "data/DataManager.h"
#include "framework/PanelCall.h"
#include "menus/heroes/SelectManager.h"

static const PanelCall chooseWeapon(EnumUIType::PanelWeapon, "PanelWeapon.OnClickChangeWeapon({})");
static const PanelCall chooseHoly(EnumUIType::PanelHoly, "PanelHoly.OnClickHoly({})");

WantedGear WantedGear::of(int worstWeapon) {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    // With five weapons and a worstWeapon of 2, this looks at 4, 3 and 2, and passes over 1 and 0.
    for (int weapon = int(hero.saveWeapons.size()) - 1; weapon >= worstWeapon; --weapon)
        if (!hero.saveWeapons[size_t(weapon)].isHave) return {false, weapon};
    for (int holy = int(data._saveHallows.size()) - 1; holy >= 0; --holy)
        if (!data._saveHallows[size_t(holy)].isHave) return {true, holy};
    return {false, hero.weaponI};
}

int WantedGear::itemId() const {
    const DataManager& data = *DataManager::Instance;
    return isHoly ? DataManager::GetHolyItemId(index) : data.GetWeaponItemId(data.curPlayerI, index);
}

void WantedGear::show() const {
    if (isHoly) SelectManager::self->Close();
    (isHoly ? chooseHoly : chooseWeapon).open(index);
}
