/*
 * Tracks the progress and claims of the daily missions and keeps their list in display order.
 * Missions and boxes hold no progress themselves: their accessors name a stored value by key on
 * each call. SetMission adds progress and sorts again, while ResetData empties everything for a
 * new day.
 */
#include "data/DayMissionManager.h"

#include <algorithm>

#include "data/Payment.h"
#include "engine/core/Type.h"

COMPONENT(DayMissionManager, Component)

Ref<DayMissionManager> DayMissionManager::Instance;

// --- what the save keeps

StoredToday<int> DayMission::curCompeteNum() const {
    // The key contains the enumerator's name, so renaming a MissionEnum value loses its saved
    // progress.
    return StoredToday<int>(fmt::format("{}DayMission", enumName(curMission)));
}
StoredToday<bool> DayMission::isGet() const {
    return StoredToday<bool>(fmt::format("{}DayMissionGet", enumName(curMission)));
}
StoredToday<bool> DayActiveConfig::isGet() const {
    return StoredToday<bool>(fmt::format("DayActiveConfig{}", id));
}

// --- the day

void DayMissionManager::wake() {
    Instance = this;
    SortList();
}

void DayMissionManager::SetMission(MissionEnum curMission, int num) {
    for (DayMission& mission : listMissions) {
        if (mission.curMission != curMission || mission.isGet()) continue;
        // Progress stops at the target: with target 5, progress 3 and num 4, left is 2 and only 2
        // are added.
        int left = std::max(0, mission.competeNums - mission.curCompeteNum());
        mission.curCompeteNum() += std::min(num, left);
    }
    SortList();
}

void DayMissionManager::SortList() {
    auto place = [](const DayMission& mission) { return !mission.isReached() ? 1 : mission.isGet() ? 2 : 0; };
    std::ranges::stable_sort(listMissions, {}, place);
}

void DayMissionManager::ResetData() {
    for (DayMission& mission : listMissions) {
        mission.curCompeteNum() = 0;
        mission.isGet() = false;
    }
    for (DayActiveConfig& box : curActiveConfigs)
        box.isGet() = false;
    // Using up the whole count brings the activity points to zero.
    Payment::UseItem(ItemIdEnum::DayActivePoint, Payment::GetItem(ItemIdEnum::DayActivePoint).Count,
                     ItemIdEnum::DayActivePoint);
}
