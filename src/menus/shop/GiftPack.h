#pragma once
#include <vector>

#include "config/RewardRows.h"

class DataManager;

// A pack of goods, given once. Its page, its tile in the shop and the rules that offer it all ask here.
struct GiftPack {
    int item;  // names it in the shop and in BuyGiftEvent
    int page;  // of PanelGift
    int gift;  // its goods in the gift table
    bool (*isTakenIn)(const DataManager&);
    void (*note)(DataManager&);  // keeps in the save that it was taken; none: its goods tell

    static const GiftPack* of(int item);  // or none

    bool isTaken() const;
    std::vector<itemGet> goods() const;
    // Gives and shows the goods, and lets all who offer the pack know.
    void grant() const;
    // Notes that it was taken, for packs whose goods are still to be chosen.
    void take() const;
};
