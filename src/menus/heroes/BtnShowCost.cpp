/*
 * Fills a button with a caption, a currency icon and a price. Both RefreshCost overloads choose
 * these from a row of data and hand them to Show, which alone writes all the widgets; a price in
 * fragments doesn't go through Show.
 */
#include "menus/heroes/BtnShowCost.h"

#include "data/DataManager.h"
#include "framework/ImageManager.h"

COMPONENT(BtnShowCost, Component)

static std::string text(const char* key) {
    return DataManager::Instance->GetText(key);
}

// Whatever is below 1 turns into the word for free: 0 gives that word, 250 gives "250".
static std::string gold(int price) {
    return price < 1 ? text("FREE") : std::to_string(price);
}

void BtnShowCost::Show(const std::string& target, int currency, const std::string& price) {
    txt_target->text = target;
    obj_cost->setActive(currency > 0);
    if (currency > 0) img_cost->sprite = ImageManager::spItem(currency);
    txt_cost->text = price;
}

// The first cost that is set wins, crystals before diamonds before coins: a row with 5 crystals
// and 2000 coins shows just the 5.
void BtnShowCost::RefreshCost(const Hero_Data& data) {
    if (data.costCrystal >= 1)
        Show(text("ADVANCE"), ItemIdEnum::ZandShuiJing, std::to_string(data.costCrystal));
    else if (data.costDaimond >= 1)
        Show(text("UPGRADE"), ItemIdEnum::ZuanShi, std::to_string(data.costDaimond));
    else
        Show(text("UPGRADE"), ItemIdEnum::JinBi, gold(data.costCoin));
}

void BtnShowCost::RefreshCost(const LPayItem& payItem, const std::string& target, bool isKuanSong) {
    std::string caption = target;
    if (caption.empty()) caption = text(payItem.isBuy != 1 ? "UPGRADE" : isKuanSong ? "GET" : "BUY");
    if (!payItem.priceInFragments.empty()) {
        txt_target->text = caption;
        obj_cost->setActive(false);
        Log::error("Item {} costs fragments, which this button can't show", payItem.id);
    } else if (payItem.priceInDiamond > 0) {
        Show(caption, ItemIdEnum::ZuanShi,
             std::to_string(payItem.priceInDiamond) + (isKuanSong ? text("DIAMOND") : ""));
    } else {
        // The word for coins is left off a free price, which is a word already.
        bool hasWord = isKuanSong && payItem.priceInCoin >= 1;
        Show(caption, ItemIdEnum::JinBi, gold(payItem.priceInCoin) + (hasWord ? text("COIN") : ""));
    }
}
