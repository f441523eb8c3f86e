#include "data/LItemManager.h"

#include <algorithm>
#include <limits>

#include "data/LGameEventDispatcher.h"
#include "engine/content/Rows.h"
#include "engine/core/Log.h"

using engine::Log;

LItemManager& LItemManager::Instance() {
    static LItemManager instance;
    return instance;
}

void LItemManager::LoadConfig() {
    items_.clear();
    byId_.clear();
    for (LItem& item : engine::readRows<LItem>("ConfigData/items")) {
        if (item.itemId < 0) {
            Log::warning("ConfigData/items: an item can't have the id {}", item.itemId);
            continue;
        }
        item.Init();
        if (LItem* twin = GetItem(item.itemId)) {
            Log::warning("存在相同的物品信息 : {}", item.itemId);
            *twin = std::move(item);
            continue;
        }
        if (size_t(item.itemId) >= byId_.size()) byId_.resize(size_t(item.itemId) + 1, -1);
        byId_[size_t(item.itemId)] = int(items_.size());
        items_.push_back(std::move(item));
    }
}

LItem* LItemManager::GetItem(int itemId) {
    if (itemId < 0 || size_t(itemId) >= byId_.size() || byId_[size_t(itemId)] < 0) return nullptr;
    return &items_[size_t(byId_[size_t(itemId)])];
}

std::vector<LItem*> LItemManager::getItemsByTag(const std::string& tag) {
    std::vector<LItem*> found;
    for (LItem& item : items_)
        if (item.tag == tag) found.push_back(&item);
    return found;
}

// The counts stop at the greatest number that an int holds.
static int sum(int a, int b) {
    return int(std::min(int64_t(a) + b, int64_t(std::numeric_limits<int>::max())));
}

bool LItemManager::DealChangeItem(int itemId, int nums, const LogData* logData) {
    LItem* item = GetItem(itemId);
    if (!item) {
        Log::error("没有找到 {} 的物品信息", itemId);
        return false;
    }
    int count = sum(item->Count, nums);
    if (nums < 0 && count < 0) return false;
    item->Count = count;
    item->Save();
    LGameEventDispatcher::dispatcherEvent(LItemCountChangeEvent(itemId, nums, logData));
    return true;
}

void LItemManager::UpgradeItem(int itemId, int upgradeLevel) {
    LItem* item = GetItem(itemId);
    if (!item) return;
    item->Level = sum(item->Level, upgradeLevel);
    item->Save();
    LGameEventDispatcher::dispatcherEvent(LItemUpgradeEvent(itemId));
}

std::string LItemManager::GetItemDataString() const {
    std::string text;
    for (const LItem& item : items_)
        if (item.Count > 0) text += fmt::format("{}_{}_{},", item.itemId, item.Count, item.Level);
    return text;
}
