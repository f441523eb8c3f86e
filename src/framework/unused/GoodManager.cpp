/*
 * Keeps one shared object for each item id, so whoever looks an id up gets the same good and not a
 * copy.
 */
#include "framework/unused/GoodManager.h"

#include <map>

static std::map<int, std::shared_ptr<BaseGood>> dicGoods;

void GoodManager::AddGood(std::shared_ptr<BaseGood> good) {
    int id = good->itemId;
    // The id is read beforehand because the good is moved away here.
    dicGoods.try_emplace(id, std::move(good));
}

void GoodManager::RemoveGood(int id) {
    dicGoods.erase(id);
}

void GoodManager::UseGood(int id, int count) {
    if (auto good = Get(id)) good->UseGood(count);
}

std::shared_ptr<BaseGood> GoodManager::Get(int id) {
    auto found = dicGoods.find(id);
    return found == dicGoods.end() ? nullptr : found->second;
}
