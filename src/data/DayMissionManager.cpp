#include "data/DayMissionManager.h"

#include <algorithm>

#include "data/Payment.h"
#include "engine/core/Type.h"
#include "engine/services/Preferences.h"

COMPONENT(DayMissionManager, Component)

Ref<DayMissionManager> DayMissionManager::Instance;

// --- what the save keeps

static std::string keyOf(const DayMission& mission) {
    return std::string(enumName(mission.curMission)) + "DayMission";
}
static std::string keyOf(const DayActiveConfig& box) {
    return "DayActiveConfig" + std::to_string(box.id);
}

int DayMission::curCompeteNum() const {
    return Preferences::getInt(keyOf(*this));
}
void DayMission::setCurCompeteNum(int value) {
    Preferences::setInt(keyOf(*this), value);
}
bool DayMission::isGet() const {
    return Preferences::getInt(keyOf(*this) + "Get") == 1;
}
void DayMission::setIsGet(bool value) {
    Preferences::setInt(keyOf(*this) + "Get", value);
}

bool DayActiveConfig::isGet() const {
    return Preferences::getInt(keyOf(*this)) == 1;
}
void DayActiveConfig::setIsGet(bool value) {
    Preferences::setInt(keyOf(*this), value);
}

// --- the day

void DayMissionManager::wake() {
    Instance = this;
    SortList();
}

void DayMissionManager::SetMission(MissionEnum curMission, int num) {
    for (DayMission& mission : listMissions) {
        if (mission.curMission != curMission || mission.isGet()) continue;
        int left = std::max(0, mission.competeNums - mission.curCompeteNum());
        mission.setCurCompeteNum(mission.curCompeteNum() + std::min(num, left));
    }
    SortList();
}

void DayMissionManager::SortList() {
    auto place = [](const DayMission& mission) { return !mission.isReached() ? 1 : mission.isGet() ? 2 : 0; };
    std::ranges::stable_sort(listMissions, {}, place);
}

void DayMissionManager::ResetData() {
    for (DayMission& mission : listMissions) {
        mission.setCurCompeteNum(0);
        mission.setIsGet(false);
    }
    for (DayActiveConfig& box : curActiveConfigs)
        box.setIsGet(false);
    Payment::UseItem(ItemIdEnum::DayActivePoint, Payment::GetItem(ItemIdEnum::DayActivePoint).Count,
                     ItemIdEnum::DayActivePoint);
}
