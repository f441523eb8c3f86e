/*
 * Turns reward tables into results: a random count for one drop, and the produce row that fits the
 * level and mode chosen in DataManager.
 */
#include "data/LevelDrops.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "level/LevelInfor.h"

int rollCount(const ItemList& drop) {
    // A rate of 1 or more can't fail, since the roll goes no higher than 1.
    return Random::range(0.f, 1.f) > drop.achiveRate ? 0 : Random::range(drop.minNum, drop.maxNum);
}

const StageProduce_Data* selectedProduce() {
    const DataManager& data = *DataManager::Instance;
    int level = data.selectChapterI;
    int key = data.selectChapterMode == HardMode ? DataManager::StarHardLevel + level : level;
    return ConfigData::Instance().levelProduceConfigData.find(key, level + 1);
}
