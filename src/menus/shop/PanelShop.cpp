/*
 * Shows the shop one tab at a time and refreshes its tiles. Opening covers the pets and closing
 * uncovers them, so enable and disable must stay a pair. Game time is stopped only on request,
 * through SetTime, and the shop remembers that request so that closing can undo it.
 */
#include "menus/shop/PanelShop.h"

#include "framework/SoundManager.h"
#include "framework/start/Version.h"
#include "framework/TimeScale.h"
#include "menus/heroes/SelectManager.h"
#include "menus/Menus.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/OpenMenus.h"
#include "menus/shop/ShopItem.h"

COMPONENT(PanelShop, Panel)

// Who owns all heroes has the pack that would bring them: no trial is offered to him any more.
static void noteAllHeroes() {
    DataManager& data = *DataManager::Instance;
    // The flag is checked first, so the save is written only once, when it changes.
    if (data.isBuyQuanJueSeLiBao || !GiftPack::of(ItemIdEnum::QuanJueSeLiBao)->isTaken()) return;
    data.isBuyQuanJueSeLiBao = true;
    data.SetSaveData();
}

void PanelShop::enable() {
    Panel::enable();
    SelectManager::CoverPets(true);
    SoundManager::self->SetStopSpeakAC();
    UpdateDisplay();
}

void PanelShop::disable() {
    Panel::disable();
    SelectManager::CoverPets(false);
    if (isNeedSetTime) SetTime(false);
}

void PanelShop::SetTime(bool pause) {
    // Passes on changes only: a second SetTime(true) does nothing, and the shop never resumes time
    // that it didn't stop.
    if (pause != std::exchange(isNeedSetTime, pause)) TimeScale::SetPause(pause);
}

void PanelShop::OnClickMenu(int index) {
    currentIndex = index;
    UpdateDisplay();
}

void PanelShop::UpdateDisplay() {
    noteAllHeroes();
    for (size_t i = 0; i < SellKind.size(); ++i) {
        menuSelect.at(i)->setActive(int(i) == currentIndex);
        SellKind[i]->setActive(int(i) == currentIndex);
    }
    for (const Ref<ShopItem>& tile : object().allBelow<ShopItem>(true))
        tile->UpdateDisplay();
}

void PanelShop::OnClickClose() {
    playClick();
    Close();
    Version::LowerTop();
    redrawOpenMenus();
}
