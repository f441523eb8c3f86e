/*
 * Adds to two packs what their goods alone don't show: the membership days that are left, and the
 * choice of a hero for fragments. Choosing gives the fragments, notes the pack as taken and closes
 * the panel. PanelGift clears isCanBack when the choice opens, and a choice sets it again.
 */
#include "menus/shop/GiftItem.h"

#include "data/DataManager.h"
#include "engine/ui/Format.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/GrantGoods.h"
#include "menus/shop/PanelGift.h"

COMPONENT(GiftItem, Component)

// Days count from midnight to midnight.
static int daysSince(const DateTime& day) {
    constexpr long secondsOfDay = 24 * 60 * 60;
    auto midnight = [](const DateTime& moment) { return DateTime{moment.year, moment.month, moment.day}; };
    return int(midnight(Clock::now()).secondsSince(midnight(day)) / secondsOfDay);
}

void GiftItem::UpdateDisplay() {
    const DataManager& data = *DataManager::Instance;
    if (itemId == ItemIdEnum::GorrelSuiPianLiBao) ShowHeroes(false);
    if (itemId != ItemIdEnum::HuiYuanLiBao) return;
    constexpr int memberDays = 29;
    txt_des->object().setActive(data.isVip);
    // Bought yesterday at 23:59 and seen today at 00:01 is one day, so 28 are left. After day 29
    // it stays at 0.
    txt_des->text = format(data.GetText("MEMBER_DAYS"), std::max(memberDays - daysSince(data.VipBuyTime), 0));
}

void GiftItem::ShowHeroes(bool isShown) {
    for (auto& hero : obj_Get)
        hero->setActive(isShown);
    if (obj_tips) obj_tips->setActive(!isShown);
    if (btnClose) btnClose->setActive(!isShown);  // only a choice ends it
}

void GiftItem::OnClickReward(int index) {
    constexpr int fragments = 60;
    PanelGift& panel = *object().getUpward<PanelGift>();
    // OnClickClose() refuses while this is false, so it has to be true before the call below.
    if (std::exchange(panel.isCanBack, true)) return;  // a second press within the same frame
    grantGoods({{ItemIdEnum(DataManager::GetSuiPianItemIdByRoleID(index)), fragments}});
    GiftPack::of(itemId)->take();
    panel.OnClickClose();
}
