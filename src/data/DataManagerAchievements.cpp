/*
 * Builds the achievement list from the config rows, sorts it so that reached targets come first,
 * and records progress in it. Loading must come before RaiseAchievement and SetAchievement, which
 * find their entry in that same list and otherwise only log a warning.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/Numbers.h"

void DataManager::LoadAchieveData() {
    dicAchieve.clear();
    for (auto& [id, row] : ConfigData::Instance().achieveConfigData) {
        if (row.TargetValue.empty()) {
            Log::warning("AchievementData {} has no target", id);
            continue;
        }
        AchievementSaveData& saved = dicAchieve.emplace_back(row);
        int lastTier = int(row.TargetValue.size()) - 1;
        // A saved tier may no longer fit a shortened table: with three targets, a saved 5 becomes
        // 2. isReached uses Level as an index unchecked, so it relies on this.
        if (int tier = saved.Level; tier < 0 || tier > lastTier) saved.Level = std::clamp(tier, 0, lastTier);
    }
    SortAchieve();
}

void DataManager::SortAchieve() {
    std::vector<AchievementSaveData> sorted;
    for (bool reached : {true, false})
        for (const AchievementSaveData& saved : dicAchieve)
            if (isReached(saved) == reached) sorted.emplace_back(*GetAchieveDataById(saved.ID));
    // Replacing the vector invalidates pointers that GetAchieve handed out earlier, so fetch them
    // again after a sort.
    dicAchieve = std::move(sorted);
}

bool DataManager::isReached(const AchievementSaveData& saved) const {
    return saved.CurrentValue >= GetAchieveDataById(saved.ID)->TargetValue[saved.Level];
}

const AchievementData* DataManager::GetAchieveDataById(int id) const {
    return ConfigData::Instance().achieveConfigData.find(id);
}

AchievementSaveData* DataManager::GetAchieve(AchievementType id) {
    auto found = std::ranges::find(dicAchieve, int(id), &AchievementSaveData::ID);
    if (found != dicAchieve.end()) return &*found;
    Log::warning("AchievementData has no row {}: its progress is lost", int(id));
    return nullptr;
}

void DataManager::RaiseAchievement(AchievementType id, int num) {
    if (AchievementSaveData* saved = GetAchieve(id))
        saved->CurrentValue = sumWithinLimits(saved->CurrentValue, num);
}

void DataManager::SetAchievement(AchievementType id, int value) {
    if (AchievementSaveData* saved = GetAchieve(id)) saved->CurrentValue = value;
}
