/*
 * Lets the player choose the pet whose fragments come with a pack. OpenSuiPian swaps the offer for
 * the choice and marks it as pending in isHaveBuyPetUp; OnclickGet grants the pack for the
 * selected pet, then runs the stored action.
 */
#include "menus/shop/PanelSuiPian.h"

#include "data/DataManager.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/GrantGoods.h"

COMPONENT(PanelSuiPian, Component)

Ref<PanelSuiPian> PanelSuiPian::instance;

void PanelSuiPian::enable() {
    obj_buyPanel->setActive(true);
    obj_suiPianPanel->setActive(false);
}

void PanelSuiPian::OpenSuiPian(Action<> curAction) {
    act = std::move(curAction);
    obj_buyPanel->setActive(false);
    obj_suiPianPanel->setActive(true);
    DataManager::Instance->isHaveBuyPetUp = 1;
    RefreshPage();
}

void PanelSuiPian::OnclickSuiPian(int i) {
    selectIndex = i;
    RefreshPage();
}

void PanelSuiPian::RefreshPage() {
    for (size_t i = 0; i < obj_Selects.size(); ++i)
        obj_Selects[i]->setActive(int(i) == selectIndex);
    const auto& pets = DataManager::Instance->_savePets;
    for (size_t i = 0; i < locked.size(); ++i)
        locked[i]->setActive(!pets.at(i).isHave);
    // Shown as long as at least one pet is missing.
    legend->setActive(!std::ranges::all_of(pets, &PetProperty::isHave));
}

void PanelSuiPian::OnclickGet() {
    if (!DataManager::Instance->isHaveBuyPetUp) return;  // the same press twice
    GiveFor(selectIndex);
    act();
}

void PanelSuiPian::GiveFor(int pet) {
    constexpr int fragments = 40;
    std::vector<itemGet> goods = GiftPack::of(ItemIdEnum::RennoxLiBao)->goods();
    // Relies on the fragment ids following the order of the pets: pet 2 gets Pet01_SuiPian + 2.
    goods.push_back({ItemIdEnum(ItemIdEnum::Pet01_SuiPian + pet), fragments});
    // Cleared before the grant, so that another press on OnclickGet gives nothing.
    DataManager::Instance->isHaveBuyPetUp = 0;
    grantGoods(goods);
}
