/*
 * Finds the shop's row for an item id; the table is read once and kept, so returned pointers stay
 * valid.
 */
#include "menus/shop/ShopGood.h"

#include "engine/content/Rows.h"

const ShopGood* ShopGood::of(int item) {
    static const std::vector<ShopGood> goods = engine::readRows<ShopGood>("ConfigData/Shop_Goods");
    auto found = std::ranges::find(goods, item, &ShopGood::item);
    return found == goods.end() ? nullptr : &*found;
}
