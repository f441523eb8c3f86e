#pragma once
#include "engine/core/Fields.h"

// What fights pay in gold besides their rewards, and more the further the player has come: a row for each
// normal level that may be the last he has won, in content/ConfigData/GoldWorth.xml.
struct GoldWorth {
    int passed = 0;  // index of that level
    int coin = 1;    // what a coin on the road is worth. In the gold dungeon, where they rain, it is 1
    // The gold dungeon pays goldRewardMinNum, and up to goldRewardAddNum more for goldDamageMax of damage.
    int goldRewardMinNum = 0, goldRewardAddNum = 0;
    float goldDamageMax = 1;
    FIELDS(passed, coin, goldRewardMinNum, goldRewardAddNum, goldDamageMax)

    static const GoldWorth& now();
    int ofDungeon(float damage) const;
    int mostOfDungeon() const { return goldRewardMinNum + goldRewardAddNum; }
};
