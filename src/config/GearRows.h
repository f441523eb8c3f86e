#pragma once
#include <string>

#include "engine/core/Fields.h"

// A weapon at one star stage and level.
struct Equip_Data {
    int id = 0;  // hero index × 3 + weapon slot
    std::string name;
    int level = 0;
    int stars = 0;  // star stage
    int qualitys = 0;
    int lifeAdd = 0, atkAdd = 0;
    float moveSpeedAdd = 0, critRateAdd = 0, critDamageAdd = 0, dodgeRateAdd = 0;
    int levelLimit = 0;                 // of this star stage
    int costCoin = 0, costDiamond = 0;  // of the step to the next level
    std::string costTechnologyStone;    // price of each star: "30;60;90"
    int relatedProperty = 0;
    FIELDS(id, name, level, stars, qualitys, lifeAdd, atkAdd, moveSpeedAdd, critRateAdd, critDamageAdd,
           dodgeRateAdd, levelLimit, costCoin, costDiamond, costTechnologyStone, relatedProperty)
};

// A holy item at one level. Its bonuses are shares: 0.05 is 5 %.
struct HallowData {
    int id = 0;
    std::string name;
    int level = 0;
    float lifeAddPercent = 0, atkAddPercent = 0, moveSpeedAddPercent = 0, critRateAddPercent = 0,
          critDamageAddPercent = 0, dodgeRateAddPercent = 0;
    int levelLimit = 0;
    int costCoin = 0, costDiamond = 0;  // of the step to the next level
    FIELDS(id, name, level, lifeAddPercent, atkAddPercent, moveSpeedAddPercent, critRateAddPercent,
           critDamageAddPercent, dodgeRateAddPercent, levelLimit, costCoin, costDiamond)
};

// An energy stone at one level: for each stat what every stone gives, and the range of what one stone rolls
// on top.
struct EnergyStone_Data {
    int id = 0;  // 1 to 30
    std::string name;
    int level = 0, quality = 0;
    int decomposeNum = 0;  // what taking it apart gives back
    float lifeBase = 0, lifeAddMin = 0, lifeAddMax = 0;
    float atkBase = 0, atkAddMin = 0, atkAddMax = 0;
    float moveSpeedBase = 0, moveSpeedAddMin = 0, moveSpeedAddMax = 0;
    float critRateBase = 0, critRateAddMin = 0, critRateAddMax = 0;
    float critDamageBase = 0, critDamageAddMin = 0, critDamageAddMax = 0;
    float dodgeRateAddMin = 0, dodgeRateAddMax = 0, dodgeRateBase = 0;
    int levelLimit = 0;
    int costCrystal = 0;  // equal stones that the next level takes
    FIELDS(id, name, level, quality, decomposeNum, lifeBase, lifeAddMin, lifeAddMax, atkBase, atkAddMin,
           atkAddMax, moveSpeedBase, moveSpeedAddMin, moveSpeedAddMax, critRateBase, critRateAddMin,
           critRateAddMax, critDamageBase, critDamageAddMin, critDamageAddMax, dodgeRateAddMin,
           dodgeRateAddMax, dodgeRateBase, levelLimit, costCrystal)
};
