// Who the hero is and what he can do, from the save and the tables.
#include "combat/Player.h"
#include "combat/RoleSpawn.h"
#include "combat/Strike.h"
#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "engine/content/Checker.h"
#include "framework/DebugUtil.h"
#include "level/LevelManger.h"

// placeOfPet reads the list with at(), which throws past its end.
static Checker::AtLeast placesOfPets(3, &Player::PetTF, "PetTF");

// A pet on trial counts, too.
int Player::petId() const {
    // Gives -1 when no pet is chosen, or when the chosen one is neither owned nor on trial.
    const DataManager& data = *DataManager::Instance;
    int pet = data.curPetI;
    return pet >= 0 && (data._savePets.at(size_t(pet)).isHave || data.TryPetId == pet) ? pet : -1;
}

// Sets RoleID, level, stars and weapon, which ReadData and its parts look up their rows with, so
// it has to run before them. A lent hero takes all of these from the level and the save isn't
// read.
void Player::readIdentity(bool isRelive) {
    const LevelManger& levels = *LevelManger::Instance;
    if (levels.isUseAppointRole) {
        const AppointRoleProperty& lent = levels.AppointRolePropertys;
        RoleID = lent.RoleID;
        level = lent.level;
        roleStageI = lent.roleStageI;
        weaponID = lent.weaponID;
        weaponLv = lent.weaponLv;
        weaponStageI = lent.weaponStageI;
        return;
    }
    const DataManager& data = *DataManager::Instance;
    // On a revive he keeps his RoleID: CurIsUsePet tells who is in control now, which needn't be
    // the one being revived. His level and weapon are still read again.
    if (!isRelive) RoleID = levels.CurIsUsePet ? data.curPlayerArray[1] : data.curPlayerI;
    const SavePlayer& saved = data._savePlayers.at(size_t(RoleID));
    const WeaponProperty& weapon = saved.saveWeapons.at(size_t(saved.weaponI));
    level = saved.level;
    roleStageI = saved.stageI;
    weaponID = saved.weaponI;
    weaponLv = weapon.weaponLevel;
    weaponStageI = weapon.weaponStageI;
}

// Stars, skin, holy items and stones are always the player's own, also those of a hero on trial.
void Player::ReadData() {
    // Assigns the base values before anything is added, so that repeated calls don't pile up. The
    // order of the parts matters: holy items multiply what hero, stars and skin give, then weapon
    // and stones add to it, and a level's strongMultiple raises the whole sum.
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& saved = data._savePlayers.at(size_t(RoleID));
    const Hero_Data& hero = ConfigData::Instance().roleConfigData[RoleID][level];
    const Skin_Data skin = data.GetSkinDataByRoleID(RoleID).at(size_t(saved.curSkinI));

    StarBonus star = data.starBonus(RoleID);
    // With a star factor of 1.2, 1000 life in the table and a skin share of 0.1 this is 1.2 × 1000
    // × 1.1 = 1320.
    HpBase = star.factor * float(hero.life()) * (skin.life + 1);
    AttackBase = star.factor * float(hero.atk()) * (skin.atk + 1);
    // For the rates the stars add instead of multiplying, and the skin raises only the hero's own
    // part: 0.05 + 0.1 × (0.2 + 1) = 0.17.
    CritRate = star.critRate + hero.critRate() * (skin.critRate + 1);
    CritDamage = star.critDamage + hero.critDamage() * (skin.critDamage + 1);
    DodgeRate = star.dodgeRate + hero.dodgeRate() * (skin.dodgeRate + 1);
    DodgeBonus = star.factor * hero.dodgeBonus;
    moveSpeed = hero.moveSpeed;
    KillRate = hero.killRate;

    SetHallowDataAdd();
    SetWeaponDataAdd();
    SetStoneDataAdd();

    if (const LevelInfor* played = LevelManger::Instance->playedLevel(); played && played->isStrongPlayer)
        for (float* stat : {&AttackBase, &HpBase, &CritRate, &CritDamage, &DodgeRate, &DodgeBonus})
            *stat *= played->strongMultiple;
}

// Holy items raise each stat by a share of itself.
void Player::SetHallowDataAdd() {
    // Must come before weapon and stones, or it would raise them, too: attack 100 with a factor of
    // 1.1 and a weapon of 20 gives 130, not 132.
    StatBonus holy = DataManager::Instance->holyFactors();
    AttackBase *= holy.atk;
    HpBase *= holy.life;
    CritRate *= holy.critRate;
    CritDamage *= holy.critDamage;
    DodgeRate *= holy.dodgeRate;
}

