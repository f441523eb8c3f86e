/*
 * Takes a price made up of several goods as a whole. pay first walks the list just to compare, so
 * a shortage ends it before anything is spent, and then walks it again to take the goods. The
 * first good that falls short goes to offer, which opens the pop-up with the gap and the retry.
 */
#include "menus/shop/Pay.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "framework/UIManager.h"
#include "menus/shop/PanelTanChu.h"

// A currency without a row here is handled as pet fragments by offer, which then looks up the pet
// of forItemId.
static const std::map<int, PanelTanChu::Good> shortages{
    {ItemIdEnum::JinBi, PanelTanChu::Gold},           {ItemIdEnum::ZuanShi, PanelTanChu::Diamonds},
    {ItemIdEnum::XingZhiChen, PanelTanChu::StarDust}, {ItemIdEnum::ZandShuiJing, PanelTanChu::HeroCrystals},
    {ItemIdEnum::Kejishi, PanelTanChu::TechStones},   {ItemIdEnum::Jiejing, PanelTanChu::CrystalShards},
};

static void offer(int itemId, int missing, int forItemId, const Action<>& retry) {
    auto panel = UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu);
    if (auto good = shortages.find(itemId); good != shortages.end())
        panel->InitBuy(good->second, missing, retry);
    else  // the others are what pets are made of
        panel->InitBuy(PanelTanChu::PetFragments, missing, retry,
                       TempUse{ItemIdEnum(itemId), DataManager::petOfItem(forItemId)});
}

bool pay(const std::vector<itemGet>& price, int forItemId, Action<> retry) {
    for (const itemGet& part : price) {
        int missing = part.cnt - Payment::GetItem(part.itemEnum).Count;
        if (missing <= 0) continue;
        if (retry) offer(part.itemEnum, missing, forItemId, retry);
        return false;
    }
    for (const itemGet& part : price)
        if (part.cnt > 0) Payment::UseItem(part.itemEnum, part.cnt, forItemId);
    return true;
}
