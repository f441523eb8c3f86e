/*
 * Looks up one skill slot of the current hero in the save and the config tables. The struct stores
 * nothing but the slot, so its answers change as soon as curPlayerI does.
 */
#include "menus/heroes/HeroSkill.h"

#include "config/ConfigData.h"
#include "menus/Menus.h"
#include "menus/shop/PanelIsBuy.h"

static const SkillDamdge& damageRow(int slot, int level) {
    int id = DataManager::GetSkillDamageId(data().curPlayerI, slot);
    return ConfigData::Instance().skillDamageConfigData[id][level];
}

// The reference leads to the saved level itself, so a caller that writes to it raises the skill.
int& HeroSkill::level() const {
    return chosenHero().saveSkills.at(size_t(slot)).skillLevel;
}

bool HeroSkill::isMax() const {
    // The limit is read from the row of level 1, whatever level the skill has now.
    return level() >= damageRow(slot, 1).levelLimit;
}

const SkillDamdge& HeroSkill::damage() const {
    return damageRow(slot, level());
}

const SkillDamdge& HeroSkill::damageNext() const {
    return damageRow(slot, level() + 1);
}

const SkillLevelUp_Data& HeroSkill::cost() const {
    // The table has `count` rows for each hero: hero 2, slot 1 is row 2 * 3 + 1 = 7.
    return ConfigData::Instance().skillUpConfigData[data().curPlayerI * count + slot][level()];
}

std::string HeroSkill::name() const {
    return data().GetText(cost().name);
}

std::string HeroSkill::description() const {
    return data().GetText(cost().name + "_Des");
}

const Sprite* HeroSkill::icon() const {
    return data().playerSkillSprite.at(size_t(data().curPlayerI)).normalSkillSprites.at(size_t(slot));
}

bool HeroSkill::mayRise(Action<> bought) const {
    if (!chosenHero().isHave) {
        UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
            ->SetBuy(PanelIsBuy::Hero, data().curPlayerI, std::move(bought), true, PanelType::PanelSkill);
        return false;
    }
    // A skill at level 5 needs a hero of level 6 or more to rise.
    if (level() < chosenHero().level) return true;
    data().showToast("Please_Upgrading_Persons");
    data().SetEndTeach();
    return false;
}
