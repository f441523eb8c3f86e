/*
 * Picks the gold row that fits the player's progress and works out the gold dungeon's pay.
 */
#include "data/GoldWorth.h"

#include "data/DataManager.h"
#include "engine/content/Rows.h"

// Before the first victory as after it.
const GoldWorth& GoldWorth::now() {
    static const std::vector<GoldWorth> rows = engine::readRows<GoldWorth>("ConfigData/GoldWorth");
    static const GoldWorth none;
    const GoldWorth* reached = rows.empty() ? &none : &rows.front();
    // The last row that fits wins, so the rows must ascend by passed.
    for (const GoldWorth& row : rows)
        if (row.passed <= DataManager::Instance->savePassChapterI) reached = &row;
    return *reached;
}

// With 100 as the least, 400 to add and 1000 as full damage, 500 damage pays 300.
int GoldWorth::ofDungeon(float damage) const {
    return goldRewardMinNum + int(std::min(damage / goldDamageMax, 1.f) * float(goldRewardAddNum));
}
