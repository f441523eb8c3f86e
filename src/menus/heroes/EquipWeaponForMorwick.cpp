/*
 * Lets the base class choose, then switches the first weapon on again and hides just its meshes
 * unless it is the chosen one.
 */
#include "menus/heroes/EquipWeaponForMorwick.h"

#include "engine/draw/Mesh.h"

COMPONENT(EquipWeaponForMorwick, EquipWeapon)

void EquipWeaponForMorwick::choose(const std::vector<Ref<Object>>& weapons, size_t chosen) {
    EquipWeapon::choose(weapons, chosen);
    if (weapons.empty()) return;
    weapons[0]->setActive(true);
    for (auto& part : weapons[0]->all<Mesh>())
        part->setEnabled(chosen == 0);
}
