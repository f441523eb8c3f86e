#include "config/ConfigData.h"
#include "data/DataManager.h"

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
        pets.own += 0.6 * pet.life + 4.0 * pet.atk +
                    double(pet.critRate) * (double(pet.critDamage) + 1) * (4.0 * pet.atk) + pet.petBasic;
        float star = GetCurPetStarProptyList(i).at(_savePets[i].petStageI - 1).addNum;
        pets.life += star * pet.life;
        pets.atk += star * pet.atk;
    }
    int best = 0;
    for (int hero = 0; hero < int(_savePlayers.size()); ++hero) {
        fighterPower[hero] = powerOf(hero, pets);
        if (_savePlayers[hero].isHave) best = std::max(best, fighterPower[hero]);
    }
    AchievementSaveData* reached = GetAchieve(AchievementType::POWER_BREAK);
    if (reached && best > reached->CurrentValue) reached->CurrentValue = best;
}

int DataManager::powerOf(int hero, const PetPower& pets) const {
    const ConfigData& tables = ConfigData::Instance();
    const SavePlayer& saved = _savePlayers[hero];

    // --- holy items: shares of the hero's own stats
    float holyLife = 1, holyAtk = 1, holyCritRate = 1, holyCritDamage = 1, holyDodgeRate = 1;
    for (int i = 0; i < int(_saveHallows.size()); ++i) {
        if (!_saveHallows[i].isHave) continue;
        const HallowData& holy = tables.hallowConfigData[i][_saveHallows[i].hallowLevel];
        holyLife += holy.lifeAddPercent;
        holyAtk += holy.atkAddPercent;
        holyCritRate += holy.critRateAddPercent;
        holyCritDamage += holy.critDamageAddPercent;
        holyDodgeRate += holy.dodgeRateAddPercent;
    }

    // --- stars: a factor on the hero's own stats, and percent points on some
    std::vector<StarProperty> stars = GetCurRoleStarProptyList(hero);
    float star = stars.at(saved.stageI - 1).addNum;
    float starCritRate = 0, starCritDamage = 0, starDodgeRate = 0;
    for (const StarProperty& one : std::span(stars).first(saved.stageI)) {
        if (one.type == ProptyType::ROLE_PROPETRY03) starCritRate += one.addPropty / 100;
        if (one.type == ProptyType::ROLE_PROPETRY04) starCritDamage += one.addPropty / 100;
        if (one.type == ProptyType::ROLE_PROPETRY05) starDodgeRate += one.addPropty / 100;
    }

    // --- the hero, a tenth of the pets, the weapon in hand
    const Hero_Data& own = tables.roleConfigData[hero][saved.level];
    const Equip_Data& weapon = weaponRow(hero, saved.weaponI);
    float life = star * holyLife * own.life() + pets.life / 10 + weapon.lifeAdd;
    float atk = star * holyAtk * own.atk() + pets.atk / 10 + weapon.atkAdd;
    float critRate = star * holyCritRate * (starCritRate + own.critRate()) + weapon.critRateAdd;
    float critDamage = star * holyCritDamage * (starCritDamage + own.critDamage()) + weapon.critDamageAdd;
    float dodgeRate = star * holyDodgeRate * (starDodgeRate + own.dodgeRate()) + weapon.dodgeRateAdd;

    // --- the energy stones in the weapon
    for (auto& [slot, stone] : EnergyStoneStore::GetWeaponStone(GetWeaponItemId(hero, saved.weaponI))) {
        life += stone.lifeAdd();
        atk += stone.atkAdd();
        critRate += stone.critRateAdd();
        critDamage += stone.critDamageAdd();
        dodgeRate += stone.dodgeRateAdd();
    }

    int skillLevels =
        saved.saveSkills[0].skillLevel + saved.saveSkills[1].skillLevel + saved.saveSkills[2].skillLevel;
    double power = pets.own / 10 + 4.0 * atk + 0.6 * life + 4.0 * atk * (critDamage + 1.0) * critRate +
                   500.0 * dodgeRate + double(atk) * skillLevels / 100;
    return int(std::nearbyint(power));  // halves go to the even neighbour
}
