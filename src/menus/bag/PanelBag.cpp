/*
 * Fills a grid with the owned items of one page and shows the details of the one picked.
 * showPage() does the whole rebuild and then clicks the first place itself, so the first item
 * takes the same path as a player's click: OnclickItem(), then ShowDetail(). What is picked is
 * kept in `chosen`, which ShowTexts() and OnclickGo() read later.
 */
#include "menus/bag/PanelBag.h"

#include "data/LItemManager.h"
#include "framework/ImageManager.h"
#include "menus/heroes/PanelSelectZandor.h"
#include "menus/Menus.h"
#include "menus/shop/HubWay.h"

COMPONENT(BagItem, Component)
COMPONENT(PanelBag, Panel)

// By the pages that show them alone.
static constexpr const char* tags[] = {"", "MATERIAL", "DEBRIS", "GEM"};

// ---------------------------------------------------------------- a place

void BagItem::Init(const LItem* item) {
    // Only the pointer is kept, so the item must outlive its use here. The count is written once
    // and changes with the next Init().
    curData = item;
    for (Ref<Object> part : {Ref<Object>(icon->object()), Ref<Object>(num->object())})
        part->setActive(item);
    obj_suipian->setActive(item && item->tag == "DEBRIS");
    if (!item) return;
    icon->sprite = ImageManager::spItem(item->itemId);
    num->text = fmt::format("×{}", item->Count);
}

void BagItem::OnclickItem() {
    // An empty place ignores the click and leaves the selection as it is. showPage() relies on
    // this when a page has no items.
    if (!curData) return;
    PanelBag& bag = *object().getUpward<PanelBag>();
    bag.CloseAllSelect();
    obj_select->setActive(true);
    bag.ShowDetail(*curData);
}

// ---------------------------------------------------------------- a page

void PanelBag::enable() {
    Panel::enable();
    DataManager::Instance->isShowBagPoint = false;
    showPage(All);
}

void PanelBag::disable() {
    Panel::disable();
    if (auto hub = UIManager::GetUI<PanelSelectZandor>(EnumUIType::PanelSelectZandor)) hub->UpdateDisplay();
}

void PanelBag::choosePage(Page page) {
    // Pressing the current page again keeps selection and scrolling. enable() calls showPage()
    // directly, as pageIndex may already be All.
    if (page != pageIndex) showPage(page);
}

void PanelBag::showPage(Page page) {
    pageIndex = page;
    // The marks must be in the order of Page, and so must `tags`, which is indexed by it below.
    for (size_t i = 0; i < list_selects.size(); ++i)
        list_selects[i]->setActive(int(i) == page);
    obj_suipian->setActive(page == Fragments);

    std::vector<const LItem*> owned;
    for (int kind : {Materials, Fragments, Gems})
        if (page == All || page == kind)
            for (const LItem* item : LItemManager::Instance().getItemsByTag(tags[kind]))
                if (item->Count > 0) owned.push_back(item);

    constexpr size_t leastPlaces = 20;  // as many as one sees at once
    // 7 items give 20 places, 13 of them empty; 33 items give 33. The list never shrinks: going
    // from 33 back to 7 hides the last 13, and Init() with null clears their old items.
    size_t places = std::max(owned.size(), leastPlaces);
    while (list_Item.size() < places)
        list_Item.push_back(bag_Item.create<BagItem>(rectGrid));
    for (size_t i = 0; i < list_Item.size(); ++i) {
        list_Item[i]->object().setActive(i < places);
        list_Item[i]->Init(i < owned.size() ? owned[i] : nullptr);
    }
    list->setVerticalPosition(1);

    CloseAllSelect();
    // Cleared before the click below, since on an empty page that click does nothing and the last
    // page's item would stay on show.
    chosen = nullptr;
    obj_Explain->setActive(false);
    list_Item.front()->OnclickItem();
}

void PanelBag::CloseAllSelect() {
    for (auto& place : list_Item)
        place->obj_select->setActive(false);
}

// ---------------------------------------------------------------- the chosen item

void PanelBag::ShowDetail(const LItem& item) {
    chosen = &item;
    obj_Explain->setActive(true);
    img_Icon->sprite = ImageManager::spItem(item.itemId);
    ShowTexts();
}

void PanelBag::ShowTexts() {
    if (!chosen) return;
    txt_Name->text = DataManager::Instance->GetText(chosen->name);
    txt_Explain->text = DataManager::Instance->GetText(chosen->description);
}

// Items that are used nowhere in particular lead back to the hub.
static HubWay wayOf(int item) {
    using Id = ItemIdEnum;
    using Hub = PanelSelectZandor;
    // Takes every id from this one upwards, so a new item with a higher id leads to the pets
    // unless it is tested before.
    if (item >= Id::PetAddSmallExp) return {&Hub::OnclickPet};
    if (isEnergyStone(item) || item == Id::Kejishi || item == Id::Jiejing) return {&Hub::OnClickStones};
    if (item == Id::Role_SuiPian) return {&Hub::OnClickLevelUp};
    if (item == Id::XingZhiChen) return {&Hub::OnclickSkill};
    if (item == Id::NomalLotteryPaper || item == Id::AdvancedLotteryPaper) return {&Hub::OnclickLotty};
    return {};
}

void PanelBag::OnclickGo() {
    Close();
    // Read after Close(), so closing must not clear `chosen`.
    if (chosen) wayOf(chosen->itemId).go();
}

void PanelBag::OnClickClose() {
    playClick();
    Close();
}
