/*
 * Lets the player try the current hero's skills on a stage and buy him from there. The stage runs
 * from enable to disable, and a pressed skill is both shown on it and marked in the list. Exit and
 * the purchase window's callback share one way out, which closes this panel and opens the hub.
 */
#include "menus/heroes/Panelrole_shiyong.h"

#include "config/ConfigData.h"
#include "data/Payment.h"
#include "framework/SoundManager.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/heroes/HeroSkill.h"
#include "menus/heroes/SelectManager.h"
#include "menus/heroes/SkillStage.h"
#include "menus/Menus.h"
#include "menus/shop/PanelIsBuy.h"

COMPONENT(Panelrole_shiyong, Panel)

void Panelrole_shiyong::enable() {
    Panel::enable();
    SelectManager::self->skillStage->StartSkill();
    RefreshPage();
}

void Panelrole_shiyong::disable() {
    Panel::disable();
    // SelectManager may already be gone when the panel is disabled, so unlike in enable it is
    // tested first.
    if (SelectManager::self) SelectManager::self->skillStage->ExitSkill();
}

void Panelrole_shiyong::RefreshPage() {
    const DataManager& data = *DataManager::Instance;
    const int hero = data.curPlayerI;
    const SavePlayer& saved = data._savePlayers.at(size_t(hero));
    txt_RoleName->text = data.GetText(ConfigData::Instance().roleConfigData[hero][saved.level].name);
    for (int i = 0; i < HeroSkill::count; ++i) {
        SkillIcons.at(size_t(i))->sprite = HeroSkill{i}.icon();
        txt_SkillNames.at(size_t(i))->text = HeroSkill{i}.name();
        // The mark follows curIndex, so OnclickSkill must set that before it calls for the redraw.
        obj_Selects.at(size_t(i))->setActive(i == curIndex);
    }
    showCost_buy->object().setActive(!saved.isHave);
    showCost_buy->RefreshCost(Payment::GetPayConfigItem(DataManager::GetPlayerItemId(hero)));
}

void Panelrole_shiyong::OnclickSkill(int i) {
    curIndex = i;
    SelectManager::self->skillStage->Show(i);
    RefreshPage();
}

void Panelrole_shiyong::OnclickBuy() {
    // The panel stays open behind the purchase window; leave is handed over as a callback and not
    // called here.
    UIManager::OpenUI<PanelIsBuy>(EnumUIType::PanelIsBuy)
        ->SetBuy(PanelIsBuy::Hero, DataManager::Instance->curPlayerI, {this, &Panelrole_shiyong::leave},
                 false, PanelType::PanelSelectZandor);
    logPress("角色试用界面", "购买按钮");
}

void Panelrole_shiyong::OnclickExit() {
    SoundManager::self->playPress(SoundManager::self->exit_);
    leave();
}

void Panelrole_shiyong::leave() {
    Close();
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
}
