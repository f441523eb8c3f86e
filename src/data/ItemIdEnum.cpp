/*
 * Tells by ranges of ids which goods belong to the player's records rather than to the item store.
 */
#include "data/ItemIdEnum.h"

bool isKeptInRecords(int itemId) {
    struct Range {
        int first, last;
    };
    // Both ends count: 27, the last weapon of its range, gives true, while 28, a pet fragment,
    // lies between two ranges and gives false. A new id needs a range here if it changes the
    // records.
    static constexpr Range ranges[] = {
        {ItemIdEnum::TiLi, ItemIdEnum::TiLi},
        {ItemIdEnum::HuangJinVIP, ItemIdEnum::HuangJinKeldran},
        {ItemIdEnum::HuoZhiHun0, ItemIdEnum::HeiAnMoJian},
        {ItemIdEnum::QuanJueSeLiBao, ItemIdEnum::ShouChongLiBao},
        {ItemIdEnum::Quorlith, ItemIdEnum::HongLianZhiHun1},
        {ItemIdEnum::Morwick, ItemIdEnum::BingRenQianXun},
        {ItemIdEnum::Cindral, ItemIdEnum::CindralGift},
        {ItemIdEnum::Vip, ItemIdEnum::Vip},
        {ItemIdEnum::Ruskel, ItemIdEnum::Rennox},
        {ItemIdEnum::Role01_0, ItemIdEnum::Role05_2},
        {ItemIdEnum::Pet01, ItemIdEnum::Pet10},
    };
    for (const Range& range : ranges)
        if (itemId >= range.first && itemId <= range.last) return true;
    return false;
}
