#pragma once

// What makes a hero stronger than the row of his level.

struct StarBonus {
    float factor = 1;                                   // on all stats
    float critRate = 0, critDamage = 0, dodgeRate = 0;  // added to the hero's own
};

// One number for each stat: a factor on it, or what is added.
struct StatBonus {
    float life = 0, atk = 0, critRate = 0, critDamage = 0, dodgeRate = 0;
};
