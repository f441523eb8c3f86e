/*
 * Shows the current hero's skills as cards and sells their next levels. RefreshPage fills all
 * cards, and a successful step redraws through it. A press must first outlast a short pause, then
 * pass the checks for permission, lock and last level, and then pay; only after that does the
 * level rise. The screen works on DataManager's curPlayerI and puts back the earlier hero when it
 * is disabled.
 */
#include "menus/classic/PanelSkill.h"

#include "data/Payment.h"
#include "framework/SoundManager.h"
#include "framework/Tool.h"
#include "framework/UIStart.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/LevelReturn.h"
#include "menus/heroes/SkillDamage.h"
#include "menus/Menus.h"
#include "menus/shop/Pay.h"

COMPONENT(SkillCard, Component)
COMPONENT(PanelSkill, SkillMenu)

static constexpr float noticeTime = 1;  // seconds

// Shows it for a moment, from the start when it shows already.
static void flash(Component& host, Object& notice) {
    notice.setActive(false);
    notice.setActive(true);
    // The timer holds the notice by reference, so the notice has to live until it has run.
    Tool::SetCoroutine(
        host, [&notice] { notice.setActive(false); }, noticeTime);
}

// ---------------------------------------------------------------- what it shows

void SkillCard::Show(int slot, bool isLocked) {
    const HeroSkill skill{slot};
    const SkillLevelUp_Data& cost = skill.cost();
    imgSkill->sprite = skill.icon();
    textSkillName->text = skill.name();
    textSkillLevel->text =
        fmt::format("{}{}/{}", DataManager::Instance->GetText("HERO_LEVEL"), skill.level(), cost.levelLimit);
    textDescribe->text = skill.description();
    textHurt->text = damageLine(skill.damage());
    textDust->text = fmt::format("{}/{}", Payment::GetItem(ItemIdEnum::XingZhiChen).Count, cost.costStarDust);
    textGold->text = std::to_string(cost.costCoin);
    gObjCost->setActive(!skill.isMax());
    gObjUpdate->setActive(!skill.isMax());
    gObjMax->setActive(skill.isMax());
    objLock->setActive(isLocked);
}

void SkillCard::Celebrate() {
    flash(*this, *gObjeBtnEffect);
}

void PanelSkill::enable() {
    SkillMenu::enable();
    SoundManager::self->SetStopSpeakAC();
}

void PanelSkill::disable() {
    SkillMenu::disable();
    DataManager::Instance->curPlayerI = heroBefore;
}

void PanelSkill::leave() {
    returnFromMenu();
}

bool PanelSkill::isLocked(int slot) const {
    constexpr int opensAll = 3;
    const DataManager& data = *DataManager::Instance;
    // The first skill is never locked. The others wait for hero level 3: at level 2 slot 1 is
    // locked, at level 3 it is open.
    return slot > 0 && data._savePlayers.at(size_t(data.curPlayerI)).level < opensAll;
}

void PanelSkill::RefreshPage() {
    SkillMenu::RefreshPage();
    const DataManager& data = *DataManager::Instance;
    textFeature->text = data.GetText(stringFeature.at(size_t(data.curPlayerI)).key);
    for (int slot = 0; slot < HeroSkill::count; ++slot)
        skill.at(size_t(slot))->Show(slot, isLocked(slot));
}

// ---------------------------------------------------------------- the next level

void PanelSkill::OnClickLevelUp(int slot) {
    constexpr double pause = 0.7;  // seconds
    // After a press at 10.0 the next one counts from 10.7 on. A dropped press doesn't move
    // saveTime, so hasty tapping can't prolong the wait. The starting value of -1 lets a press
    // through even at time 0.
    if (Time::real() < saveTime + pause) return;
    saveTime = Time::real();
    LevelUp(slot, 1);
    logPress("技能界面", "升级按钮");
}

// `tries`: how often a shortage of gold may still be offered to fill.
void PanelSkill::LevelUp(int slot, int tries) {
    const HeroSkill raised{slot};
    if (!raised.mayRise({this, &PanelSkill::RefreshPage})) return;
    if (isLocked(slot)) {
        flash(*this, *objTips);
        UIManager::OpenUI(EnumUIType::PanelZandorUpdate2);
        return;
    }
    if (raised.isMax()) return;
    playUpgrade();
    DataManager& data = *DataManager::Instance;
    const SkillLevelUp_Data& cost = raised.cost();
    Action<> retry;
    // Each retry has one try less, which ends the chain: a press starts with 1, its retry runs
    // with 0 and hands pay an empty action. Since a retry enters LevelUp from the top, the lock
    // and the limit are checked again.
    if (tries > 0) retry = {this, [this, slot, tries] { LevelUp(slot, tries - 1); }};
    if (!pay({{ItemIdEnum::XingZhiChen, cost.costStarDust}, {ItemIdEnum::JinBi, cost.costCoin}},
             DataManager::GetPlayerItemId(data.curPlayerI), retry))
        return;
    // Reached only when pay returned true, so a payment that didn't go through leaves the level as
    // it was. The save and the redraw follow because both need the new level.
    ++raised.level();
    data.SetSaveData();
    RefreshPage();
    UIStart::instance->WaitTips(object(), 0);
    skill[size_t(slot)]->Celebrate();
}
