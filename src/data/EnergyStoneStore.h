#pragma once
#include <map>
#include <vector>

#include "data/EnergyStone.h"

// The player's energy stones one by one. The item store counts them; here each has its number, and a place in
// a weapon or none. All changes are in the store at once.
class EnergyStoneStore {
public:
    static constexpr int slots = 6;  // of a weapon, 0 to 5

    void load();

    void AddStoneIndex(int itemId);
    bool UseStone(int cardId, int index);
    std::vector<EnergyStone> GetAllStone(bool isGetUnEnquip, bool isSortById) const;
    std::vector<EnergyStone> GetNeedStone(int stoneId, int level, bool isUnEquiped) const;

    static std::map<int, EnergyStone> GetWeaponStone(int weaponItemId);
    void SetWeaponStone(int weaponItemId, const std::map<int, EnergyStone>& stones);
    static int GetSlotPos(int weaponItemId);
    // The weapon has another item id now, and keeps its stones.
    void moveWeapon(int fromItemId, int toItemId);

private:
    std::map<int, std::vector<int>> stoneIndexDic;  // numbers of the stones of each item id, oldest first

    std::vector<EnergyStone> stones(bool equipped) const;
    void saveIndex() const;
    void saveUnused() const;
};
