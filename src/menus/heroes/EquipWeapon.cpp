/*
 * Switches on the model at the index of the hero's weapon in both lists and switches off the rest;
 * an index past a list's end leaves none on.
 */
#include "menus/heroes/EquipWeapon.h"

#include "data/DataManager.h"
#include "framework/screens/DisplayItem.h"

COMPONENT(EquipWeapon, Component)

void EquipWeapon::enable() {
    size_t chosen = size_t(DisplayItem::weaponOf(DataManager::Instance->curPlayerI));
    choose(gObjWeapon, chosen);
    choose(Weapon2, chosen);
}

void EquipWeapon::choose(const std::vector<Ref<Object>>& weapons, size_t chosen) {
    for (size_t i = 0; i < weapons.size(); ++i)
        weapons[i]->setActive(i == chosen);
}
