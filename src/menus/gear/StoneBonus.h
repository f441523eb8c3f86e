#pragma once
#include <string>

#include "config/GearRows.h"
#include "data/EnergyStone.h"

// The bonuses of energy stones, in the order in which menus list them.
struct StoneBonus {
    const char* text;                     // its key
    float (EnergyStone::*value)() const;  // of a stone
    float EnergyStone_Data::*base;        // what a level gives every stone
    bool isRate;                          // a share, shown in percent

    static const std::array<StoneBonus, 5> all;
    std::string shown(float value) const;
    // What the next level adds to it; 0 at the last one.
    float gain(const EnergyStone& stone) const;
    // Never more than it is: rates are cut after the first decimal place.
    std::string shownGain(float gain) const;
};
