/*
 * Fills the bar over the menu pages and leads from it to the shop, the gifts and the stamina
 * offer. firstFrame settles once which buttons have a screen to open; after that showTopData, run
 * by frame, copies the current counts into the labels. Version sets nowType when it opens the bar,
 * and the logged clicks carry it as their page.
 */
#include "framework/screens/TopCompent.h"

#include "data/DataManager.h"
#include "data/Payment.h"
#include "framework/EnargyManager.h"
#include "framework/Logment.h"
#include "framework/PanelCall.h"
#include "framework/start/Version.h"
#include "menus/shop/PanelTanChu.h"

COMPONENT(TopCompent, Component)

void TopCompent::firstFrame() {
    if (Version::IsApply) object().setActive(false);
    // The ways to screens that the game has.
    for (auto& button : {btnShop, btnDiamond, btnGold})
        button->setActive(UIManager::HasUI(EnumUIType::PanelShop));
    for (auto& button : {btnShouchong, btnVip})
        button->setActive(UIManager::HasUI(EnumUIType::PanelGift));
    btnVideoGift->setActive(UIManager::HasUI(EnumUIType::PanelGift_Video));
}

// Runs each frame, so a changed count shows without being announced. firstFrame may switch
// btnShouchong on; this turns it off again once the first gift is bought.
void TopCompent::showTopData() {
    if (DataManager::Instance->isHaveBuyFirstGift) btnShouchong->setActive(false);
    diamondTX->text = std::to_string(Payment::GetItem(ItemIdEnum::ZuanShi).Count);
    coinsTX->text = std::to_string(Payment::GetItem(ItemIdEnum::JinBi).Count);
    const EnargyManager& stamina = *EnargyManager::self;
    // With 12 left it reads "12/" and MAX_NUM; at 0 the text of getSubTime takes its place.
    enargyTX->text = stamina.CurEnargy() > 0 ? fmt::format("{}/{}", stamina.CurEnargy(), stamina.MAX_NUM)
                                             : stamina.getSubTime();
}

void TopCompent::OpenShop(int tab) {
    Logment::SetPageLog(false, nowType, "商城按钮", UIManager::beforePanelName);
    PanelCall::shopTab.open(tab);
}

void TopCompent::OpenGiftTab() {
    constexpr int gifts = 2;
    PanelCall::shopTab.open(gifts);
}

void TopCompent::OpenGift(int kind) {
    PanelCall::giftPage.open(kind);
}

void TopCompent::BtnEnargy() {
    // At 998 the offer still opens; from 999 on Tips shows instead.
    constexpr int most = 998;  // the store holds no more
    if (EnargyManager::self->CurEnargy() > most)
        Tips->setActive(true);
    else if (auto offer = UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu))
        offer->Init(PanelTanChu::Stamina);
}

void TopCompent::OnclickVideoGift() {
    Logment::SetPageLog(false, nowType, "视频礼包按钮", UIManager::beforePanelName);
    UIManager::OpenUI(EnumUIType::PanelGift_Video);
}
