/*
 * Shows the skill slots of the current hero and raises the selected skill, for star dust or for a
 * video. A press on a slot sets curIndex, which Show and both ways to a level go by. Either way
 * asks mayRise first, then raises the level in place, saves, and has the whole menu refresh.
 */
#include "menus/heroes/SkillView.h"

#include "data/Payment.h"
#include "data/VideoOffer.h"
#include "framework/UIStart.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/PanelPower.h"
#include "menus/heroes/SkillDamage.h"
#include "menus/heroes/SkillMenu.h"
#include "menus/Menus.h"
#include "menus/shop/Pay.h"

COMPONENT(SkillView, Component)

SkillMenu& SkillView::menu() const {
    return *object().getUpward<SkillMenu>();
}

// ---------------------------------------------------------------- what it shows

void SkillView::Show() {
    const SavePlayer& hero = data()._savePlayers.at(size_t(data().curPlayerI));
    for (int slot = 0; slot < int(img_locks.size()); ++slot) {
        if (slot < HeroSkill::count) img_Skills.at(size_t(slot))->sprite = HeroSkill{slot}.icon();
        // Slots open in order, one for each star: with stageI 2, slots 0 and 1 are open and slot 2
        // is locked. A hero who isn't owned has them all locked.
        img_locks[size_t(slot)]->setActive(slot >= hero.stageI || !hero.isHave);
        obj_Selects.at(size_t(slot))->setActive(slot == curIndex);
    }

    const HeroSkill skill{curIndex};
    bool isSkill = curIndex < HeroSkill::count, isMax = isSkill && skill.isMax();
    bool canRise = isSkill && !isMax && hero.isHave;
    obj_Skill->setActive(isSkill);
    obj_UpSKill->object().setActive(canRise);
    VideoOffer{VideoWatchPos::PanelSkill}.Show(*obj_video, canRise);
    obj_Max->setActive(isMax && hero.isHave);
    // A slot behind the skills has no skill to read from, so its name and description are left
    // alone here.
    if (!isSkill) return;

    txt_SkillName->text = skill.name();
    txt_SkillDes->text = skill.description();
    txt_LevelSkill->text = data().GetText("LEVEL") + std::to_string(skill.level());
    txt_Damage->text = damageLine(skill.damage());
    obj_Next->setActive(!isMax);
    if (isMax) return;
    txt_NextSkill->text = damageLine(skill.damageNext());
    // The button shows stock against price: 30 owned at a price of 50 reads 30/50.
    int owned = Payment::GetItem(ItemIdEnum::XingZhiChen).Count;
    obj_UpSKill->Show(data().GetText("UPGRADE"), ItemIdEnum::XingZhiChen,
                      fmt::format("{}/{}", owned, skill.cost().costStarDust));
}

void SkillView::OnclickSkill(int slot) {
    playClick();
    curIndex = slot;
    data().SetEndTeach();
    menu().RefreshPage();
}

// ---------------------------------------------------------------- the next level

void SkillView::OnClickLevelUp() {
    LevelUp(curIndex);
    logPress("技能界面", "升级按钮");
}

void SkillView::LevelUp(int slot) {
    const HeroSkill skill{slot};
    if (!skill.mayRise({&menu(), &SkillMenu::RefreshPage}) || skill.isMax()) return;
    playUpgrade();
    data().SetEndTeach();

    // The shop has star dust. Over a lost level there is no way to it.
    bool isLost = bool(UIManager::GetUIObject(EnumUIType::PanelFailure_New));
    Action<> afterShop;
    if (!isLost) afterShop = {&menu(), &SkillMenu::RefreshPage};
    // Has to be read before the level goes up, because PanelPower is handed the old power.
    int before = DataManager::fighterPower.at(size_t(data().curPlayerI));
    if (pay({{ItemIdEnum::XingZhiChen, skill.cost().costStarDust}}, ItemIdEnum::XingZhiChen, afterShop)) {
        ++skill.level();
        data().SetSaveData();
        PanelPower::ShowLater(menu(), before);
        menu().RefreshPage();
    } else if (isLost) {
        data().showToast("Insufficient_Stardust");
    }
}

void SkillView::OnclickVideo() {
    if (HeroSkill{curIndex}.mayRise({&menu(), &SkillMenu::RefreshPage}))
        data().OnVideoGiftPackgeClick(VideoWatchPos::PanelSkill, {this, &SkillView::videoWatched});
}

void SkillView::videoWatched(VideoWatchPos) {
    const HeroSkill skill{curIndex};
    // The slot is read when the video has ended, not when it was started, so its kind and level
    // are checked again before it is raised.
    if (curIndex >= HeroSkill::count || skill.isMax()) return;
    ++skill.level();
    data().SetSaveData();
    UIStart::instance->WaitTips(*menu().txt_Name->object().parent(), 0);
    menu().RefreshPage();
}
