/*
 * Shows one page of gifts while the game is paused, and gives packs by the number of the pressed
 * button. InitWith() sets the page, the offer and what to do on closing. OnClickReceive() finds
 * the GiftPack of a button and grants it or opens a choice first; the newbie page has its own path
 * in receiveNewbie(), which may call InitWith() again for the next offer. OnClickClose() ends the
 * pause, runs the closing action and redraws the menus below. It does nothing while isClosing is
 * set or a choice has cleared isCanBack.
 */
#include "menus/shop/PanelGift.h"

#include "data/Payment.h"
#include "framework/DebugUtil.h"
#include "framework/TimeScale.h"
#include "framework/Tool.h"
#include "level/LevelManger.h"
#include "menus/heroes/SelectManager.h"
#include "menus/Menus.h"
#include "menus/shop/GiftOffer.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/OpenMenus.h"
#include "menus/shop/PanelShop.h"
#include "menus/shop/PanelSuiPian.h"

COMPONENT(PanelGift, Panel)

using Id = ItemIdEnum;

// The packs by their buttons' numbers. The member packs have two buttons each: on a page of their own, and
// side by side.
static constexpr int packOfButton[] = {0,
                                       Id::ShouChongLiBao,
                                       Id::BaiYinVIP,
                                       Id::ChongWuDaLiBao,
                                       Id::HuangJinVIP,
                                       Id::QuanJueSeLiBao,
                                       Id::BaiYinVIP,
                                       Id::HuangJinVIP,
                                       Id::OnePercentLiBao,
                                       Id::MorwickGift,
                                       Id::CindralGift,
                                       Id::GorrelHeTiLiBao,
                                       Id::HuiYuanLiBao,
                                       Id::GorrelSuiPianLiBao,
                                       Id::ShouChongGift,
                                       Id::RennoxLiBao};

// ---------------------------------------------------------------- it opens

void PanelGift::wake() {
    TimeScale::SetPause(true);
}

void PanelGift::enable() {
    Panel::enable();
    SelectManager::CoverPets(true);
}

void PanelGift::disable() {
    Panel::disable();
    SelectManager::CoverPets(false);
}

// Opened without a page it tells who joins the fight, or what membership brings.
void PanelGift::firstFrame() {
    if (kind < 0) Init(UIManager::panelGame ? Joins : Member);
}

void PanelGift::InitWith(int page, Action<> closeAction, int offer) {
    kind = page;
    action = std::move(closeAction);
    index = offer;
    for (const GiftPage& each : gObjGift)
        each.page->setActive(each.kind == kind);
    // Offers count from 1 and gObjTan from 0: offer 2 shows gObjTan[1] and hides the others.
    if (kind == Newbie && index > 0)
        for (size_t i = 0; i < gObjTan.size(); ++i)
            gObjTan[i]->setActive(int(i) + 1 == index);
    if (kind == Newbie && index == Welcome) {
        DataManager& data = *DataManager::Instance;
        if (!data.isPassStartCG) {
            data.isPassStartCG = true;
            data.selectChapterI = 0;
            data.SetSaveData();
        }
    }
    UpdateDisplay();
}

void PanelGift::UpdateDisplay() {
    for (const GiftPage& each : gObjGift)
        for (const Ref<GiftOffer>& offer : each.page->allBelow<GiftOffer>())
            offer->UpdateDisplay();
}

// ---------------------------------------------------------------- what it gives

