/*
 * Adds all the goods before it saves once and shows them together.
 */
#include "menus/shop/GrantGoods.h"

#include "data/DataManager.h"

void grantGoods(const std::vector<itemGet>& goods) {
    DataManager& data = *DataManager::Instance;
    for (const itemGet& good : goods)
        data.AddGameItem(good.itemEnum, good.cnt);
    data.SetSaveData();
    data.AwardGetShow(goods);
}
