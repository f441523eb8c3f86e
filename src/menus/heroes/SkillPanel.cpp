/*
 * Shows one skill with its icon, name, level, description and damage. Init does so for a skill of
 * the current hero, InitPet for the first skill of the current pet. Both set the icon themselves
 * and pass the rest to show, which switches the panel on.
 */
#include "menus/heroes/SkillPanel.h"

#include "config/ConfigData.h"
#include "data/DataManager.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/SkillDamage.h"

COMPONENT(SkillPanel, Component)

void SkillPanel::show(const std::string& name, int level, const std::string& description,
                      const std::string& damage) {
    const DataManager& data = *DataManager::Instance;
    object().setActive(true);
    // Name and description are keys that are looked up here, while damage arrives as finished
    // text.
    txt_SkillName->text = data.GetText(name);
    txt_SkillLevel->text = data.GetText("LEVEL") + std::to_string(level);
    txt_SkillDes->text = data.GetText(description);
    txt_Damage->text = damage;
}

void SkillPanel::Init(int slot) {
    const DataManager& data = *DataManager::Instance;
    constexpr int describedOfOne = 2;
    // Slots count from 1: hero 3 with slot 2 reads description 3 * 2 + 2 - 1 = 7.
    const HeroSkill skill{slot};
    img_skillIcon->sprite = skill.icon();
    show(skill.cost().name, skill.level(),
         data.playerSkillDes.at(size_t(data.curPlayerI * describedOfOne + slot - 1)),
         damageLine(skill.damage()));
}

void SkillPanel::InitPet() {
    const DataManager& data = *DataManager::Instance;
    const int pet = data.curPetI;
    constexpr int healer = 1;
    int level = data._savePets.at(size_t(pet)).saveSkills.at(0).skillLevel;
    const auto& row =
        ConfigData::Instance().skillDamageConfigData[DataManager::GetPetSkillDamageId(pet, 0)][level];
    // Pet icons are listed per hero, so the current hero has a say in which one is shown.
    img_skillIcon->sprite =
        data.playerSkillSprite.at(size_t(data.curPlayerI)).petWithSkillSprite.at(size_t(pet));
    // Pet 1 gets the line for healing, the others the one for damage.
    show(row.name, level, data.petSkillDes.at(size_t(pet)), damageLine(row, pet == healer));
}
