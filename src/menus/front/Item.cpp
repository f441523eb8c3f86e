/*
 * Shows an item's icon and count, and opens its details when pressed. SetInit keeps the id, which
 * OnButtonClick later hands to the detail panel.
 */
#include "menus/front/Item.h"

#include "data/DataManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Format.h"
#include "framework/EventTriggerListener.h"
#include "framework/ImageManager.h"
#include "framework/UIManager.h"
#include "menus/heroes/PanelItemDetail.h"

COMPONENT(Item, Component)

static bool isPetFragment(int id) {
    using Id = ItemIdEnum;
    // The numbered pets are tested as a range with both ends, so an id added between them counts
    // as a fragment too.
    return id == Id::DianZiBrukkaSuiPian || id == Id::ShengShouGrovathSuiPian ||
           id == Id::JiFengKestruneSuiPian || id == Id::ShiZiXingTessivarSuiPian || id == Id::SuiJiSuiPian ||
           (id >= Id::Pet01_SuiPian && id <= Id::Pet10_SuiPian);
}

void Item::SetInit(int itemType, int num) {
    ItemId = itemType;
    imgPet->sprite = ImageManager::spItem(itemType);
    imgItem->setActive(isPetFragment(itemType));
    // For this one item the number goes into a translated sentence instead of standing as a count.
    textNum->text = itemType == ItemIdEnum::GuanKa
                        ? format(DataManager::Instance->GetText("UNLOCK_UP_TO"), num)
                        : fmt::format("×{}", num);
    if (num < 0) textNum->object().setActive(false);
    // A second SetInit finds the button made by the first, so the handler is hooked only once.
    if (!object().get<Button>() && !imgPet->object().get<Button>()) makeButton();
}

void Item::makeButton() {
    imgPet->object().add<Button>();
    imgPet->touchable = true;
    EventTriggerListener::Get(imgPet->object())
        .SetEventHandle(EnumTouchEventType::OnClick, {this, &Item::OnButtonClick});
}

void Item::OnButtonClick() {
    if (auto detail = UIManager::OpenUI<PanelItemDetail>(EnumUIType::PanelItemDetail)) detail->Init(ItemId);
}
