/*
 * Computes one power number per hero from level, stars, holy items, pets, weapon, stones and
 * skills. GetPower sums up the pets once, lets powerOf combine the rest for each hero, and stores
 * the results in fighterPower. It then raises the power achievement to the best owned hero. The
 * numbers are a snapshot, so GetPower has to run again after any of those inputs change.
 */
#include "config/ConfigData.h"
#include "data/DataManager.h"

// Indexed by hero, so it needs at least as many places as _savePlayers has entries.
std::array<int, 5> DataManager::fighterPower{};

// What pets give to each hero's power.
struct DataManager::PetPower {
    double own = 0;           // their own power
    float life = 0, atk = 0;  // with their stars
};

void DataManager::GetPower() {
    PetPower pets;
    for (int i = 0; i < int(_savePets.size()); ++i) {
        if (!_savePets[i].isHave) continue;
        const Pet_Data& pet = ConfigData::Instance().petConfigData[i][_savePets[i].petLevel];
        // With life 100, attack 10, crit rate 0.1, crit damage 0.5 and no basic value this gives
        // 60 + 40 + 6 = 106.
        pets.own += 0.6 * pet.life + 4.0 * pet.atk +
                    double(pet.critRate) * (double(pet.critDamage) + 1) * (4.0 * pet.atk) + pet.petBasic;
        // Stars count from 1 and the list from 0. An owned pet with stage 0, or with more stars
        // than rows, makes at() throw.
        float star = GetCurPetStarProptyList(i).at(_savePets[i].petStageI - 1).addNum;
        pets.life += star * pet.life;
        pets.atk += star * pet.atk;
    }
    int best = 0;
    for (int hero = 0; hero < int(_savePlayers.size()); ++hero) {
        fighterPower[hero] = powerOf(hero, pets);
        // Power is worked out for heroes not yet owned too, but they don't count towards the
        // achievement.
        if (_savePlayers[hero].isHave) best = std::max(best, fighterPower[hero]);
    }
    AchievementSaveData* reached = GetAchieve(AchievementType::POWER_BREAK);
    // The record only rises, so switching to weaker gear does not take progress away.
    if (reached && best > reached->CurrentValue) reached->CurrentValue = best;
}

StarBonus DataManager::starBonus(int hero) const {
    std::vector<StarProperty> stars = GetCurRoleStarProptyList(hero);
    size_t reached = size_t(_savePlayers.at(hero).stageI);
    // The factor comes from the star reached alone, while the shares below add up over all stars
    // so far. At stage 3 that means the factor of row 3 and the shares of rows 1 to 3, which
    // requires rows in star order.
    StarBonus bonus{.factor = stars.at(reached - 1).addNum};
    for (const StarProperty& star : std::span(stars).first(reached)) {
        // Table values are percentages: 5 becomes 0.05.
        float share = star.addPropty / 100;
        if (star.type == ProptyType::ROLE_PROPETRY03) bonus.critRate += share;
        if (star.type == ProptyType::ROLE_PROPETRY04) bonus.critDamage += share;
        if (star.type == ProptyType::ROLE_PROPETRY05) bonus.dodgeRate += share;
    }
    return bonus;
}

StatBonus DataManager::holyFactors() const {
    // Factors start at 1 and the items add to them rather than multiply: two items with 0.1 each
    // give 1.2, and no items leave the stats unchanged.
    StatBonus factors{1, 1, 1, 1, 1};
    for (int i = 0; i < int(_saveHallows.size()); ++i) {
        if (!_saveHallows[i].isHave) continue;
        const HallowData& holy = ConfigData::Instance().hallowConfigData[i][_saveHallows[i].hallowLevel];
        factors.life += holy.lifeAddPercent;
        factors.atk += holy.atkAddPercent;
        factors.critRate += holy.critRateAddPercent;
        factors.critDamage += holy.critDamageAddPercent;
        factors.dodgeRate += holy.dodgeRateAddPercent;
    }
    return factors;
}

StatBonus DataManager::stoneBonus(int hero, int weapon) const {
    StatBonus bonus;
    // Stones are looked up by the weapon's item id, which for the first weapon changes with its
    // stage.
    for (auto& [slot, stone] : EnergyStoneStore::GetWeaponStone(GetWeaponItemId(hero, weapon))) {
        bonus.life += stone.lifeAdd();
        bonus.atk += stone.atkAdd();
        bonus.critRate += stone.critRateAdd();
        bonus.critDamage += stone.critDamageAdd();
        bonus.dodgeRate += stone.dodgeRateAdd();
    }
    return bonus;
}

// The hero as stars and holy items make him, with a tenth of the pets, the weapon in hand and its stones.
int DataManager::powerOf(int hero, const PetPower& pets) const {
    const SavePlayer& saved = _savePlayers[hero];
    const Hero_Data& own = ConfigData::Instance().roleConfigData[hero][saved.level];
    const Equip_Data& weapon = weaponRow(hero, saved.weaponI);
    StarBonus star = starBonus(hero);
    StatBonus holy = holyFactors(), stones = stoneBonus(hero, saved.weaponI);
    // Star and holy factors multiply only the hero's own stats, and the rest is added flat. With
    // factors 1.2 and 1.1, own life 1000, pets 500, weapon 50 and stones 20, life is 1320 + 50 +
    // 50 + 20 = 1440.
    float life = star.factor * holy.life * own.life() + pets.life / 10 + weapon.lifeAdd + stones.life;
    float atk = star.factor * holy.atk * own.atk() + pets.atk / 10 + weapon.atkAdd + stones.atk;
    float critRate =
        star.factor * holy.critRate * (star.critRate + own.critRate()) + weapon.critRateAdd + stones.critRate;
    float critDamage = star.factor * holy.critDamage * (star.critDamage + own.critDamage()) +
                       weapon.critDamageAdd + stones.critDamage;
    float dodgeRate = star.factor * holy.dodgeRate * (star.dodgeRate + own.dodgeRate()) +
                      weapon.dodgeRateAdd + stones.dodgeRate;

    int skillLevels =
        saved.saveSkills[0].skillLevel + saved.saveSkills[1].skillLevel + saved.saveSkills[2].skillLevel;
    // Each skill level adds a hundredth of attack, so 30 levels in total add 30 percent of it. The
    // crit term uses the same weight of 4 per attack as the plain one.
    double power = pets.own / 10 + 4.0 * atk + 0.6 * life + 4.0 * atk * (critDamage + 1.0) * critRate +
                   500.0 * dodgeRate + double(atk) * skillLevels / 100;
    return int(std::nearbyint(power));  // halves go to the even neighbour
}
