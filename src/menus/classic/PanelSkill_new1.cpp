/*
 * Redraws the row of heroes, the skill icons and names, and the red points from the saved data at
 * each refresh. The same check serves the point on every skill and the one on the button. Choosing
 * a hero always goes back to the first skill.
 */
#include "menus/classic/PanelSkill_new1.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "framework/PanelShowTips.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/SkillView.h"

COMPONENT(PanelSkill_new1, SkillMenu)

void PanelSkill_new1::RefreshPage() {
    SkillMenu::RefreshPage();
    const DataManager& data = *DataManager::Instance;
    for (int hero = 0; hero < int(img_RoleIcon.size()); ++hero) {
        const SavePlayer& saved = data._savePlayers.at(size_t(hero));
        img_RoleIcon[size_t(hero)]->sprite = ImageManager::spSkin(hero, saved.curSkinI);
        obj_RoleLocks.at(size_t(hero))->setActive(!saved.isHave);
        obj_SelectRoles.at(size_t(hero))->setActive(hero == data.curPlayerI);
    }

    skills->Show();
    curSkillIcon->sprite = HeroSkill{skills->curIndex}.icon();
    for (int slot = 0; slot < HeroSkill::count; ++slot) {
        txt_SkillNames.at(size_t(slot))->text = HeroSkill{slot}.name();
        redPoints.at(size_t(slot))->setActive(CheckCanUp(slot));
    }
    // One entry more than there are skills: with three, indices 0 to 2 belong to the slots and 3
    // to the button, which follows the chosen skill.
    redPoints.at(HeroSkill::count)->setActive(CheckCanUp(skills->curIndex));
}

bool PanelSkill_new1::CheckCanUp(int slot) const {
    const DataManager& data = *DataManager::Instance;
    const SavePlayer& hero = data._savePlayers.at(size_t(data.curPlayerI));
    const HeroSkill skill{slot};
    // A skill must be below its hero's level, and each slot needs one star more than its index:
    // slot 2 stays dark at stageI 2 and can light up at 3.
    return hero.isHave && skill.level() < hero.level && slot < hero.stageI &&
           Payment::GetItem(ItemIdEnum::XingZhiChen).Count >= skill.cost().costStarDust;
}

void PanelSkill_new1::showHero(int hero) {
    // Reset before the base class changes the hero, so that a redraw from there already finds the
    // first skill.
    skills->curIndex = 0;
    SkillMenu::showHero(hero);
}

void PanelSkill_new1::OnclickLock(int stars) {
    const DataManager& data = *DataManager::Instance;
    data.panelShowTips->ShowWordTips(format(data.GetText("SKILL_STARS_LOCK"), stars));
}
