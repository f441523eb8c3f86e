/*
 * Writes its two lines at different moments: the price in crystals when it is set or the panel is
 * enabled, and the player's own stock on the first frame.
 */
#include "menus/classic/PanelLackFragment.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "engine/ui/Format.h"

COMPONENT(PanelLackFragment, Panel)

void PanelLackFragment::enable() {
    Panel::enable();
    SetContent(crystalNum);
}

void PanelLackFragment::SetContent(int number) {
    crystalNum = number;
    textContent->text = format(DataManager::Instance->GetText("FRAGMENTS_OR_CRYSTALS"), crystalNum);
    textHave->text = "";
}

void PanelLackFragment::firstFrame() {
    textHave->text = format(DataManager::Instance->GetText("CRYSTALS_OWNED"),
                            Payment::GetItem(ItemIdEnum::ZandShuiJing).Count);
}
