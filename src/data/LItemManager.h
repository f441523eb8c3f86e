#pragma once
#include <map>
#include <string>
#include <vector>

#include "data/LItem.h"

struct LogData;

// The item store: how many the player has of each item of the catalogue. The game's own code uses Payment.
class LItemManager {
public:
    static LItemManager& Instance();

    // Reads the catalogue and what the save holds of it. The player's data needs it.
    void LoadConfig();

    LItem* GetItem(int itemId);                                 // none for an id outside the catalogue
    std::vector<LItem*> getItemsByTag(const std::string& tag);  // in the catalogue's order

    void AddItem(int itemId, int num) { DealChangeItem(itemId, num, nullptr); }
    bool UseItem(int itemId, int num, const LogData* logData) {
        return DealChangeItem(itemId, -num, logData);
    }
    // Changes the count by `nums`, saves and announces it; a spend comes with a record of what it is for.
    // False, with nothing changed, when the player has fewer or the catalogue lacks the id.
    bool DealChangeItem(int itemId, int nums, const LogData* logData);
    void UpgradeItem(int itemId, int upgradeLevel);
    // Puts in what another copy of the store has. Nobody hears of it.
    void SynchronizeItem(int itemId, int count, int level);

    // "id_count_level," for each item that the player has.
    std::string GetItemDataString() const;

private:
    std::vector<LItem> items_;      // in the catalogue's order
    std::map<int, size_t> places_;  // of each there, by id
};
