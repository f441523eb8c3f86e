/*
 * Fills the two ways to get a pet, by diamonds or by fragments, and shows them only while it isn't
 * owned.
 */
#include "menus/pets/PetOffer.h"

#include "data/DataManager.h"
#include "menus/heroes/BtnShowCost.h"
#include "menus/pets/PetGrowth.h"
#include "menus/shop/PanelIsBuy.h"

COMPONENT(PetOffer, Component)

void PetOffer::Show(int pet) {
    const DataManager& data = *DataManager::Instance;
    const int diamonds = PanelIsBuy::priceOf(PanelIsBuy::Pet, pet);
    const itemGet fragments = PetGrowth::fragmentPrice(pet);
    btnBuy->Show(data.GetText("BUY"), ItemIdEnum::ZuanShi,
                 diamonds > 0 ? std::to_string(diamonds) : data.GetText("FREE"));
    // A pet that isn't sold can still be composed, so only this button hides.
    btnBuy->object().setActive(PanelIsBuy::isSold(PanelIsBuy::Pet, pet));
    btnCompuse->Show(data.GetText("PET_COMPOSE"), fragments.itemEnum, PetGrowth::priceText(fragments));
    object().setActive(!PetGrowth::saved(pet).isHave);
}
