/*
 * Holds the rules for owning and raising a pet, working straight on the records in DataManager.
 * LevelUp and PieceCompose check the record first, then pay, and change and save it only once the
 * payment went through. The price functions give the menus what to show, and powerWith tells what
 * a pet is worth even before it is owned.
 */
#include "menus/pets/PetGrowth.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "menus/shop/Pay.h"
#include "pets/PetRow.h"

namespace PetGrowth {

// A reference into the save's own list: writing through it changes the pet, but SetSaveData must
// still follow. A number outside the list throws.
PetProperty& saved(int pet) {
    return DataManager::Instance->_savePets.at(size_t(pet));
}
PetProperty& chosen() {
    return saved(DataManager::Instance->curPetI);
}

std::string starBonus(int pet, int stars) {
    const DataManager& data = *DataManager::Instance;
    // The list starts with one star, so `stars` must be at least 1; 0 would wrap round and throw.
    const float factor = data.GetCurPetStarProptyList(pet).at(size_t(stars) - 1).addNum;
    // Without the small addition, 1.15 would give 14.99999 and be cut to 14.
    const int percent = int((factor - 1) * 100 + 0.001f);  // 1.15 is a little less than that
    return fmt::format("{}{}%", data.GetText("Pet_AddPropty"), percent);
}

itemGet levelPrice(int pet) {
    const Pet_Data& row = petRow(pet);
    // The first cost above zero wins: fragments, then diamonds, then coins. LevelUp charges all
    // three, so a row should fill only one.
    if (row.costFragment > 0) return {ItemIdEnum(DataManager::GetFragmentId(pet)), row.costFragment};
    if (row.costDiamond > 0) return {ItemIdEnum::ZuanShi, row.costDiamond};
    return {ItemIdEnum::JinBi, row.costCoin};
}

itemGet fragmentPrice(int pet) {
    return {ItemIdEnum(DataManager::GetFragmentId(pet)), petRow(pet).creatCostFragment};
}

std::string priceText(const itemGet& price) {
    const bool isMoney = price.itemEnum == ItemIdEnum::JinBi || price.itemEnum == ItemIdEnum::ZuanShi;
    return isMoney ? std::to_string(price.cnt)
                   : fmt::format("{}/{}", Payment::GetItem(price.itemEnum).Count, price.cnt);
}

bool LevelUp(int pet, int levelLimit, int tries, Action<> again) {
    PetProperty& own = saved(pet);
    if (!own.isHave || own.petLevel >= levelLimit) return false;
    const Pet_Data& row = petRow(pet);
    const std::vector<itemGet> price{{ItemIdEnum::JinBi, row.costCoin},
                                     {ItemIdEnum::ZuanShi, row.costDiamond},
                                     {ItemIdEnum(DataManager::GetFragmentId(pet)), row.costFragment}};
    // With no tries left an empty action goes along, which ends the chain of retries.
    if (!pay(price, DataManager::GetPetItemId(pet), tries > 0 ? again : Action<>())) return false;
    ++own.petLevel;
    DataManager::Instance->SetSaveData();
    return true;
}

bool PieceCompose(int pet, int tries, Action<> again) {
    PetProperty& own = saved(pet);
    if (own.isHave) return false;
    if (!pay({fragmentPrice(pet)}, DataManager::GetPetItemId(pet), tries > 0 ? again : Action<>()))
        return false;
    own.isHave = true;
    DataManager::Instance->SetSaveData();
    return true;
}

int powerWith(int pet) {
    DataManager& data = *DataManager::Instance;
    auto& powers = DataManager::fighterPower;
    const size_t hero = size_t(data.curPlayerI);
    data.GetPower();
    PetProperty& own = saved(pet);
    if (own.isHave) return powers[hero];

    // Counted as if it were his for this one sum. Nothing else may notice.
    const auto before = powers;
    AchievementSaveData* best = data.GetAchieve(AchievementType::POWER_BREAK);
    const int bestBefore = best ? best->CurrentValue : 0;
    // GetPower writes to the shared powers and can touch the achievement's value, so both were
    // copied beforehand and are put back. Nothing is saved in between.
    own.isHave = true;
    data.GetPower();
    const int power = powers[hero];
    own.isHave = false;
    powers = before;
    if (best) best->CurrentValue = bestBefore;
    return power;
}

}  // namespace PetGrowth
