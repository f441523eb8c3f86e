#pragma once
#include "config/RewardRows.h"

// What a won level earns. All of it is the player's within the frame of the victory: he may end the program
// before the result screens have shown it.
struct Victory {
    bool isFirst = false;        // of the whole game
    std::vector<itemGet> goods;  // by their place in the level's table; a count of 0 where there are none

    // Grants and saves what the level that is being played earns. It is the last victory from now on.
    static void settle();
    static const Victory& last();
};
