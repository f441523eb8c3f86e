/*
 * Redraws the skill menu for the current hero, first through SkillMenu and then with his own
 * background, stars and locks, and swaps in an ability's texts when the chosen slot lies behind
 * the skills.
 */
#include "menus/heroes/PanelSkill_New.h"

#include "data/DataManager.h"
#include "data/HeroLimit.h"
#include "framework/ImageManager.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/heroes/SkillView.h"
#include "menus/heroes/StarRow.h"

COMPONENT(PanelSkill_New, SkillMenu)

// The abilities' slots. Every hero can dodge; the strike needs stars.
static constexpr int strikeInTheAir = HeroSkill::count, dodge = strikeInTheAir + 1;

void PanelSkill_New::RefreshPage() {
    SkillMenu::RefreshPage();
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    int kind = DataManager::GetPlayerTypeId(data.curPlayerI);
    img_Bg->sprite = sprite_Bg.at(size_t(kind));
    role_TypeIcon->sprite = ImageManager::spRoleType(kind);
    slider_Exp->value = heroExpShare(data.curPlayerI);
    obj_stars->Show(hero.stageI);

    skills->Show();
    obj_point->setActive(data.CheckSkillPoint(skills->curIndex));
    skills->img_locks.at(size_t(dodge))->setActive(!hero.isHave);
    // strikeInTheAir serves here both as the slot's number and as the star limit: the button shows
    // while that slot is chosen and stays away once stageI is above the number.
    obj_UpLevel->setActive(skills->curIndex == strikeInTheAir && hero.stageI <= strikeInTheAir);
    if (skills->curIndex >= HeroSkill::count) showAbility();
}

void PanelSkill_New::showAbility() {
    const DataManager& data = *DataManager::Instance;
    bool isStrike = skills->curIndex == strikeInTheAir;
    skills->txt_SkillName->text = data.GetText(isStrike ? "Jump_atk" : "Extreme_dodge");
    skills->txt_SkillDes->text = data.GetText(isStrike ? "Role_4stars_jump" : "Role_5stars_dodge");
}

void PanelSkill_New::OnclickUpRole() {
    // This menu is left first, then the hub gets the press for its upgrade view; without a hub
    // there is nothing more to do.
    OnClickBack();
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)) hub->OnClickLevelUp();
}
