#pragma once
#include "config/RewardRows.h"
#include "data/ItemIdEnum.h"
#include "data/LItem.h"

// The price of a hero or pet.
struct LPayItem {
    int id = 0;
    int isBuy = 0;  // 1 for a purchase, else an upgrade
    int priceInCoin = 0;
    int priceInDiamond = 0;
    std::vector<RewardItem> priceInFragments;
    bool grantedWithoutPayment = false;
    FIELDS(id, isBuy, priceInCoin, priceInDiamond, priceInFragments, grantedWithoutPayment)
};

// Where the game reads, spends and grants counted items.
class Payment {
public:
    // An id outside the catalogue gives a nameless item with count 0.
    static const LItem& GetItem(int itemId);
    // False, with nothing changed, when the player has fewer. `forItemId` is what the spend is for.
    static bool UseItem(int itemId, int num, int forItemId);
    static void AddItem(int itemId, int num);
    // An item without a price has none of the price fields set.
    static const LPayItem& GetPayConfigItem(int itemId);

    static void GameArchive();  // has the publisher keep a copy of the items
    static void ExitGame();     // as the store ends its games
};
