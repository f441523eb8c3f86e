/*
 * Decides whether the red points for heroes, pets, weapons, skills, achievements and daily
 * missions light up, by comparing item counts with prices and levels with limits. The checks only
 * read, so they can be asked as often as needed. Hero, weapon and skill checks look at the current
 * hero, and CheckPetUpStar at the current pet.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "data/DayMissionManager.h"
#include "data/HeroLimit.h"
#include "data/Payment.h"
#include "data/PetExperience.h"

static int countOf(int itemId) {
    return Payment::GetItem(itemId).Count;
}

// Stats are numbered by their place in the array: life, attack, crit rate, crit damage, dodge
// rate. Another number gives a default row instead of reading past the array.
RolePropty_Data DataManager::GetCurRolePropTy_data(int i) const {
    const SavePlayer& hero = _savePlayers[curPlayerI];
    const int levels[] = {hero.lifeLevel, hero.atkLevel, hero.critRateLevel, hero.critDamageLevel,
                          hero.dodgeRateLevel};
    if (i < 0 || i >= int(std::size(levels))) return {};
    return ConfigData::Instance().proptyConfigData[curPlayerI][levels[i]];
}

bool DataManager::CheckRolePoint(int num) const {
    const SavePlayer& hero = _savePlayers[curPlayerI];
    if (!hero.isHave) return false;

    auto isTrainable = [&](int stat) {
        RolePropty_Data row = GetCurRolePropTy_data(stat);
        // A stat may not overtake its hero: at hero level 10, a stat at level 10 has to wait.
        return trainingAfter(row) && row.level < hero.level && countOf(ItemIdEnum::JinBi) > row.costCoin &&
               countOf(ItemIdEnum::ZuanShi) > row.costDaimond;
    };
    // A stat number asks about that stat alone. With -1 the answer covers the whole hero,
    // including a new star.
    if (num != -1) return isTrainable(num);

    const Hero_Data& row = ConfigData::Instance().roleConfigData[curPlayerI][hero.level];
    // The star limit is tested first, as a hero with all stars has no next price.
    if (hero.stageI < SavePlayer::maxStars && countOf(ItemIdEnum::Role_SuiPian) >= GetRoleCostUpNumStart(row))
        return true;
    return isTrainable(0) || isTrainable(1) || isTrainable(2) || isTrainable(3) || isTrainable(4);
}

bool DataManager::CheckPetUpStar() const {
    // The index is tested first because curPetI is negative when no pet is selected.
    if (curPetI < 0 || !_savePets[curPetI].isHave) return false;
    const Pet_Data& row = ConfigData::Instance().petConfigData[curPetI][_savePets[curPetI].petLevel];
    return countOf(ItemIdEnum::Pet01_SuiPian + curPetI) >= GetPetCostUpNumStart(row);
}

bool DataManager::CheckPetPoint() const {
    const bool hasFood = countOf(ItemIdEnum::PetAddSmallExp) > 0 || countOf(ItemIdEnum::PetAddNomalExp) > 0 ||
                         countOf(ItemIdEnum::PetAddHighExp) > 0;
    // One kind of food and one pet that may eat are enough, whichever pet is selected.
    return hasFood && std::ranges::any_of(_savePets, mayEat);
}

bool DataManager::CheckWeaponPoint() const {
    const SavePlayer& hero = _savePlayers[curPlayerI];
    // Only the first weapon counts for this point, even when the hero holds another one.
    if (!hero.saveWeapons[0].isHave) return false;
    const Equip_Data& row = weaponRow(curPlayerI, 0);
    // A level needs an owned hero and gold, a star needs only Kejishi. Either one lights the
    // point.
    const bool mayRise = hero.isHave && row.level < row.levelLimit,
               mayGetStar = hero.saveWeapons[0].weaponStars < WeaponProperty::maxStars;
    return (mayRise && countOf(ItemIdEnum::JinBi) >= row.costCoin) ||
           (mayGetStar && countOf(ItemIdEnum::Kejishi) >= GetWeaponCostUpNumStart(row));
}

bool DataManager::CheckSkillPoint(int num) const {
    auto mayRise = [this](int skill) {
        ConfigData& tables = ConfigData::Instance();
        const SavePlayer& hero = _savePlayers[curPlayerI];
        const int level = hero.saveSkills[skill].skillLevel;
        // The limit is read from the damage row of level 1, whatever level the skill has now.
        const SkillDamdge& first = tables.skillDamageConfigData[GetSkillDamageId(curPlayerI, skill)][1];
        // The lower of both limits applies: with hero level 10 and a limit of 8, a skill at level
        // 8 can't rise.
        return hero.isHave && level < std::min(hero.level, first.levelLimit) &&
               countOf(ItemIdEnum::XingZhiChen) >=
                   tables.skillUpConfigData[curPlayerI * 3 + skill][level].costStarDust;
    };
    // Any number other than 0 to 2 asks about all three skills.
    if (num >= 0 && num <= 2) return mayRise(num);
    return mayRise(0) || mayRise(1) || mayRise(2);
}

bool DataManager::CheckAchievePoint() const {
    return std::ranges::any_of(dicAchieve, [this](const AchievementSaveData& saved) {
        // Only the target of the current tier is compared, and an entry marked as completed stays
        // dark.
        return saved.Completed == 0 && isReached(saved);
    });
}

bool DataManager::CheckDayMissionPoint() const {
    // The mission manager must exist by now, since its instance is used without a test.
    return std::ranges::any_of(DayMissionManager::Instance->listMissions, [](const DayMission& mission) {
        return !mission.isGet() && mission.isReached();
    });
}
