#pragma once
#include "config/ConfigMap.h"
#include "config/FighterRows.h"
#include "config/GearRows.h"
#include "config/HeroRows.h"
#include "config/RewardRows.h"
#include "framework/Game.h"

// What a star of a weapon takes.
struct CostTech_Data {
    int id = 0, star = 0;
    int count = 0;  // tech stones
    FIELDS(id, star, count)
};

// All tables of the game, read once at the start.
class ConfigData : public Component {
public:
    // The one object; made, and its tables read, at first use.
    static ConfigData& Instance();

    void wake() override;

    ConfigMap<ConfigMap<RolePropty_Data>> proptyConfigData;  // hero index, training level
    ConfigMap<ConfigMap<Hero_Data>> roleConfigData;          // hero index, level
    ConfigMap<ConfigMap<Monster_Data>> enemyConfigdata;      // EnemyType, level
    ConfigMap<ConfigMap<Pet_Data>> petConfigData;            // pet id, level
    ConfigMap<ConfigMap<PropertyDamage_Data>> propertyDamageConfigData;
    ConfigMap<Item_Data> itemConfigData;
    ConfigMap<ConfigMap<ConfigMap<Equip_Data>>> equipConfigData;  // hero × 3 + weapon slot, stars, level
    ConfigMap<Skin_Data> skinConfigData;
    ConfigMap<ConfigMap<EnergyStone_Data>> stoneConfigData;     // 1 to 30, level
    ConfigMap<ConfigMap<SkillDamdge>> skillDamageConfigData;    // skill id, level
    ConfigMap<ConfigMap<SkillLevelUp_Data>> skillUpConfigData;  // hero × 3 + skill slot, level
    ConfigMap<ConfigMap<StageProduce_Data>> levelProduceConfigData;
    ConfigMap<ConfigMap<Rewards_Data>> rewardsConfigData;
    ConfigMap<ConfigMap<HallowData>> hallowConfigData;  // holy item, level
    ConfigMap<ConfigMap<StarsUpCostData>> starsUpConfigData;
    ConfigMap<GiftData> giftConfigData;
    ConfigMap<AchievementData> achieveConfigData;

    // --- for tables that later code brings
    static ConfigMap<ConfigMap<CostTech_Data>> GetStarCostUpDicConf(const std::vector<CostTech_Data>& rows);
    // Text with commas between: the first line names the columns. Answers the cells by the first of their
    // line and by column.
    using TextTable = std::map<std::string, std::map<std::string, std::string>>;
    static TextTable ReadTxt(const std::string& path);

private:
    static Ref<ConfigData> instance;
    void loadConfigData();
};
