#include "data/LevelDrops.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/core/FieldTypes.h"
#include "level/LevelInfor.h"

int LevelDrop::roll() const {
    return Random::range(0.f, 1.f) > chance ? 0 : Random::range(least, most);
}

static std::optional<LevelDrop> readDrop(std::string_view entry) {
    std::vector<std::string_view> part = split(entry, ',');
    constexpr size_t parts = 5;  // item id, its name for those who read the table, least, most, chance
    if (part.size() != parts) return {};
    try {
        auto number = FieldReader<int>::read;
        return LevelDrop{number(part[0]), number(part[2]), number(part[3]), float(readNumber(part[4]))};
    } catch (const FieldError&) {
        return {};
    }
}

std::vector<std::optional<LevelDrop>> readDrops(const std::string& produces) {
    std::vector<std::optional<LevelDrop>> drops;
    for (std::string_view entry : split(produces, ';'))
        drops.push_back(readDrop(entry));
    constexpr size_t places = 5;
    if (drops.size() > places) drops.resize(places);
    return drops;
}

const StageProduce_Data* selectedProduce() {
    const DataManager& data = *DataManager::Instance;
    int level = data.selectChapterI;
    int key = data.selectChapterMode == HardMode ? DataManager::StarHardLevel + level : level;
    return ConfigData::Instance().levelProduceConfigData.find(key, level + 1);
}
