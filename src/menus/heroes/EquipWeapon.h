#pragma once
#include "framework/Game.h"

// Puts the current hero's weapon into the hands of his model, each time that it is switched on.
class EquipWeapon : public Component {
public:
    std::vector<Ref<Object>> gObjWeapon;  // by weapon
    std::vector<Ref<Object>> Weapon2;     // the same for a second place where he carries one
    FIELDS(gObjWeapon)
    OPTIONAL_FIELDS(Weapon2)

    void enable() override;

protected:
    virtual void choose(const std::vector<Ref<Object>>& weapons, size_t chosen);
};
