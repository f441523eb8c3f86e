/*
 * Draws one tile of the shop and carries out its purchase. A click tries three sorts in turn: gold
 * and diamonds are videos, an id with a ShopGood row is bought or handed out, and the rest are
 * gift packs. A completed purchase leads to End, which redraws the tile and the shop. Packs taken
 * elsewhere reach End through BuyGiftEvent, to which the tile listens while it is enabled.
 */
#include "menus/shop/ShopItem.h"

#include "data/DataManager.h"
#include "data/LGameEventDispatcher.h"
#include "data/Payment.h"
#include "engine/core/Random.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/GrantGoods.h"
#include "menus/shop/PanelGift.h"
#include "menus/shop/PanelShop.h"
#include "menus/shop/PanelTanChu.h"
#include "menus/shop/ShopGood.h"

COMPONENT(ShopItem, Component)

using Id = ItemIdEnum;

// ---------------------------------------------------------------- the day's pet fragment

// Drawn once a day; that of the last pet never is.
static int fragmentOfToday() {
    DataManager& data = *DataManager::Instance;
    // The draw is kept in DataManager, so each later call gives the same fragment until the flag
    // is cleared.
    if (!data.isHaveSuiji) {
        data.SuiPian = Random::range(Id::Pet01_SuiPian, Id::Pet10_SuiPian);
        data.isHaveSuiji = true;
    }
    return data.SuiPian;
}

// ---------------------------------------------------------------- what it shows

void ShopItem::enable() {
    // Has to come before the drawing: if that hides the tile, disable takes the listener away
    // again. The other way round, a hidden tile would go on listening.
    LGameEventDispatcher::addListener(BuyGiftEvent::EVENT_TAG, {this, &ShopItem::packTaken});
    UpdateDisplay();  // may hide the tile
}

void ShopItem::disable() {
    LGameEventDispatcher::removeListener(BuyGiftEvent::EVENT_TAG, {this, &ShopItem::packTaken});
}

void ShopItem::packTaken(const LGameEvent& event) {
    // The event reaches the tiles of other packs too, so the id is compared.
    if (static_cast<const BuyGiftEvent&>(event).itemId == itemId) End();
}

void ShopItem::UpdateDisplay() {
    DataManager& data = *DataManager::Instance;
    const ShopGood* good = ShopGood::of(itemId);
    const GiftPack* pack = GiftPack::of(itemId);
    bool isDaily = itemId == Id::SuiJiSuiPian;
    shownItem = isDaily ? fragmentOfToday() : itemId;

    // Three measures, by sort: the day's flag, no video to be had, or a pack that is taken. A good
    // without a pack is never gone.
    bool isGone = isDaily     ? bool(data.isHaveBuy)
                  : isVideo() ? !data.HasAd(video().place)
                              : pack && pack->isTaken();
    obj_buy->setActive(!isGone);
    obj_haveBuy->setActive(isGone);
    // Membership and what comes back tomorrow say that they are taken. All else that can't be had goes.
    bool stays = isDaily || isVideo() || itemId == Id::HuiYuanLiBao;
    bool isPriced = good && good->price > 0;
    // The first match decides. A good with price 0 shows only while isStoreFree is set, whereas a
    // priced one passes on to the last two cases.
    bool isOffered = isVideo()                       ? data.HasAd(VideoWatchPos::PanelShop)
                     : good && !isPriced             ? data.isStoreFree
                     : itemId == Id::OnePercentLiBao ? data.isShopShowOnePercent
                                                     : true;
    // A taken pack disappears, while a taken HuiYuanLiBao stays and shows obj_haveBuy. What isn't
    // offered is hidden either way.
    object().setActive(isOffered && (!isGone || stays));

    img_bg->sprite = ImageManager::spItem(shownItem);
    txt_name->text = data.GetText(Payment::GetItem(shownItem).name);
    txt_des->text = isDaily ? format(data.GetText("Daily_purchase"), data.isHaveBuy ? 0 : 1, 1)
                    : good  ? fmt::format("×{}", good->goods.cnt)
                            : "";
    imgPrice->object().setActive(isPriced);
    if (isPriced) imgPrice->sprite = ImageManager::spItem(good->currency);
    textPrice->text = isPriced    ? std::to_string(good->price)
                      : isVideo() ? data.GetText("FREE") + video().leftText()
                                  : data.GetText("FREE");
}

