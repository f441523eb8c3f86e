#pragma once
#include <map>
#include <optional>
#include <vector>

#include "data/EnergyStone.h"

// The player's energy stones one by one. The item store counts them; here each has its number, and a slot in
// a weapon or none. Weapons are named by their item ids. All changes are saved at once.
class EnergyStoneStore {
public:
    static constexpr int slots = 6;  // of a weapon, 0 to 5

    void load();

    void AddStoneIndex(int itemId, int count);
    // Takes one stone for good. False, with nothing changed, when there is none or a weapon holds it.
    bool UseStone(int cardId, int index);
    std::vector<EnergyStone> GetAllStone(bool isGetUnEnquip, bool isSortById) const;
    std::vector<EnergyStone> GetNeedStone(int stoneId, int level, bool isUnEquiped) const;
    int GetCountStone(int stoneId) const;
    int GetCountStoneByLevel(int stoneId, int level) const;

    static std::map<int, EnergyStone> GetWeaponStone(int weaponId);
    static void SetWeaponStone(int weaponId, const std::map<int, EnergyStone>& stones);
    static std::optional<EnergyStone> GetEquipedStoneByStoneId(int weaponId, int stoneId, int index);
    static int GetSlotPos(int weaponId);
    // The weapon got another item id, and keeps its stones.
    static void moveWeapon(int fromId, int toId);

private:
    std::map<int, std::vector<int>> stoneIndexDic;  // numbers of the stones of each item id, oldest first

    void registerLost(const std::vector<EnergyStone>& held);
    void matchWeapons(const std::vector<EnergyStone>& held) const;
    std::vector<EnergyStone> stones(bool equipped) const;
    void saveIndex() const;
};
