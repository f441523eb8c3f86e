/*
 * Gives access to one energy stone whose state lies entirely in Preferences, under keys made from
 * stoneId and index. Level and equip flag are read anew on each call, and the level picks the
 * config row. Each bonus is the row's base plus a random roll that is made at the first reading
 * and then kept, so even a getter may write to the save.
 */
#include "data/EnergyStone.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/Numbers.h"
#include "engine/services/Preferences.h"

static constexpr const char* levelKey = "EnergyStoneLevel";

struct EnergyStone::Bonus {
    // Part of the saved key: a changed ending would lose the rolls made so far.
    const char* keyEnd;
    float EnergyStone_Data::*base;
    float EnergyStone_Data::*least;  // range of the roll
    float EnergyStone_Data::*most;
};
using Row = EnergyStone_Data;
// The getters below pick their entry by place, so the order here must match theirs.
const EnergyStone::Bonus EnergyStone::bonuses[] = {
    {"_LifeAdd", &Row::lifeBase, &Row::lifeAddMin, &Row::lifeAddMax},
    {"_AtkAdd", &Row::atkBase, &Row::atkAddMin, &Row::atkAddMax},
    {"_MoveSpeedAdd", &Row::moveSpeedBase, &Row::moveSpeedAddMin, &Row::moveSpeedAddMax},
    {"_CritRateAdd", &Row::critRateBase, &Row::critRateAddMin, &Row::critRateAddMax},
    {"_CritDamageAdd", &Row::critDamageBase, &Row::critDamageAddMin, &Row::critDamageAddMax},
    {"_DodgeRateAdd", &Row::dodgeRateBase, &Row::dodgeRateAddMin, &Row::dodgeRateAddMax}};

float EnergyStone::lifeAdd() const {
    return value(bonuses[0]);
}
float EnergyStone::atkAdd() const {
    return value(bonuses[1]);
}
float EnergyStone::moveSpeedAdd() const {
    return value(bonuses[2]);
}
float EnergyStone::critRateAdd() const {
    return value(bonuses[3]);
}
float EnergyStone::critDamageAdd() const {
    return value(bonuses[4]);
}
float EnergyStone::dodgeRateAdd() const {
    return value(bonuses[5]);
}

float EnergyStone::value(const Bonus& bonus) const {
    const Row& r = row();
    std::string rollKey = key("Stone", bonus.keyEnd);
    float roll = Preferences::getFloat(rollKey);
    // A saved 0 counts as not rolled yet. With base 10 and a range of 2 to 4, the first reading
    // may roll 3 and give 13, and later readings give 13 again. The key holds no level, so
    // setLevel leaves the roll as it is while the base follows the new row.
    if (roll == 0 && r.*bonus.least != r.*bonus.most) {
        roll = Random::range(r.*bonus.least, r.*bonus.most);
        Preferences::setFloat(rollKey, roll);
    }
    return r.*bonus.base + roll;
}

// A saved level without a row counts as the nearest that has one.
int EnergyStone::level() const {
    // The number of rows serves as the highest level, so the rows must run from 1 without gaps and
    // there must be at least one.
    int levels = int(ConfigData::Instance().stoneConfigData[configId()].size());
    return std::clamp(Preferences::getInt(key(levelKey), 1), 1, levels);
}
void EnergyStone::setLevel(int level) {
    Preferences::setInt(key(levelKey), level);
}
bool EnergyStone::isEquip() const {
    return Preferences::getInt(key("Stone")) != 0;
}
void EnergyStone::setEquip(bool equip) {
    Preferences::setInt(key("Stone"), equip);
}
int EnergyStone::quality() const {
    return row().quality;
}
std::string EnergyStone::name() const {
    return row().name;
}

// Removes the rolls too, so that a stone later kept under the same number rolls afresh.
void EnergyStone::clear() const {
    Preferences::remove(key(levelKey));
    Preferences::remove(key("Stone"));
    for (const Bonus& bonus : bonuses)
        Preferences::remove(key("Stone", bonus.keyEnd));
}

std::vector<int> EnergyStone::upgradedNumbers(int stoneId) {
    // The underscore closes the stone's id, so that a search for stone 1 doesn't also find the
    // keys of stone 12.
    std::string start = fmt::format("{}{}_", levelKey, stoneId);
    std::vector<int> numbers;
    // Finds only stones with a saved level; one for which setLevel never ran has no such key.
    for (std::string_view key : Preferences::keys())
        if (key.starts_with(start))
            if (std::optional<int> number = readWholeNumber(key.substr(start.size())); number && *number >= 0)
                numbers.push_back(*number);
    std::ranges::sort(numbers);
    return numbers;
}

int EnergyStone::configId() const {
    return DataManager::GetWeaponEngryStoneId(stoneId);
}
const EnergyStone_Data& EnergyStone::row() const {
    // level() is already bounded to the rows there are, so a saved level that is too high still
    // finds one.
    return ConfigData::Instance().stoneConfigData[configId()][level()];
}
// For stoneId 12 and index 3, "Stone" with "_LifeAdd" gives "Stone12_3_LifeAdd".
std::string EnergyStone::key(const char* start, const char* end) const {
    return fmt::format("{}{}_{}{}", start, stoneId, index, end);
}
