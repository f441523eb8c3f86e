/*
 * Builds the cells of a pack's goods anew whenever it is enabled, and sets the button by whether
 * the pack is taken. UpdateDisplay() leaves the cells alone, so PanelGift can call it after a
 * claim.
 */
#include "menus/shop/GiftOffer.h"

#include "data/DataManager.h"
#include "engine/content/Template.h"
#include "menus/front/Item.h"
#include "menus/shop/GiftPack.h"

COMPONENT(GiftOffer, Component)

void GiftOffer::enable() {
    auto cells = goods->children();  // the list itself loses each that is destroyed
    for (Object* cell : cells)
        cell->destroy();
    if (const GiftPack* pack = GiftPack::of(itemId))
        for (const itemGet& good : pack->goods())
            if (auto cell = Template("UI/Item/Item").create<Item>(goods))
                cell->SetInit(good.itemEnum, good.cnt);
    UpdateDisplay();
}

void GiftOffer::UpdateDisplay() {
    const GiftPack* pack = GiftPack::of(itemId);
    // An itemId without a pack counts as taken, which locks the button.
    bool isTaken = !pack || pack->isTaken();
    btnReceive->interactable = !isTaken;
    textButton->text = DataManager::Instance->GetText(isTaken ? "HAVEGET" : offer);
}
