#include "engine/content/Template.h"
#include "framework/Panel.h"
#include "PanelFixture.h"
#include "sdk/LogData.h"

namespace {

// Empty ones stand in for panels that the game lacks.
constexpr EnumUIType shop = EnumUIType::PanelShop, weapons = EnumUIType::PanelWeapon,
                     lottery = EnumUIType::PanelLotty;
constexpr EnumUIType first = EnumUIType::PanelVip, second = EnumUIType::PanelNewRoleBuyPanel,
                     third = EnumUIType::PanelMonthTips;

class UIManagerTest : public PanelFixture {
protected:
    UIManagerTest() {
        for (EnumUIType uiType : {first, second, third, shop, weapons, lottery})
            if (!UIManager::HasUI(uiType))
                Template::define(fmt::format("UI/{}", enumName(uiType)), "<object><Panel/></object>");
    }
};

TEST_F(UIManagerTest, BackClosesTheLatestPanelWhateverWasClosedBefore) {
    struct {
        EnumUIType closed;
        std::vector<EnumUIType> thenByBack;
    } cases[] = {{first, {third, second}}, {second, {third, first}}, {third, {second, first}}};
    for (auto& [closed, thenByBack] : cases) {
        for (EnumUIType uiType : {first, second, third})
            UIManager::OpenUI(uiType);
        UIManager::CloseUI(closed);
        for (EnumUIType next : thenByBack) {
            EXPECT_TRUE(isOpen(next));
            pressBack();
            EXPECT_FALSE(isOpen(next)) << enumName(next) << " after " << enumName(closed);
        }
    }
    pressBack();
}

TEST_F(UIManagerTest, APanelTakesTheBackKeyForAPartOfIt) {
    Ref<Panel> panel = UIManager::OpenUI<Panel>(first);
    int answered = 0;
    PanelAction part;
    part.push(*panel, [&] { ++answered; });
    UIManager::OpenUI(second);
    pressBack();
    pressBack();
    EXPECT_EQ(answered, 1);
    part.pop();
    pressBack();
    EXPECT_FALSE(isOpen(first));
}

TEST_F(UIManagerTest, BackDoesNothingWhileTheGameSaysSo) {
    UIManager::OpenUI(first);
    data->isStopEnterMobileBack = true;
    pressBack();
    data->isStopEnterMobileBack = false;
    UIStart::instance->isBack = false;
    pressBack();
    UIStart::instance->isBack = true;
    UIManager::OpenUI(EnumUIType::PanelLoading);
    pressBack();
    EXPECT_TRUE(isOpen(first));
    UIManager::CloseUI(EnumUIType::PanelLoading);
    pressBack();
    EXPECT_FALSE(isOpen(first));
}

TEST_F(UIManagerTest, TheFirstOfSeveralLiesOnTop) {
    UIManager::OpenUI({first, second});
    EXPECT_GT(UIManager::GetUIObject(first)->indexInParent(),
              UIManager::GetUIObject(second)->indexInParent());
}

TEST_F(UIManagerTest, ClosingAPopupLeadsBackToThePageBelow) {
    UIManager::OpenUI(lottery);
    UIManager::OpenUI(shop);
    EXPECT_EQ(UIManager::beforePanelName + " < " + UIManager::curPanelName, "抽奖界面 < 商城界面");
    UIManager::CloseUI(shop);
    EXPECT_EQ(UIManager::curPanelName, "抽奖界面");
    UIManager::OpenUI(weapons);
    UIManager::CloseUI(weapons);
    EXPECT_EQ(UIManager::curPanelName, "武器界面");
}

TEST_F(UIManagerTest, SpendsAreLoggedForThePanelOnTop) {
    auto page = [] { return LogData::Get(4, ItemIdEnum::Kejishi, 1, -1).pageName; };
    UIManager::OpenUI(first);
    int below = page();
    UIManager::OpenUI(second);
    EXPECT_GT(page(), 0);
    EXPECT_NE(page(), below);
    UIManager::CloseUI(second);
    EXPECT_EQ(page(), below);
}

TEST_F(UIManagerTest, TheTopBarStandsOverItsPagesOnly) {
    struct {
        EnumUIType opened;
        bool hasTop;
    } steps[] = {{lottery, false},
                 {weapons, true},
                 {EnumUIType::PanelTanChu, true},  // over the page
                 {EnumUIType::PanelGameSetting, false}};
    for (auto& [opened, hasTop] : steps) {
        UIManager::OpenUI(opened);
        EXPECT_EQ(isOpen(EnumUIType::Top), hasTop) << enumName(opened);
    }
}

}  // namespace
