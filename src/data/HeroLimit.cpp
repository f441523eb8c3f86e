#include "data/HeroLimit.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"

bool isHeroBelowLimit() {
    const DataManager& data = *DataManager::Instance;
    int level = data._savePlayers.at(size_t(data.curPlayerI)).level;
    return level < ConfigData::Instance().roleConfigData[data.curPlayerI][level].levelLimit;
}
