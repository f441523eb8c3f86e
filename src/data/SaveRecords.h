#pragma once
#include <array>
#include <vector>

// What the save keeps of each hero, pet and holy item. Levels count from 1.

struct SkillProperty {
    int skillLevel = 1;
};

struct WeaponProperty {
    static constexpr int maxStage = 3, maxStars = 3;
    int weaponLevel = 1;
    int weaponStageI = 1;    // picks the item id of a hero's first weapon. Raised by RaiseWeaponStage only
    int weaponStars = 0;     // stars bought for tech stones
    int weaponSolt = 3;      // open energy-stone slots
    bool isHave = false;     // always true for a hero's first weapon
    bool isTempUse = false;  // lent for a trial
};

struct SkinProperty {
    bool isHave = false;  // the first skin comes with the hero
    bool isTempUse = false;
};

struct SavePlayer {
    static constexpr int maxStars = 6;
    bool isHave = false;
    bool isUse = false;  // the hero's trial has been used
    // As all heroes share them: every save copies saveRoleLevel and saveRoleExp here.
    int level = 1, curExp = 0;
    int stageI = 1;  // stars, from 1
    // Training of each stat.
    int lifeLevel = 1, atkLevel = 1, critRateLevel = 1, critDamageLevel = 1, dodgeRateLevel = 1;
    int weaponI = 0;   // the weapon in hand
    int curSkinI = 0;  // the worn skin
    int petI = 0;      // pet kept with the hero
    std::array<WeaponProperty, 3> saveWeapons;
    std::vector<SkinProperty> saveSkins;      // as many as roleSkinNum says
    std::array<SkillProperty, 7> saveSkills;  // menus raise the first three
};

struct PetProperty {
    static constexpr int maxStars = 5;
    bool isHave = false;
    bool isTempUse = false;  // on trial
    int petLevel = 1;
    int petStageI = 1;  // stars, from 1
    int curPetExp = 0;  // toward the next level
    std::array<SkillProperty, 3> saveSkills;
};

struct HallowProperty {
    bool isHave = false;
    bool isTempUse = false;
    int hallowLevel = 1;
};
