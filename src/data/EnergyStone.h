#pragma once
#include <string>
#include <vector>

struct EnergyStone_Data;

// Names one energy stone of the player. Any number of these records may exist for a stone: what the stone is
// like is kept in the store.
struct EnergyStone {
    int stoneId = 0;    // item id, 86 to 115
    int index = 0;      // its number among the stones of this id
    int stonePos = -1;  // the weapon slot it is in, as the record was read or set; -1 none

    int level() const;
    void setLevel(int level);
    bool isEquip() const;  // it is in a weapon
    void setEquip(bool equip);

    const EnergyStone_Data& row() const;  // of its kind and level, in the stone table
    int quality() const;                  // 1 white to 5 orange
    std::string name() const;             // text key

    // What it adds to its hero: what every such stone of its level gives, and what this one rolled when the
    // bonus was first asked for. The roll stays with it.
    float lifeAdd() const;
    float atkAdd() const;
    float moveSpeedAdd() const;
    float critRateAdd() const;
    float critDamageAdd() const;
    float dodgeRateAdd() const;

    // Forgets all that the store keeps of it, for the next stone with its number.
    void clear() const;
    // The stones of an item id whose raised level the store keeps, by number.
    static std::vector<int> upgradedNumbers(int stoneId);

    friend bool operator==(const EnergyStone& a, const EnergyStone& b) {
        return a.stoneId == b.stoneId && a.index == b.index;
    }

private:
    struct Bonus;
    static const Bonus bonuses[];

    int configId() const;  // in the stone table
    std::string key(const char* start, const char* end = "") const;
    float value(const Bonus& bonus) const;
};
