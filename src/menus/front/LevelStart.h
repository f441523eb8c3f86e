#pragma once
#include <vector>

#include "framework/EnumUIType.h"

// How a level begins from a menu. The first hero of the team plays it.
struct LevelStart {
    int mode = 0;                   // as DataManager::selectChapterMode
    int level = 0;                  // its index in that mode
    int stamina = 1;                // what it costs
    bool isMeetDif = false;         // in spite of the warning that the power is too low
    std::vector<EnumUIType> menus;  // closed once it begins, in this order

    // False when the player has no stamina, which opens a way to some, or when there is no such level yet.
    // Nothing is spent, closed or chosen then.
    bool begin() const;
};
