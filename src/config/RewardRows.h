#pragma once
#include <string>
#include <vector>

#include "data/ItemIdEnum.h"
#include "engine/core/Fields.h"

// --- pairs that screens and grants share

struct itemGet {
    ItemIdEnum itemEnum{};
    int cnt = 0;
    FIELDS(itemEnum, cnt)
};

struct RewardItem {
    int rewardId = 0;
    int rewardNum = 0;
    FIELDS(rewardId, rewardNum)
};

struct CostItemNum {
    ItemIdEnum itemType{};
    int num = 0;
    FIELDS(itemType, num)
};

// --- rows

// One thing that a level may give. All five must be said: else it gives nothing.
struct ItemList {
    int id = 0;                  // item id; in the boss dungeon the number of a DropLibriay
    std::string name;            // text key
    int minNum = 0, maxNum = 0;  // the count is drawn below maxNum; equal numbers give exactly that many
    float achiveRate = -1;       // chance, from 0 to 1. -1: the table doesn't say
    FIELDS(id, name, minNum, maxNum, achiveRate)
    bool isWhole() const { return achiveRate >= 0; }
};

// What a level gives.
struct StageProduce_Data {
    int id = 0;
    std::string stageMode;
    int level = 0;
    std::vector<ItemList> produces, produces2;  // of the first win and of later ones
    int firstPassExp = 0, normalExp = 0;
    FIELDS(id, stageMode, level, produces, produces2, firstPassExp, normalExp)
};

struct GiftData {
    int id = 0;
    std::string name;
    std::vector<itemGet> awards;
    FIELDS(id, name, awards)
};

enum class AchievementType {
    PASS_CUSTOM = 1,
    PASS_CHECKPOINT_NOMAL,
    PASS_CHECKPOINT_HARD,
    DIAMOND_COST,
    COIN_COST,
    LEVEL_BREAK,
    POWER_BREAK,
    HAVE_PET,
    KILL_ENEMY,
    LOTTY_CUSTOM,
    SKIN_CUSTOM,
    MEET_DIFFICULTIES,
    MECHANICAL_NEMESIS,
    DRAGON_SLAYER,
    DANCING_DARKNESS,
    SAVIOR,
    STAR_COLLECTOR,
    UNYIELDING_HEART
};

struct AchievementData {
    int ID = 0;
    std::string Name, Icon;
    std::string Describe;  // key of a text in which {0} is the tier's target
    AchievementType Type{};
    int Tag = 0;
    std::vector<int> TargetValue, AwardItem, AwardCount;          // one entry a tier
    int CurrentValue = 0, Level = 0, Reached = 0, Completed = 0;  // where a new player starts
    FIELDS(ID, Name, Icon, Describe, Type, Tag, TargetValue, AwardItem, AwardCount, CurrentValue, Level,
           Reached, Completed)
};

struct Item_Data {
    int id = 0;
    std::string name, classify;
    int relatedIconID = 0;
    FIELDS(id, name, classify, relatedIconID)
};

struct Rewards_Data {
    int id = 0;
    std::string name;
    int level = 0;
    std::string rewards;
    FIELDS(id, name, level, rewards)
};
