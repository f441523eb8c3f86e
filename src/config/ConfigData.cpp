/*
 * Reads the game's tables from XML into maps keyed by id, and below that by level or stars where
 * the rows have them. The first call of Instance makes the component, whose wake sets up the
 * layers and then loads the tables; a missing, damaged or unexpectedly empty file ends in Fatal.
 * Two static helpers build tables from the caller's rows or from a text, and touch no member.
 */
#include "config/ConfigData.h"

#include "config/ConstData.h"
#include "engine/content/Resources.h"
#include "engine/content/Rows.h"
#include "engine/core/Fatal.h"

Ref<ConfigData> ConfigData::instance;

ConfigData& ConfigData::Instance() {
    // Relies on add running wake at once, since wake is what sets instance for the line below.
    if (!instance) World::create("ConfigData").add<ConfigData>();
    return *instance;
}

void ConfigData::wake() {
    instance = this;
    object().keepAcrossScenes();
    ConstData::init();
    loadConfigData();
}

namespace {

template <class Row>
std::vector<Row> readTable(const std::string& name, const char* rowName = "") {
    std::string resource = "ConfigData/" + name;
    if (!Resources::exists(resource))
        throw Fatal{fmt::format("The game's files are not complete: {}.xml is missing.",
                                Resources::path(resource).string())};
    XmlFile file(resource);
    if (!file.fault().empty()) throw Fatal{fmt::format("The game's files are damaged: {}", file.fault())};
    std::vector<Row> rows = readRows<Row>(file, rowName);
    // A game without the numbers of a table would take the player's levels for faults.
    constexpr std::array mayBeEmpty{"PropertyDamage_Data", "Item_Data", "Rewards_Data", "StarUpCost_Data"};
    if (rows.empty() && std::ranges::find(mayBeEmpty, name) == mayBeEmpty.end())
        throw Fatal{fmt::format("The game's files are damaged: {}: there are no rows", file.name())};
    return rows;
}

// In all tables the first row of a key counts.
template <class Row>
void load(ConfigMap<Row>& map, const std::string& name, int Row::*id, const char* rowName = "") {
    map.setName(name);
    for (Row& row : readTable<Row>(name, rowName)) {
        // Read before the move below, after which the contents of row can't be relied on.
        int key = row.*id;
        if (!map.add(key, std::move(row))) Log::warning("{}: there is more than one row {}", name, key);
    }
}

template <class Row>
void load(ConfigMap<ConfigMap<Row>>& map, const std::string& name) {
    // Has to come first: inner() builds the name of each inner map from it, so that asking for a
    // missing level 7 of hero 2 reports "Hero_Data 2 has no row 7".
    map.setName(name);
    for (Row& row : readTable<Row>(name)) {
        int id = row.id, level = row.level;
        // Rows of one id share an inner map; a repeated level is dropped without a warning.
        map.inner(id).add(level, std::move(row));
    }
}

}  // namespace

void ConfigData::loadConfigData() {
    load(proptyConfigData, "RolePropty_Data");
    load(roleConfigData, "Hero_Data");
    load(enemyConfigdata, "Monster_Data");
    load(petConfigData, "Pet_Data");
    load(propertyDamageConfigData, "PropertyDamage_Data");
    load(itemConfigData, "Item_Data", &Item_Data::id);
    equipConfigData.setName("Equip_Data");
    for (Equip_Data& row : readTable<Equip_Data>("Equip_Data")) {
        int id = row.id, stars = row.stars, level = row.level;
        // Hero 2 with weapon slot 1 has id 7, so its row for star stage 3 and level 10 is found
        // under [7][3][10].
        equipConfigData.inner(id).inner(stars).add(level, std::move(row));
    }
    load(skinConfigData, "Skin_Data", &Skin_Data::id);
    load(stoneConfigData, "EnergyStone_Data");
    load(skillDamageConfigData, "SkillDamage_Data");
    load(skillUpConfigData, "SkillLevelUp_Data");
    load(levelProduceConfigData, "StageProduce_Data");
    // Only reports: a row with incomplete drops stays in the table. Drops with id 0 are passed
    // over.
    for (const auto& [id, levels] : levelProduceConfigData)
        for (const auto& [level, row] : levels)
            for (const auto* drops : {&row.produces, &row.produces2})
                for (const ItemList& drop : *drops)
                    if (!drop.isWhole() && drop.id != 0)
                        Log::error("StageProduce_Data: row {}: {},{} lacks some of its five values", id,
                                   drop.id, drop.name);
    load(rewardsConfigData, "Rewards_Data");
    load(hallowConfigData, "Hallow_Data");
    load(starsUpConfigData, "StarUpCost_Data");
    load(giftConfigData, "Gift_Data", &GiftData::id);
    load(achieveConfigData, "AchievementData", &AchievementData::ID, "AchievementData");
}

// ---------------------------------------------------------------- tables that later code brings

ConfigMap<ConfigMap<CostTech_Data>> ConfigData::GetStarCostUpDicConf(const std::vector<CostTech_Data>& rows) {
    ConfigMap<ConfigMap<CostTech_Data>> map;
    for (const CostTech_Data& row : rows)
        map.inner(row.id).add(row.star, row);
    return map;
}

ConfigData::TextTable ConfigData::ReadTxt(const std::string& path) {
    std::string text = Resources::text(path).value_or("");
    // Takes out spaces inside cells too. It must precede split, whose views point into text.
    std::erase_if(text, [](char c) { return c == '\r' || c == ' '; });
    TextTable table;
    std::vector<std::string_view> columns;
    for (std::string_view line : split(text, '\n')) {
        std::vector<std::string_view> cells = split(line, ',');
        if (columns.empty()) {
            columns = cells;
            continue;
        }
        if (line.empty()) continue;
        auto& row = table[std::string(cells[0])];
        // Under a first line "id,hp,atk" the line "5,20" fills only the hp of row 5; cells beyond
        // the last named column are dropped. A later line with the same first cell overwrites the
        // earlier one, unlike in ConfigMap.
        for (size_t i = 1; i < std::min(cells.size(), columns.size()); ++i)
            row[std::string(columns[i])] = cells[i];
    }
    return table;
}

COMPONENT(ConfigData, Component)
