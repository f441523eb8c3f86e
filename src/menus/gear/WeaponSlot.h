#pragma once
#include "engine/ui/Label.h"
#include "framework/Game.h"

class StoneItem;

// A slot for an energy stone in the weapon that is looked at.
class WeaponSlot : public Component {
public:
    int Id = 0;
    int unlockStar = 0;  // stars of the weapon that open it
    Ref<Object> obj_lock;
    Ref<StoneItem> curItem;  // the stone in it
    FIELDS(Id, unlockStar, obj_lock, curItem)

    void OnclickLock();
    CALLABLE(OnclickLock)

    void RefreshPage(int weaponId, int weaponStars);
};
