#include "data/HeroLimit.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"

static int levelOf(int hero) {
    return DataManager::Instance->_savePlayers.at(size_t(hero)).level;
}

int heroLimit(int hero) {
    return ConfigData::Instance().roleConfigData[hero][levelOf(hero)].levelLimit;
}

bool isHeroBelowLimit(int hero) {
    return levelOf(hero) < heroLimit(hero);
}

bool isHeroBelowLimit() {
    return isHeroBelowLimit(DataManager::Instance->curPlayerI);
}

const RolePropty_Data* trainingAfter(const RolePropty_Data& row) {
    return ConfigData::Instance().proptyConfigData.find(row.id, row.level + 1);
}

void raiseHeroLevel(int levels) {
    DataManager& data = *DataManager::Instance;
    data.saveRoleLevel = std::min(data.saveRoleLevel + levels, heroLimit(data.curPlayerI));
    data.SetAchievement(AchievementType::LEVEL_BREAK, data.saveRoleLevel);
    data.SetSaveData();
    data.GetPower();
}
