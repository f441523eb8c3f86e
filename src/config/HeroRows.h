#pragma once
#include <string>

#include "engine/core/Fields.h"

// Rows of the tables about heroes, their skins and their skills. The fields are the tables' attributes; a
// name is a key of the language table, chances and bonuses are shares (0.05 is 5 %) unless a comment says
// otherwise.

// A hero at one level.
struct Hero_Data {
    int id = 0;  // hero index
    std::string name;
    int needExp = 0;  // experience from this level to the next
    int level = 0;
    int stars = 0;
    int baselife = 0, baseatk = 0;
    float moveSpeed = 0;  // units a second
    float basecritRate = 0, basecritDamage = 0, basedodgeRate = 0;
    float killRate = 0, dodgeBonus = 0;
    int levelLimit = 0;                                  // no upgrade from this level on
    int costCoin = 0, costDaimond = 0, costCrystal = 0;  // of the step to the next level
    std::string costTechnologyStone;                     // price of each star, the first first: "20;40;60"
    FIELDS(id, name, needExp, level, stars, baselife, baseatk, moveSpeed, basecritRate, basecritDamage,
           basedodgeRate, killRate, dodgeBonus, levelLimit, costCoin, costDaimond, costCrystal,
           costTechnologyStone)

    // The base value and what the player trained on top of it.
    int life() const;
    int atk() const;
    float critRate() const;
    float critDamage() const;
    float dodgeRate() const;
};

// What training a hero's stats to one level adds.
struct RolePropty_Data {
    int id = 0;  // hero index
    int level = 0;
    int life = 0, atk = 0;
    float critRate = 0, critDamage = 0, dodgeRate = 0;
    int costCoin = 0;  // of one step from this level; below 1: it costs diamonds
    int costDaimond = 0;
    FIELDS(id, level, life, atk, critRate, critDamage, dodgeRate, costCoin, costDaimond)
};

struct Skin_Data {
    int id = 0;
    int playerId = 0;   // hero index
    int skinIndex = 0;  // number within its hero
    std::string name;
    float life = 0, atk = 0, critRate = 0, critDamage = 0, dodgeRate = 0;  // added to the hero's
    int skillId = 0;  // skill slot that the skin strengthens, and by how much
    float addSkillNum = 0;
    int costType = 0;  // currency of the price
    float price = 0;
    FIELDS(id, playerId, skinIndex, name, life, atk, critRate, critDamage, dodgeRate, skillId, addSkillNum,
           costType, price)
};

// What a skill does at one level.
struct SkillDamdge {
    int id = 0;
    std::string name;
    int level = 0;
    // For each damage node a pair "share of the attacker's attack,flat value", joined by ";".
    std::string damagePointAmount;
    float SkillCD = 0;
    int levelLimit = 0;
    int relatedProperty = 0;
    std::string classify;
    int isRestore = 0;
    int isDamage = 0;          // 1: menus show the damage, else what it restores
    std::string restorePoint;  // same form as damagePointAmount
    float percentDamageMultiple = 0, constDamageMultiple = 0;  // scale the two numbers of each pair
    FIELDS(id, name, level, damagePointAmount, SkillCD, levelLimit, relatedProperty, classify, isRestore,
           isDamage, restorePoint, percentDamageMultiple, constDamageMultiple)
};

// Price of a hero's skill step.
struct SkillLevelUp_Data {
    int id = 0;  // hero index × 3 + skill slot
    std::string name;
    int level = 0, levelLimit = 0;
    int costCoin = 0, costStarDust = 0, costDiamond = 0;
    FIELDS(id, name, level, levelLimit, costCoin, costStarDust, costDiamond)
};

struct StarsUpCostData {
    int id = 0;
    std::string name;
    int level = 0, starsLimit = 0, costCrystal = 0, costPetFragment = 0, costCoin = 0;
    std::string classify;
    FIELDS(id, name, level, starsLimit, costCrystal, costPetFragment, costCoin, classify)
};
