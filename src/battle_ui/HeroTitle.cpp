/*
 * Turns the index of a hero or pet into what a screen shows: the config table gives a key,
 * DataManager the text for it, and the saved data the level and skin in use.
 */
#include "battle_ui/HeroTitle.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"

static std::string titled(const std::string& nameKey, int level) {
    const DataManager& data = *DataManager::Instance;
    return format("{0} {1}{2}", data.GetText(nameKey), data.GetText("LEVEL"), level);
}

// The table's keys may begin with the family's name, which the key of the text lacks.
static std::string heroNameKey(int hero) {
    constexpr std::string_view family = "赞多侠";
    // The saved level picks the table row, even when heroTitle prints another level.
    int level = DataManager::Instance->_savePlayers.at(size_t(hero)).level;
    std::string key = ConfigData::Instance().roleConfigData[hero][level].name;
    for (size_t at; (at = key.find(family)) != std::string::npos;)
        key.erase(at, family.size());
    return key;
}

std::string heroName(int hero) {
    return DataManager::Instance->GetText(heroNameKey(hero));
}

std::string heroTitle(int hero, int level) {
    return titled(heroNameKey(hero), level);
}

const engine::Sprite* heroPortrait(int hero) {
    // Portraits are numbered in runs of three: hero 2 in skin 1 gets 2 * 3 + 1 = 7. A skin index
    // above 2 would land on the next hero.
    constexpr int skins = 3;
    int skin = DataManager::Instance->_savePlayers.at(size_t(hero)).curSkinI;
    return engine::Sprite::find(fmt::format("Portraits/Hero{}", hero * skins + skin));
}

std::string petTitle(int pet) {
    int level = DataManager::Instance->_savePets.at(size_t(pet)).petLevel;
    return titled(ConfigData::Instance().petConfigData[pet][level].name, level);
}
