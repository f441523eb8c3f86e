/*
 * Keeps an item's count and level in the save under "itemNum" and "itemLevel" followed by its id;
 * on reading, a count below 0 becomes 0 and a level below 1 becomes 1.
 */
#include "data/LItem.h"

#include "data/LPlayerUtils.h"

static constexpr const char *KEY_COUNT = "itemNum", *KEY_LEVEL = "itemLevel";

void LItem::Init() {
    Count = std::max(0, LPlayerUtils::GetInt(KEY_COUNT + std::to_string(itemId), 0));
    Level = std::max(1, LPlayerUtils::GetInt(KEY_LEVEL + std::to_string(itemId), 1));
}

void LItem::Save() {
    LPlayerUtils::Save(KEY_COUNT + std::to_string(itemId), Count);
    LPlayerUtils::Save(KEY_LEVEL + std::to_string(itemId), Level);
}
