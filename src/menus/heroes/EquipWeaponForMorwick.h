#pragma once
#include "menus/heroes/EquipWeapon.h"

// Morwick's first weapon also carries the light that plays around all of them: it stays, and only can't be
// seen while he holds another one.
class EquipWeaponForMorwick : public EquipWeapon {
protected:
    void choose(const std::vector<Ref<Object>>& weapons, size_t chosen) override;
};
