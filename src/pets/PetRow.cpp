/*
 * Finds a pet's row by level, or else the one whose level is closest; a pet without rows gets a
 * stand-alone row with life 1.
 */
#include "pets/PetRow.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"

const Pet_Data& petRow(int pet, int level) {
    static const Pet_Data none{.life = 1};
    const auto* rows = ConfigData::Instance().petConfigData.find(pet);
    if (const Pet_Data* row = rows ? rows->find(level) : nullptr) return *row;
    Log::error("Pet_Data has no row for pet {} at level {}", pet, level);
    if (!rows || rows->empty()) return none;
    auto distance = [level](const auto& row) { return std::abs(row.first - level); };
    // With rows for 1, 5 and 10, level 8 gets the row of 10.
    return std::ranges::min_element(*rows, {}, distance)->second;
}

const Pet_Data& petRow(int pet) {
    const auto& pets = DataManager::Instance->_savePets;
    return petRow(pet, pet >= 0 && pet < int(pets.size()) ? pets[size_t(pet)].petLevel : 1);
}
