/*
 * Holds an ascending list of numbers for each stone id, and keeps the stones in each weapon's
 * slots as a separate text in Preferences. load() comes first, once the item store and the heroes'
 * records are read: it restores numbers from both, then sets the equip mark of every listed stone
 * from the weapon texts. The lists of free and inlaid stones go by those marks, not by the weapon
 * texts. AddStoneIndex and UseStone change the numbers and write them all back.
 */
#include "data/EnergyStoneStore.h"

#include "data/DataManager.h"
#include "data/Numbers.h"
#include "data/Payment.h"
#include "engine/services/Preferences.h"
#include "framework/Game.h"

namespace {

constexpr const char* indexKey = "StoneIndexDic";  // "86:0,2,;101:0,;"

std::string weaponKey(int weaponId) {
    return fmt::format("AllWeaponStone{}", weaponId);  // "0_86_2,3_101_0,": slot, stone, number
}

// Best first.
void sort(std::vector<EnergyStone>& stones, bool byId) {
    using Rank = std::tuple<int, int, int>;
    // Each rank is made once, so sorting doesn't ask a stone for its quality and level at every
    // comparison. Tuples compare from the left: unless sorted by id, quality 5 at level 1 comes
    // before quality 4 at level 5. Equal ranks stay in the order they came in.
    std::vector<std::pair<Rank, EnergyStone>> ranked;
    for (const EnergyStone& stone : stones) {
        int quality = stone.quality(), level = stone.level();
        ranked.emplace_back(byId ? Rank(stone.stoneId, level, quality) : Rank(quality, level, stone.stoneId),
                            stone);
    }
    std::ranges::stable_sort(ranked, std::greater(), &std::pair<Rank, EnergyStone>::first);
    std::ranges::transform(ranked, stones.begin(), &std::pair<Rank, EnergyStone>::second);
}

}  // namespace

void EnergyStoneStore::load() {
    stoneIndexDic.clear();
    std::string saved = Preferences::getText(indexKey);
    for (std::string_view piece : split(saved, ';')) {
        size_t colon = piece.find(':');
        if (colon == piece.npos) continue;
        std::optional<int> id = readWholeNumber(piece.substr(0, colon));
        if (!id || !isEnergyStone(*id)) continue;
        std::vector<int>& numbers = stoneIndexDic[*id];
        for (std::string_view text : split(piece.substr(colon + 1), ','))
            if (std::optional<int> number = readWholeNumber(text); number && *number >= 0)
                numbers.push_back(*number);
    }

    const DataManager& data = *DataManager::Instance;
    std::vector<EnergyStone> held;
    for (int hero = 0; hero < int(data._savePlayers.size()); ++hero)
        for (int weapon = 0; weapon < int(data._savePlayers[hero].saveWeapons.size()); ++weapon)
            for (auto& [slot, stone] : GetWeaponStone(data.GetWeaponItemId(hero, weapon)))
                held.push_back(stone);
    // The numbers must be complete before the marks are set: matchWeapons goes through listed
    // stones only, so a stone known just from a weapon has to be listed first.
    registerLost(held);
    matchWeapons(held);
}

// After a damaged save weapons hold stones without a number, or the item store counts more than there are
// numbers. An upgraded stone comes back as it was: its level is kept under its number.
void EnergyStoneStore::registerLost(const std::vector<EnergyStone>& held) {
    // Keeps the numbers ascending and without duplicates, which lower_bound here and back() + 1 in
    // AddStoneIndex rely on.
    auto add = [this](int id, int number) {
        std::vector<int>& numbers = stoneIndexDic[id];
        auto place = std::ranges::lower_bound(numbers, number);
        if (place == numbers.end() || *place != number) numbers.insert(place, number);
    };
    for (const EnergyStone& stone : held)
        add(stone.stoneId, stone.index);
    for (int id = DataManager::StoneStar; id <= DataManager::StoneEnd; ++id) {
        size_t counted = size_t(Payment::GetItem(id).Count);
        if (counted == 0 || stoneIndexDic[id].size() >= counted) continue;
        for (int number : EnergyStone::upgradedNumbers(id))
            if (stoneIndexDic[id].size() < counted) add(id, number);
        // Takes the lowest free numbers: with 3 counted and 0 and 2 listed, 0 changes nothing, 1
        // goes in and the loop ends.
        for (int number = 0; stoneIndexDic[id].size() < counted; ++number)
            add(id, number);
    }
}

// The heroes' weapons tell which stones are inlaid. Else a stone could be in a weapon and free at once, or
// nowhere.
void EnergyStoneStore::matchWeapons(const std::vector<EnergyStone>& held) const {
    for (auto& [id, numbers] : stoneIndexDic)
        for (int number : numbers) {
            EnergyStone stone{id, number};
            bool isHeld = std::ranges::find(held, stone) != held.end();
            if (stone.isEquip() != isHeld) stone.setEquip(isHeld);
        }
}

// A new number is one past the last, so gaps stay: after 0 and 2 comes 3. Once the last stone is
// used up its number is given out again, hence the clear() before it is listed. The item store's
// count isn't raised here.
void EnergyStoneStore::AddStoneIndex(int itemId, int count) {
    std::vector<int>& numbers = stoneIndexDic[itemId];
    for (int i = 0; i < count; ++i) {
        EnergyStone stone{itemId, numbers.empty() ? 0 : numbers.back() + 1};
        stone.clear();
        numbers.push_back(stone.index);
    }
    saveIndex();
}

