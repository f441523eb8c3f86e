#pragma once
#include "config/RewardRows.h"

// Something that the shop sells or hands out, from content/ConfigData/Shop_Goods.xml.
struct ShopGood {
    int item = 0;      // its tile
    itemGet goods;     // what the player gets
    int currency = 0;  // what he pays with, an item id
    int price = 0;     // 0: it is free
    FIELDS(item, goods, currency, price)

    static const ShopGood* of(int item);  // or none
};