void Player::SetWeaponDataAdd() {
    // What counts is the save: a weapon that it doesn't mark as owned adds nothing.
    if (!DataManager::Instance->_savePlayers[size_t(RoleID)].saveWeapons.at(size_t(weaponID)).isHave) return;
    constexpr int weaponsOfHero = 3;
    // The table numbers the weapons of all heroes in one row: hero 2 with weapon 1 has id 7.
    int id = RoleID * weaponsOfHero + weaponID;
    const Equip_Data& weapon = ConfigData::Instance().equipConfigData[id][weaponStageI][weaponLv];
    HpBase += float(weapon.lifeAdd);
    AttackBase += float(weapon.atkAdd);
    CritRate += weapon.critRateAdd;
    // The one stat that the weapon multiplies: 1.5 with an add of 0.1 becomes 1.65. Stones come
    // later, so their critical damage isn't raised by it.
    CritDamage *= 1 + weapon.critDamageAdd;
    DodgeRate += weapon.dodgeRateAdd;
}

void Player::SetStoneDataAdd() {
    const DataManager& data = *DataManager::Instance;
    if (!data._savePlayers[size_t(RoleID)].saveWeapons.at(size_t(weaponID)).isHave) return;
    StatBonus stones = data.stoneBonus(RoleID, weaponID);
    HpBase += stones.life;
    AttackBase += stones.atk;
    CritRate += stones.critRate;
    CritDamage += stones.critDamage;
    DodgeRate += stones.dodgeRate;
}

// ---------------------------------------------------------------- for events of scenes, and later code

void Player::SetPetDataAdd() {
    // Adds to the base values as they stand, so a second call adds the pets again. ReadData
    // assigns these values anew and drops what was added here.
    const auto& pets = DataManager::Instance->_savePets;
    constexpr int share = 10;
    for (int pet = 0; pet < int(pets.size()); ++pet) {
        if (!pets[size_t(pet)].isHave) continue;
        const Pet_Data& row = ConfigData::Instance().petConfigData[pet][pets[size_t(pet)].petLevel];
        HpBase += float(row.life / share);
        AttackBase += float(row.atk / share);
    }
}

void Player::SetSkillAttackData() {
    const SavePlayer& saved = DataManager::Instance->_savePlayers.at(size_t(RoleID));
    // Skills and saved levels belong together by slot; slots that only one of the lists has are
    // left out.
    for (size_t slot = 0; slot < std::min(skills.size(), saved.saveSkills.size()); ++slot) {
        const NormalSkill& skill = *skills[slot].MidSkill;
        int id = int(skill.skillTypeId), skillLevel = saved.saveSkills[slot].skillLevel;
        const auto* levels = ConfigData::Instance().skillDamageConfigData.find(id);
        // A skill or level missing in the table ends the whole method: this slot and those after
        // it keep the numbers they had.
        if (!levels)
            return DebugUtil::Error(fmt::format("找不到技能{},技能xml表有问题，策划请检查配置表", id));
        const SkillDamdge* row = levels->find(skillLevel);
        if (!row)
            return DebugUtil::Error(fmt::format("{},技能xml表有问题，策划请检查配置表,找不到技能等级{}的数值",
                                                levels->begin()->second.name, skillLevel));
        // An empty cell is only reported, and the loop goes on.
        if (row->damagePointAmount.empty())
            DebugUtil::Error(fmt::format("{},等级{}没有配置DamagePoints", row->name, skillLevel));

        // With a ';' in the cell each step looks for the pair of its own number. Without one there
        // is a single pair, and only step 0 gets it.
        bool isForEachStep = row->damagePointAmount.find(';') != std::string::npos;
        for (size_t step = 0; step < (isForEachStep ? skill.SkillSteps.size() : 1); ++step) {
            std::optional<vec2> pair = Strike::damagePair(row->damagePointAmount, int(step));
            const Ref<Object>& striking = skill.SkillSteps.at(step).skillStepTF;
            // Steps without a pair, a striking object or a RoleSpawn on it keep their numbers.
            if (Ref<RoleSpawn> spawn = pair && striking ? striking->get<RoleSpawn>() : nullptr)
                spawn->setParma(pair->x, pair->y);
        }
    }
}

bool Player::BeAttackBuff(float attackBuffRate) const {
    return Strike::draw(attackBuffRate);
}