void ShopItem::End() {
    UpdateDisplay();
    if (auto shop = UIManager::GetUI<PanelShop>(EnumUIType::PanelShop)) shop->UpdateDisplay();
}

// ---------------------------------------------------------------- what it does

void ShopItem::OnClickToBuy() {
    if (isVideo()) return watchVideo();
    // Must precede the lookup, because the day's fragment has a row like other goods and could be
    // bought twice.
    if (itemId == Id::SuiJiSuiPian && DataManager::Instance->isHaveBuy) return;
    if (const ShopGood* good = ShopGood::of(itemId)) return buy(*good);

    const GiftPack* pack = GiftPack::of(itemId);
    if (!pack || pack->isTaken()) return;
    // These packs are granted on the spot. The others open their page, which gets End as its
    // callback.
    switch (itemId) {
        case Id::HuiYuanLiBao:
        case Id::GorrelHeTiLiBao:
        case Id::ShouChongGift:
            pack->grant();
            return End();
        default:
            return openPage();
    }
}

void ShopItem::OnClickBuy() {
    if (GiftPack::of(itemId))
        openPage();
    else
        OnClickToBuy();
}

int ShopItem::GetGiftType(int item) {
    constexpr int heroGift = 14;
    const GiftPack* pack = GiftPack::of(item);
    return pack ? pack->page : heroGift;
}

void ShopItem::openPage() {
    if (auto gifts = UIManager::OpenUI<PanelGift>(EnumUIType::PanelGift))
        gifts->InitWith(GetGiftType(itemId), {this, &ShopItem::End});
}

bool ShopItem::isVideo() const {
    return itemId == Id::ZuanShi || itemId == Id::JinBi;
}

VideoOffer ShopItem::video() const {
    // Any id but gold counts as diamonds here, so the answer means something only if isVideo
    // holds.
    return {itemId == Id::JinBi ? VideoWatchPos::LackOfCoinVideo : VideoWatchPos::LackOfDiamondVideo};
}

void ShopItem::watchVideo() {
    DataManager& data = *DataManager::Instance;
    bool isGold = itemId == Id::JinBi;
    int watched = isGold ? data.curCoinVideoShowCnt : data.curDiamondVideoShowCnt;
    if (watched >= (isGold ? data.coinVideoCntConfig : data.diamondVideoCntConfig))
        data.showToast("VIDEO_OVER");
    else
        data.OnVideoGiftPackgeClick(video().place, {this, [this](VideoWatchPos place) {
                                                        // The award comes before the redraw, so that the
                                                        // tile shows the state after it.
                                                        DataManager::Instance->WatchVideoGetAward(place);
                                                        End();
                                                    }});
}

// Who is short is offered help, and the purchase goes on.
void ShopItem::buy(const ShopGood& good) {
    // A free good has no currency to compare. At a price of 300 with 120 owned, 180 are missing.
    int missing = good.price > 0 ? good.price - Payment::GetItem(good.currency).Count : 0;
    if (missing <= 0) return pay(good);
    // The callback keeps a reference to the row, which stays valid because ShopGood::of hands out
    // rows of a static table. A currency other than gold is treated as diamonds.
    if (auto offer = UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu))
        offer->InitBuy(good.currency == Id::JinBi ? PanelTanChu::Gold : PanelTanChu::Diamonds, missing,
                       {this, [this, &good] { pay(good); }});
}

void ShopItem::pay(const ShopGood& good) {
    // A copy, so that putting in the day's fragment doesn't change the shared row.
    itemGet goods = good.goods;
    // Midnight may have passed since the tile was drawn: he gets what he sees.
    if (itemId == Id::SuiJiSuiPian) goods.itemEnum = Id(shownItem);
    // If payment is refused, nothing is granted and the day's purchase stays open.
    if (good.price > 0 && !Payment::UseItem(good.currency, good.price, goods.itemEnum)) return;
    // Set before End, whose redraw reads it.
    if (itemId == Id::SuiJiSuiPian) DataManager::Instance->isHaveBuy = true;
    grantGoods({goods});
    End();
}
