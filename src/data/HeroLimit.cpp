/*
 * Works out how far a hero may rise and how near his next level is, from his saved record and the
 * config row of his present level. The text for the screen is made from the same share, so both
 * agree.
 */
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

float heroExpShare(int hero) {
    // At the limit the experience isn't looked at, and the division below is skipped.
    if (!isHeroBelowLimit(hero)) return 1;
    const int exp = DataManager::Instance->_savePlayers.at(size_t(hero)).curExp;
    return float(exp) / float(ConfigData::Instance().roleConfigData[hero][levelOf(hero)].needExp);
}

std::string heroExpText(int hero) {
    constexpr float rounding = 0.001f;  // a share of 0.29 is a little less than that
    const int percent = int(heroExpShare(hero) * 100 + rounding);
    return fmt::format("{}{}%", DataManager::Instance->GetText("EXP"), percent);
}

// The current hero's limit caps the sum: from level 58 with a limit of 60, 5 levels lead to 60.
// The achievement gets the capped level.
void raiseHeroLevel(int levels) {
    DataManager& data = *DataManager::Instance;
    data.saveRoleLevel = std::min(data.saveRoleLevel + levels, heroLimit(data.curPlayerI));
    data.SetAchievement(AchievementType::LEVEL_BREAK, data.saveRoleLevel);
    data.SetSaveData();
    data.GetPower();
}
