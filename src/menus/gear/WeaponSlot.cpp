/*
 * Shows one slot of a weapon, with its stone, its lock or nothing, looking the stone up by the
 * slot's Id.
 */
#include "menus/gear/WeaponSlot.h"

#include "data/DataManager.h"
#include "menus/gear/StoneItem.h"

COMPONENT(WeaponSlot, Component)

void WeaponSlot::RefreshPage(int weaponId, int weaponStars) {
    auto stones = DataManager::Instance->GetWeaponStone(weaponId);
    auto stone = stones.find(Id);
    curItem->object().setActive(stone != stones.end());
    // A stone that is already in hides the lock, however few stars the weapon has.
    obj_lock->setActive(stone == stones.end() && weaponStars < unlockStar);
    if (stone != stones.end()) curItem->Init({stone->second});
}

void WeaponSlot::OnclickLock() {
    constexpr std::array texts{"ONE_STAR_LOCK", "TWO_STAR_LOCK", "THREE_STAR_LOCK"};
    // Only 1 to 3 stars have a text: 2 picks the second, and a slot that needs 0 stays silent.
    if (unlockStar < 1 || unlockStar > int(texts.size())) return;
    const DataManager& data = *DataManager::Instance;
    data.showToast(texts[size_t(unlockStar - 1)]);
}
