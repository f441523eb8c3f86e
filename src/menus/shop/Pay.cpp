#include "menus/shop/Pay.h"

#include "data/Payment.h"
#include "framework/UIManager.h"
#include "menus/shop/PanelTanChu.h"

static const std::map<int, PanelTanChu::Good> shortages{
    {ItemIdEnum::JinBi, PanelTanChu::Gold},           {ItemIdEnum::ZuanShi, PanelTanChu::Diamonds},
    {ItemIdEnum::XingZhiChen, PanelTanChu::StarDust}, {ItemIdEnum::ZandShuiJing, PanelTanChu::HeroCrystals},
    {ItemIdEnum::Kejishi, PanelTanChu::TechStones},   {ItemIdEnum::Jiejing, PanelTanChu::CrystalShards},
};

bool pay(const std::vector<itemGet>& price, int forItemId, Action<> retry) {
    for (const itemGet& part : price) {
        int missing = part.cnt - Payment::GetItem(part.itemEnum).Count;
        if (missing <= 0) continue;
        if (retry)
            UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu)
                ->InitBuy(shortages.at(part.itemEnum), missing, retry);
        return false;
    }
    for (const itemGet& part : price)
        if (part.cnt > 0) Payment::UseItem(part.itemEnum, part.cnt, forItemId);
    return true;
}
