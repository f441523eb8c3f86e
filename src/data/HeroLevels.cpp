/*
 * Reads a hero's level cap from the config row of his present level and tells whether he is below
 * it.
 */
#include "data/HeroLevels.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"

static int levelOf(int hero) {
    return DataManager::Instance->_savePlayers.at(size_t(hero)).level;
}

int levelCapOf(int hero) {
    return ConfigData::Instance().roleConfigData[hero][levelOf(hero)].levelLimit;
}

bool canGainLevels(int hero) {
    return levelOf(hero) < levelCapOf(hero);
}
