#pragma once
#include <string>

#include "engine/core/Fields.h"

// A pet at one level.
struct Pet_Data {
    int id = 0;
    std::string name;
    int level = 0;
    int stars = 0;  // with which the pet starts
    int life = 0, atk = 0;
    float moveSpeed = 0, critRate = 0, critDamage = 0;
    int changeCd = 0;  // seconds that a summoned pet stays
    int levelLimit = 0;
    int needExp = 0;                                      // experience from this level to the next
    int costCoin = 0, costDiamond = 0, costFragment = 0;  // of the step to the next level
    std::string costTechnologyStone;                      // price of each star: "10;20;30"
    int passiveSkill = 0;
    std::string passiveSkillDetail;
    int petBasic = 0;           // what the pet adds to the power rating for being there
    int creatCostFragment = 0;  // fragments that make the pet
    int buyCostType = 0;        // currency of its purchase
    FIELDS(id, name, level, stars, life, atk, moveSpeed, critRate, critDamage, changeCd, levelLimit, needExp,
           costCoin, costDiamond, costFragment, costTechnologyStone, passiveSkill, passiveSkillDetail,
           petBasic, creatCostFragment, buyCostType)
};

// An enemy kind at one level.
struct Monster_Data {
    int id = 0;  // EnemyType
    std::string name;
    int level = 0;
    int life = 0, atk = 0;
    float moveSpeed = 0;
    int shieldValue = 0;
    int levelLimit = 0;
    int monsterDrop = 0;  // what it drops, how often (a share) and how much
    float dropRate = 0;
    int dropAmount = 0;
    FIELDS(id, name, level, life, atk, moveSpeed, shieldValue, levelLimit, monsterDrop, dropRate, dropAmount)
};

struct PropertyDamage_Data {
    int id = 0;
    std::string name;
    int level = 0;
    float triggerRate = 0, duration = 0;
    int levelLimit = 0, perTimeTamage = 0;
    float rateUp = 0;
    FIELDS(id, name, level, triggerRate, duration, levelLimit, perTimeTamage, rateUp)
};
