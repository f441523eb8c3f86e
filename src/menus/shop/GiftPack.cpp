/*
 * Holds the table of packs and the path by which they are given. of() finds a row, whose functions
 * read and set the marks in the save that tell whether it is taken. grant() gives the goods and
 * ends in take(), which notes the pack, saves and sends BuyGiftEvent; where goods are still to be
 * chosen, take() is called alone.
 */
#include "menus/shop/GiftPack.h"

#include "data/DataManager.h"
#include "data/ItemIdEnum.h"
#include "data/LGameEventDispatcher.h"
#include "menus/shop/GrantGoods.h"

using Data = DataManager;
using Id = ItemIdEnum;

static bool ownsAllHeroes(const Data& data) {
    constexpr int ofThePack[] = {0, 2, 3, 4};
    // The pack counts as taken once heroes 0, 2, 3 and 4 are owned, however the player got them.
    return std::ranges::all_of(ofThePack, [&](int hero) { return data._savePlayers[size_t(hero)].isHave; });
}

static bool ownsMorwickAndGear(const Data& data) {
    constexpr size_t hero = 1, weapon = 1, holy = 4;
    return data._savePlayers[hero].isHave && data._savePlayers[hero].saveWeapons[weapon].isHave &&
           data._saveHallows[holy].isHave;
}

static Stored<bool, DeviceStore> isHaveBuyRoleGift{"isHaveBuyRoleGift"};  // the fragments of a chosen hero

// The lambdas capture nothing, so they turn into the plain function pointers of GiftPack and the
// table can be constexpr.
static constexpr GiftPack packs[] = {
    {Id::ShouChongLiBao, 1, 4, [](const Data& data) { return data.hasCharge; },
     [](Data& data) { data.hasCharge = true; }},
    {Id::BaiYinVIP, 2, 0, [](const Data& data) { return data.isVipby; },
     [](Data& data) { data.isVipby = true; }},
    {Id::ChongWuDaLiBao, 3, 3, [](const Data& data) { return data.isBuyAllPet(); },
     [](Data& data) { data.isAllPetBuy = true; }},
    {Id::HuangJinVIP, 4, 1, [](const Data& data) { return data.isVipzz; },
     [](Data& data) { data.isVipzz = true; }},
    {Id::QuanJueSeLiBao, 5, 2, ownsAllHeroes, [](Data& data) { data.isBuyQuanJueSeLiBao = true; }},
    {Id::OnePercentLiBao, 10, 5, [](const Data& data) { return data.isBuyOnePercent; },
     [](Data& data) { data.isBuyOnePercent = true; }},
    {Id::MorwickGift, 12, 6, ownsMorwickAndGear, nullptr},
    {Id::GorrelHeTiLiBao, 14, 9, [](const Data& data) { return bool(data.isHaveBuyHeTi); },
     [](Data& data) { data.isHaveBuyHeTi = true; }},
    {Id::HuiYuanLiBao, 15, 8, [](const Data& data) { return data.isVip; }, nullptr},
    {Id::GorrelSuiPianLiBao, 16, -1, [](const Data& data) { return isHaveBuyRoleGift && !data.isStoreFree; },
     [](Data&) { isHaveBuyRoleGift = true; }},
    {Id::ShouChongGift, 17, 11, [](const Data& data) { return bool(data.isHaveBuyFirstGift); },
     [](Data& data) { data.isHaveBuyFirstGift = true; }},
    {Id::RennoxLiBao, 18, 10, [](const Data& data) { return bool(data.isHaveBuyRennoxGift); },
     [](Data& data) { data.isHaveBuyRennoxGift = true; }},
};

const GiftPack* GiftPack::of(int item) {
    // The result points into the static table: it stays valid, and no caller owns it.
    auto found = std::ranges::find(packs, item, &GiftPack::item);
    return found == std::end(packs) ? nullptr : found;
}

bool GiftPack::isTaken() const {
    return isTakenIn(*DataManager::Instance);
}

std::vector<itemGet> GiftPack::goods() const {
    const auto& all = DataManager::Instance->giftDataConfig;
    auto row = all.find(gift);
    return row == all.end() ? std::vector<itemGet>() : row->second;
}

void GiftPack::take() const {
    // The note comes before the save, to be part of it, and before the event, so that listeners
    // who ask isTaken() get the new answer.
    if (note) note(*DataManager::Instance);
    DataManager::Instance->SetSaveData();
    LGameEventDispatcher::dispatcherEvent(BuyGiftEvent(item));
}

void GiftPack::grant() const {
    // The goods come first: some packs are judged by what the player owns, and that has to be
    // there when take() sends the event.
    grantGoods(goods());
    take();
}
