#pragma once
#include <string>

#include "config/HeroRows.h"

// What a skill deals or restores in all, as menus tell it.
struct SkillDamage {
    float ratio = 0;   // of the attacker's attack
    float damage = 0;  // added to that
};
SkillDamage AllDamdge(const SkillDamdge& row);

// The same as a line of text.
std::string damageLine(const SkillDamdge& row, bool heals = false);
