/*
 * Keeps two lists for each role, the goods in its pack and the equipment it wears, both found by
 * the role's name. The methods move entries between them, sell, sort and add up prices. A role
 * without a list is no error: the answer is then false, 0 or null. The single instance comes into
 * being on the first call of Instance and outlives scene changes.
 */
#include "framework/unused/GameItemManager.h"

#include <numeric>

#include "engine/core/Type.h"
#include "engine/services/Preferences.h"

COMPONENT(GameItemManager, Component)

Ref<GameItemManager> GameItemManager::_instance;

GameItemManager& GameItemManager::Instance() {
    // Relies on add running wake at once, as wake sets the _instance that the next line
    // dereferences.
    if (!_instance) World::create("(singleton) GameItemManager").add<GameItemManager>();
    return *_instance;
}

void GameItemManager::wake() {
    _instance = this;
    object().keepAcrossScenes();
    constexpr auto startedKey = "IsFirstRun";
    if (Preferences::getInt(startedKey) != 0) return;
    for (const std::string role : {"Keldran", "Sundrak"}) {
        // Creates the empty pack. AddGoodsToPacks only looks packs up and never makes one, so a
        // role without this entry could take nothing in.
        PackSacks[role];
        for (const char* name : {"DefaultWeapon", "DefaultArmor"}) {
            auto worn = std::make_shared<Equiptment>();
            worn->name = role + name;
            RoleEquiList[role].push_back(worn);
        }
    }
    Preferences::setInt(startedKey, 1);
}

bool GameItemManager::AddGoodsToPacks(const std::string& role, Good goods) {
    auto pack = PackSacks.find(role);
    // Refuses at MaxEquitmentCount, so a pack filled through here never exceeds it.
    if (pack == PackSacks.end() || pack->second.size() >= MaxEquitmentCount) return false;
    pack->second.push_back(std::move(goods));
    return true;
}

bool GameItemManager::RemoveGoodsInPack(const std::string& role, const Good& goods) {
    auto pack = PackSacks.find(role);
    // Removes every entry equal to goods; false means that there was none.
    return pack != PackSacks.end() && std::erase(pack->second, goods) > 0;
}

bool GameItemManager::TakeoffEquitment(const std::string& role, const Worn& equiotment) {
    auto worn = RoleEquiList.find(role);
    // The order matters: the piece must be worn, and only then is it put into the pack. If the
    // pack is full this fails before anything is taken off, so the piece is neither lost nor held
    // twice.
    if (worn == RoleEquiList.end() || std::ranges::find(worn->second, equiotment) == worn->second.end() ||
        !AddGoodsToPacks(role, equiotment))
        return false;
    equiotment->isDrop = false;
    std::erase(worn->second, equiotment);
    return true;
}

bool GameItemManager::DropEquitment(const std::string& role, const Worn& equiotment) {
    equiotment->isDrop = true;
    return false;
}

// The price is paid only if the item really was in the pack; otherwise the sale brings 0.
int GameItemManager::SaleGoods(const std::string& role, const Good& item) {
    return RemoveGoodsInPack(role, item) ? item->price : 0;
}

// Adds up without selling: goods at 30 and 20 give 50, an empty pack gives 0.
int GameItemManager::ScalePackgoods(const std::string& role) const {
    const std::vector<Good>* pack = getPack(role);
    if (!pack) return 0;
    return std::accumulate(pack->begin(), pack->end(), 0,
                           [](int sum, const Good& good) { return sum + good->price; });
}

void GameItemManager::SortPack(const std::string& role) {
    // Cheapest first; goods of equal price keep the order they had.
    if (auto pack = PackSacks.find(role); pack != PackSacks.end())
        std::ranges::stable_sort(pack->second, {}, [](const Good& good) { return good->price; });
}

bool GameItemManager::EquimentUpgrade(Equiptment& equiptment) {
    // At maxLevel the piece stays unchanged and the caller gets false.
    if (equiptment.level >= equiptment.maxLevel) return false;
    equiptment.UpdateLeve();
    return true;
}

// The pointer leads to the manager's own list, so it shows later changes; null means that the role
// has no pack, unlike an empty one.
const std::vector<GameItemManager::Good>* GameItemManager::getPack(const std::string& role) const {
    auto pack = PackSacks.find(role);
    return pack == PackSacks.end() ? nullptr : &pack->second;
}

const std::vector<GameItemManager::Worn>* GameItemManager::GetRoleEquipmentList(
    const std::string& role) const {
    auto worn = RoleEquiList.find(role);
    return worn == RoleEquiList.end() ? nullptr : &worn->second;
}
