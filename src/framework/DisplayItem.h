#pragma once
#include "framework/Game.h"

// One model out of those that can be shown: by hero, pet, weapon and holy item.
class DisplayItem : public Component {
public:
    enum Kind { Hero = 1, Pet = 2, Weapon = 3, Holy = 4 };

    std::vector<Ref<Object>> role;    // one a hero; its children are the skins
    std::vector<Ref<Object>> pet;     // one a pet
    std::vector<Ref<Object>> weapon;  // hero × 3 + weapon
    std::vector<Ref<Object>> holy;
    FIELDS(role, pet, weapon, holy)

    // The current hero or pet.
    void Init(int kind);
    // The hero, pet or holy item of this index, or this weapon of the current hero. Nothing where its model
    // is missing.
    void Init(int kind, int index);
    void HideAll();

private:
    void show(const std::vector<Ref<Object>>& models, int index);
};
