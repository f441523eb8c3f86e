/*
 * Holds the catalogue in a vector, with a map from id to position, and changes the player's counts
 * and levels in it. LoadConfig must run first, as until then no id is found. Each change goes to
 * the save at once, and DealChangeItem and UpgradeItem then raise an event.
 */
#include "data/LItemManager.h"

#include "data/LGameEventDispatcher.h"
#include "data/Numbers.h"
#include "engine/content/Rows.h"
#include "sdk/LFileUtil.h"
#include "sdk/LLog.h"

LItemManager& LItemManager::Instance() {
    static LItemManager instance;
    return instance;
}

// Both containers are emptied together, since places_ holds positions in items_. Pointers handed
// out by GetItem or getItemsByTag are invalid after this.
void LItemManager::LoadConfig() {
    items_.clear();
    places_.clear();
    for (LItem& item : engine::readRows<LItem>("ConfigData/" + LFileUtil::CheckReplaceFile("items"))) {
        item.Init();
        auto [place, isNew] = places_.try_emplace(item.itemId, items_.size());
        if (isNew) {
            items_.push_back(std::move(item));
        } else {
            LLog::w(fmt::format("存在相同的物品信息 : {}", item.itemId));
            // The later row replaces the earlier one in its place, so positions and order stay.
            items_[place->second] = std::move(item);
        }
    }
}

LItem* LItemManager::GetItem(int itemId) {
    auto found = places_.find(itemId);
    return found == places_.end() ? nullptr : &items_[found->second];
}

std::vector<LItem*> LItemManager::getItemsByTag(const std::string& tag) {
    std::vector<LItem*> found;
    for (LItem& item : items_)
        if (item.tag == tag) found.push_back(&item);
    return found;
}

bool LItemManager::DealChangeItem(int itemId, int nums, const LogData* logData) {
    LItem* item = GetItem(itemId);
    if (!item) {
        LLog::e(fmt::format("没有找到 {} 的物品信息", itemId));
        return false;
    }
    int count = sumWithinLimits(item->Count, nums);
    // With 3 held, a change of -5 gives -2 and is refused, while -3 leaves 0 and passes.
    if (nums < 0 && count < 0) return false;
    item->Count = count;
    item->Save();
    // Raised after the save, so handlers that ask for the item find the new count.
    LGameEventDispatcher::dispatcherEvent(LItemCountChangeEvent(itemId, nums, logData));
    return true;
}

void LItemManager::UpgradeItem(int itemId, int upgradeLevel) {
    LItem* item = GetItem(itemId);
    if (!item) return;
    item->Level = sumWithinLimits(item->Level, upgradeLevel);
    item->Save();
    LGameEventDispatcher::dispatcherEvent(LItemUpgradeEvent(itemId));
}

void LItemManager::SynchronizeItem(int itemId, int count, int level) {
    LItem* item = GetItem(itemId);
    if (!item) return;
    item->Count = count;
    item->Level = level;
    item->Save();
}

// An item with a count of 0 is left out, and its level with it.
std::string LItemManager::GetItemDataString() const {
    std::string text;
    for (const LItem& item : items_)
        if (item.Count > 0) text += fmt::format("{}_{}_{},", item.itemId, item.Count, item.Level);
    return text;
}
