#pragma once
#include <optional>
#include <string>
#include <vector>

#include "config/RewardRows.h"

// One thing that a level may give.
struct LevelDrop {
    int itemId = 0;
    int least = 0, most = 0;  // counts; the greatest itself never comes, unless it is the least too
    float chance = 0;         // 0 to 1

    // How many there are this time.
    int roll() const;
};

// What a text of the level table lists. Screens have five places for it. An entry that isn't well formed
// leaves its own empty, and the others keep theirs.
std::vector<std::optional<LevelDrop>> readDrops(const std::string& produces);

// The row of the chosen level in the chosen mode, normal or hard; none when the table has none.
const StageProduce_Data* selectedProduce();
