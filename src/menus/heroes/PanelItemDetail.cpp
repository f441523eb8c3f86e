/*
 * Fills the item window from an id, and marks the ids that stand in a fixed list of fragments.
 */
#include "menus/heroes/PanelItemDetail.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "framework/ImageManager.h"

COMPONENT(PanelItemDetail, Panel)

void PanelItemDetail::Init(int itemId) {
    using Id = ItemIdEnum;
    // An id that isn't listed here shows without the mark, so a new kind of fragment has to be
    // added.
    constexpr int fragments[] = {Id::DianZiBrukkaSuiPian,   Id::ShengShouGrovathSuiPian,
                                 Id::JiFengKestruneSuiPian, Id::ShiZiXingTessivarSuiPian,
                                 Id::Role_SuiPian,          Id::SuiJiSuiPian};
    const LItem& item = Payment::GetItem(itemId);
    icon->sprite = ImageManager::spItem(itemId);
    imgItem->setActive(std::ranges::find(fragments, itemId) != std::end(fragments));
    txt_Name->text = DataManager::Instance->GetText(item.name);
    txt_Des->text = DataManager::Instance->GetText(item.description);
}
