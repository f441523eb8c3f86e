/*
 * Sells one hero or pet, either after showing the player a price or straight away. SetBuy fills
 * the panel and leads to Sell, which does the whole purchase and is static, so it works with the
 * panel closed. Two sources decide the terms: the payment entry of the item and, for pets, the
 * cost type in their table. priceOf and isSold have to be read together, since a price of 0 alone
 * doesn't mean that it can be had.
 */
#include "menus/shop/PanelIsBuy.h"

#include "config/ConfigData.h"
#include "data/Payment.h"
#include "engine/ui/Format.h"
#include "framework/ImageManager.h"
#include "framework/screens/PanelGetNew.h"
#include "menus/Menus.h"
#include "menus/shop/Pay.h"

COMPONENT(PanelIsBuy, Panel)

static int itemOf(PanelIsBuy::Kind kind, int index) {
    return kind == PanelIsBuy::Hero ? DataManager::GetPlayerItemId(index) : DataManager::GetPetItemId(index);
}

static bool isOwned(PanelIsBuy::Kind kind, int index) {
    const DataManager& data = *DataManager::Instance;
    return kind == PanelIsBuy::Hero ? data._savePlayers.at(size_t(index)).isHave
                                    : data._savePets.at(size_t(index)).isHave;
}

void PanelIsBuy::SetBuy(Kind newKind, int newIndex, Action<> newAction, bool isDisplay, PanelType from) {
    const DataManager& data = *DataManager::Instance;
    kind = newKind;
    index = newIndex;
    action = std::move(newAction);
    panelType = from;
    // The panel closes without running the action when the player owns it already: nothing was
    // bought.
    if (isOwned(kind, index)) return Close();
    if (!isDisplay) {
        Sell(kind, index, action);
        return Close();
    }
    const ConfigData& tables = ConfigData::Instance();
    const std::string& name =
        kind == Hero ? tables.roleConfigData[index][1].name : tables.petConfigData[index][1].name;
    const int price = priceOf(kind, index);
    textBuy->text = format(data.GetText("BUY_WHOM"), data.GetText(name));
    imgHead->sprite =
        kind == Hero ? ImageManager::spSkin(index, 0) : ImageManager::spItem(itemOf(kind, index));
    diamondBuy->setActive(price > 0);
    diamondBuyText->text = std::to_string(price);
}

// Columns buyCostType of the pets' table. Pets with another number aren't sold.
static constexpr int forDiamonds = 1, forNothing = 2;

static int costTypeOf(int pet) {
    return ConfigData::Instance().petConfigData[pet][1].buyCostType;
}

// A pet of any cost type but forDiamonds gets 0 here, even one that isn't sold. With cost type 3,
// priceOf gives 0 and isSold gives false, so Sell stops before it pays.
int PanelIsBuy::priceOf(Kind kind, int index) {
    const LPayItem& entry = Payment::GetPayConfigItem(itemOf(kind, index));
    const bool isGift = kind == Pet ? costTypeOf(index) != forDiamonds : entry.grantedWithoutPayment;
    return isGift ? 0 : entry.priceInDiamond;
}

bool PanelIsBuy::isSold(Kind kind, int index) {
    // For pets the table comes first: forNothing is sold, other numbers aren't, and only
    // forDiamonds goes on to the payment entry.
    if (kind == Pet && costTypeOf(index) != forDiamonds) return costTypeOf(index) == forNothing;
    // A hero with a price in fragments isn't sold for diamonds, even if he has a diamond price
    // too. For a pet the fragments don't matter.
    const LPayItem& entry = Payment::GetPayConfigItem(itemOf(kind, index));
    return entry.grantedWithoutPayment ||
           (entry.priceInDiamond > 0 && (kind == Pet || entry.priceInFragments.empty()));
}

void PanelIsBuy::Sell(Kind kind, int index, Action<> action) {
    // Checked anew on each call, because the retry after a lack of diamonds comes back through
    // here. If he was had in the meantime, nothing is paid again.
    if (isOwned(kind, index)) return;
    const int item = itemOf(kind, index), price = priceOf(kind, index);
    if (!isSold(kind, index)) {
        Log::error("Item {} has no price that this game can take", item);
        return;
    }
    // Again when the player has got the diamonds that he lacked. The panel may be gone by then.
    if (!pay({{ItemIdEnum::ZuanShi, price}}, item, [=] { Sell(kind, index, action); })) return;
    DataManager::Instance->ChangeItemCount(item, 0);  // with the stars that it begins with
    UIManager::CloseUI(EnumUIType::PanelIsBuy);
    action();
    constexpr int isNew = 1;
    if (auto panel = UIManager::OpenUI<PanelGetNew>(EnumUIType::PanelGetNew))
        panel->Init(kind, {}, isNew, index);
}

void PanelIsBuy::OnclickBuy() {
    static const std::map<std::pair<Kind, PanelType>, std::pair<const char*, const char*>> pages{
        {{Hero, PanelType::PanelWeapon}, {"武器界面", "角色立即购买"}},
        {{Hero, PanelType::PanelSkill}, {"技能界面", "角色立即购买"}},
        {{Hero, PanelType::PanelSelectZandor}, {"角色界面", "角色立即购买"}},
        {{Pet, PanelType::PanelSelectPet}, {"宠物选择界面", "宠物立即购买"}},
    };
    // The press is logged whether or not the sale went through. A pair that isn't in the map, such
    // as one with PanelChapterGoal, logs nothing.
    Sell(kind, index, action);
    if (auto page = pages.find({kind, panelType}); page != pages.end())
        logPress(page->second.first, page->second.second);
}