bool EnergyStoneStore::UseStone(int cardId, int index) {
    std::vector<int>& numbers = stoneIndexDic[cardId];
    auto found = std::ranges::find(numbers, index);
    if (found == numbers.end() || EnergyStone{cardId, index}.isEquip()) return false;
    // The payment can be refused, so it is asked for before the number and the stone's data go.
    if (!Payment::UseItem(cardId, 1, 0)) return false;
    numbers.erase(found);
    EnergyStone{cardId, index}.clear();
    saveIndex();
    return true;
}

// Free stones come first. With isGetUnEnquip set, the inlaid ones follow, sorted by themselves, so
// the best inlaid stone stands after the worst free one.
std::vector<EnergyStone> EnergyStoneStore::GetAllStone(bool isGetUnEnquip, bool isSortById) const {
    std::vector<EnergyStone> found = stones(false);
    sort(found, isSortById);
    if (isGetUnEnquip) {
        std::vector<EnergyStone> inWeapons = stones(true);
        sort(inWeapons, isSortById);
        found.insert(found.end(), inWeapons.begin(), inWeapons.end());
    }
    return found;
}

// With isUnEquiped true it looks among the free stones, with false among the inlaid ones, never
// both.
std::vector<EnergyStone> EnergyStoneStore::GetNeedStone(int stoneId, int level, bool isUnEquiped) const {
    std::vector<EnergyStone> found = stones(!isUnEquiped);
    std::erase_if(
        found, [&](const EnergyStone& stone) { return stone.stoneId != stoneId || stone.level() != level; });
    return found;
}

// Counts inlaid stones of any level, while GetCountStoneByLevel counts free ones.
int EnergyStoneStore::GetCountStone(int stoneId) const {
    return int(std::ranges::count(stones(true), stoneId, &EnergyStone::stoneId));
}

int EnergyStoneStore::GetCountStoneByLevel(int stoneId, int level) const {
    return int(GetNeedStone(stoneId, level, true).size());
}

std::vector<EnergyStone> EnergyStoneStore::stones(bool equipped) const {
    std::vector<EnergyStone> found;
    for (auto& [id, numbers] : stoneIndexDic)
        for (int number : numbers)
            if (EnergyStone stone{id, number}; stone.isEquip() == equipped) found.push_back(stone);
    return found;
}

std::map<int, EnergyStone> EnergyStoneStore::GetWeaponStone(int weaponId) {
    std::map<int, EnergyStone> stones;
    std::string saved = Preferences::getText(weaponKey(weaponId));
    // Without any comma rfind gives npos, and npos + 1 wraps to 0, so the whole text goes.
    saved.erase(saved.rfind(',') + 1);  // an entry without its comma may be cut off
    for (std::string_view piece : split(saved, ',')) {
        std::optional<std::vector<int>> entry = readNumberList(piece, '_');
        if (!entry || entry->size() != 3) continue;
        int slot = (*entry)[0], id = (*entry)[1], number = (*entry)[2];
        // The first entry for a slot stands, and a later one for the same slot is ignored.
        if (slot >= 0 && slot < slots && isEnergyStone(id) && number >= 0)
            stones.try_emplace(slot, EnergyStone{id, number, slot});
    }
    return stones;
}

// The map's key is written as the slot, whatever the stone's stonePos says. Equip marks aren't
// touched, so whoever inlays or takes out a stone must set its mark as well, or the free and
// inlaid lists won't follow the change.
void EnergyStoneStore::SetWeaponStone(int weaponId, const std::map<int, EnergyStone>& stones) {
    std::string text;
    for (auto& [slot, stone] : stones)
        text += fmt::format("{}_{}_{},", slot, stone.stoneId, stone.index);
    Preferences::setText(weaponKey(weaponId), text);
}

// The comparison leaves out stonePos, so a caller needn't know the slot and reads it from the
// stone returned.
std::optional<EnergyStone> EnergyStoneStore::GetEquipedStoneByStoneId(int weaponId, int stoneId, int index) {
    for (auto& [slot, stone] : GetWeaponStone(weaponId))
        if (stone == EnergyStone{stoneId, index}) return stone;
    return {};
}

// With slots 0, 1 and 3 taken it gives 2; with all six taken, -1.
int EnergyStoneStore::GetSlotPos(int weaponId) {
    std::map<int, EnergyStone> stones = GetWeaponStone(weaponId);
    for (int slot = 0; slot < slots; ++slot)
        if (!stones.contains(slot)) return slot;
    return -1;
}

void EnergyStoneStore::moveWeapon(int fromId, int toId) {
    // Otherwise the text would be written over itself and then removed. For two different ids,
    // what toId held before is overwritten.
    if (fromId == toId) return;
    Preferences::setText(weaponKey(toId), Preferences::getText(weaponKey(fromId)));
    Preferences::remove(weaponKey(fromId));
}

// The whole map is written each time, including ids with no numbers left, as "101:;".
void EnergyStoneStore::saveIndex() const {
    std::string text;
    for (auto& [id, numbers] : stoneIndexDic) {
        text += fmt::format("{}:", id);
        for (int number : numbers)
            text += fmt::format("{},", number);
        text += ';';
    }
    Preferences::setText(indexKey, text);
}