void PanelGift::OnClickReceive(int i) {
    constexpr int silverOfBoth = 6, goldOfBoth = 7;
    if (isClosing) return;
    if (i == 0) return receiveNewbie();
    // Button 9, for one, gives MorwickGift. A number outside the table gives no pack, and neither
    // does a negative one, which size_t makes huge, nor an entry for which GiftPack has no row.
    // Such a press is logged and goes no further.
    const GiftPack* pack = size_t(i) < std::size(packOfButton) ? GiftPack::of(packOfButton[i]) : nullptr;
    if (pack && pack->isTaken()) return;
    logPress(LoggedPage::Gifts, "领取按钮");
    if (!pack) return;

    switch (pack->item) {
        case Id::GorrelSuiPianLiBao:
            heroFragments->ShowHeroes(true);
            // The page now stays until a hero is chosen: GiftItem::OnClickReward() sets this back,
            // notes the pack and closes the page.
            isCanBack = false;
            return;
        case Id::RennoxLiBao:
            // take() and not grant(), as the goods are chosen in PanelSuiPian. The pack is noted
            // and saved before that; this page is redrawn and closed in the callback.
            pack->take();
            PanelSuiPian::instance->OpenSuiPian({this, [this] {
                                                     UpdateDisplay();
                                                     CheckShopPanel();
                                                     OnClickClose();
                                                 }});
            return;
        default:
            pack->grant();
            UpdateDisplay();
            CheckShopPanel();
            // The side-by-side member buttons leave the page open, so that the other pack can
            // still be taken.
            if (i != silverOfBoth && i != goldOfBoth) OnClickClose();
    }
}

void PanelGift::receiveNewbie() {
    DataManager& data = *DataManager::Instance;
    switch (index) {
        case 0:
            DebugUtil::Error("礼包参数错误");
            return;
        case Welcome:
            logPress(LoggedPage::Gifts, "领取按钮");
            for (const itemGet& good : {itemGet{Id::JinBi, 500}, {Id::ZuanShi, 25}, {Id::XingZhiChen, 5}})
                Payment::AddItem(good.itemEnum, good.cnt);
            data.SetSaveData();
            data.SetEndTeach();
            if (LevelManger::Instance) LevelManger::Instance->isGameOver = true;
            if (data.isCGGift)
                InitWith(Newbie, {}, AllHeroes);
            else
                OnClickClose();
            return;
        case FirstPet: {
            constexpr int fragments = 20;
            logPress(LoggedPage::Gifts, "领取按钮");
            // Whoever has this pet already gets 20 fragments instead.
            if (data._savePets[0].isHave)
                Payment::AddItem(Id::DianZiBrukkaSuiPian, fragments);
            else
                data._savePets[0].isHave = true;
            data.SetSaveData();
            InitWith(Newbie, {}, Pets);
            return;
        }
        case AllHeroes:
            // In packOfButton 5 is QuanJueSeLiBao and 3, used below, is ChongWuDaLiBao. Both so
            // take the usual path, with its check, grant and close.
            return OnClickReceive(5);
        case Pets:
            return OnClickReceive(3);
        default:
            logPress(LoggedPage::Gifts, "领取按钮");
    }
}

// ---------------------------------------------------------------- it closes

void PanelGift::OnClickClose() {
    if (isClosing || !isCanBack) return;
    isClosing = true;
    logPress(LoggedPage::Gifts, "返回按钮");
    playClick();
    resume();

    // The introduction is over with its gift: that leads on to the menus.
    bool endsIntroduction =
        kind == Newbie && (index == Welcome || index == AllHeroes) && LevelManger::Instance;
    auto leave = [this, endsIntroduction] {
        Close();
        if (endsIntroduction) LevelManger::Instance->StartGoBackCapter();
    };
    constexpr float slowly = 0.5f;  // seconds
    // On the slow pages the action and the redraw below run half a second before Close(); on the
    // others Close() comes first. isClosing keeps further presses out in between.
    if (kind <= LastSlowPage)
        Tool::SetCoroutine(*this, leave, slowly, true);
    else
        leave();
    action();
    redrawOpenMenus();
}

void PanelGift::resume() {
    // The exchange clears the flag, so calling resume() twice in a row lifts the pause only once.
    if (std::exchange(isPausing, false)) TimeScale::SetPause(false);
}

void PanelGift::CheckShopPanel() {
    // The shop is redrawn by itself, as the table of redrawOpenMenus() doesn't hold it.
    if (auto shop = UIManager::GetUI<PanelShop>(EnumUIType::PanelShop)) shop->UpdateDisplay();
    redrawOpenMenus();
}
