/*
 * Checks how panels lie over one another and what follows from it: which one the back key closes,
 * which name and page are current, and where the top bar stands. Panels are opened through
 * UIManager and told apart by their type; their index in the common parent is their height.
 * PanelAction lets a part of a panel answer the back key before the panel does. The last test
 * compares the calls that are kept as text with the panels they are meant for.
 */
#include "engine/content/Operations.h"
#include "engine/content/Resources.h"
#include "engine/content/Template.h"
#include "framework/Panel.h"
#include "framework/PanelCall.h"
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
    // A panel that exists is left as it is; only a missing one gets an empty template, so that
    // opening it works.
    UIManagerTest() {
        for (EnumUIType uiType : {first, second, third, shop, weapons, EnumUIType::PanelHoly, lottery})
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
        // Closing one out of turn must take it out of the order wherever it stood. After the first
        // is closed, back must lead to the third and then to the second, without a press lost on
        // the closed one.
        UIManager::CloseUI(closed);
        for (EnumUIType next : thenByBack) {
            EXPECT_TRUE(isOpen(next));
            pressBack();
            EXPECT_FALSE(isOpen(next)) << enumName(next) << " after " << enumName(closed);
        }
    }
    // With no panel left, the key must pass without a fault.
    pressBack();
}

TEST_F(UIManagerTest, APanelTakesTheBackKeyForAPartOfIt) {
    Ref<Panel> panel = UIManager::OpenUI<Panel>(first);
    int answered = 0;
    PanelAction part;
    part.push(*panel, [&] { ++answered; });
    UIManager::OpenUI(second);
    // The first press closes the panel above, although the part was pushed before that was opened.
    // The second goes to the part and leaves its panel open, until pop() gives the key back to the
    // panel.
    pressBack();
    pressBack();
    EXPECT_EQ(answered, 1);
    part.pop();
    pressBack();
    EXPECT_FALSE(isOpen(first));
}

TEST_F(UIManagerTest, BackGoesToWhatLiesOnTop) {
    Ref<Panel> below = UIManager::OpenUI<Panel>(first);
    UIManager::OpenUI(second);
    // Being the latest is not enough: the notice hangs under the lower panel, so the upper one
    // gets the key first.
    Object& notice = World::create("notice", below->object());  // comes up late, under the other panel
    auto& owner = notice.add<Panel>();
    PanelAction part;
    part.push(owner, [&] { notice.setActive(false); });
    pressBack();
    EXPECT_FALSE(isOpen(second));
    pressBack();
    EXPECT_FALSE(notice.active());
    // The action was never popped, but its owner is hidden by now, so the key goes on to the
    // panel.
    pressBack();
    EXPECT_FALSE(isOpen(first));
}

TEST_F(UIManagerTest, BackDoesNothingWhileTheGameSaysSo) {
    UIManager::OpenUI(first);
    // Three things block the key, and each is tried alone: the flag in data, the flag in UIStart
    // and an open loading panel. The panel must outlive all three presses, and the last press
    // shows that the key works again.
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
    // A higher index is drawn later and so lies on top; the list is therefore opened from its end.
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
    // The shop is a popup and gives the name back to the page below. The weapons are a page
    // themselves, so their name stays after they are closed.
    EXPECT_EQ(UIManager::curPanelName, "武器界面");
}

TEST_F(UIManagerTest, SpendsAreLoggedForThePanelOnTop) {
    auto page = [] { return LogData::Get(4, ItemIdEnum::Kejishi, 1, -1).pageName; };
    UIManager::OpenUI(first);
    // Only the page number of the entry matters here; the other values are the same in each call,
    // so that a difference can come from the panel alone.
    int below = page();
    UIManager::OpenUI(second);
    EXPECT_GT(page(), 0);
    EXPECT_NE(page(), below);
    UIManager::CloseUI(second);
    EXPECT_EQ(page(), below);
}

TEST_F(UIManagerTest, TheTopBarStandsOverItsPagesOnly) {
    enum Top { None, Above, Below };
    struct {
        EnumUIType opened;
        Top top;
    } steps[] = {{lottery, None},
                 {weapons, Above},
                 {EnumUIType::PanelTanChu, Below},
                 {shop, Above},
                 {EnumUIType::PanelHoly, Above},
                 {EnumUIType::PanelGameSetting, None}};
    for (auto& [opened, expected] : steps) {
        UIManager::OpenUI(opened);
        Ref<Object> panel = UIManager::GetUIObject(opened), bar = UIManager::GetUIObject(EnumUIType::Top);
        // The bar and the panel have the same parent, so their indices can be compared.
        Top top = !bar ? None : bar->indexInParent() > panel->indexInParent() ? Above : Below;
        EXPECT_EQ(top, expected) << enumName(opened);
    }
}

TEST_F(UIManagerTest, CallsByNameReachTheirPanels) {
    for (const PanelCall* call : PanelCall::all()) {
        std::string panel = fmt::format("UI/{}", enumName(call->uiType));
        if (!Resources::exists(panel)) continue;  // still to come
        OperationCall operation(call->text(0));
        auto parts = Template(panel).build()->allBelow<Component>(true);
        // Any component in the panel may answer, so the search goes through them all for one whose
        // type fits the call.
        auto answers = std::ranges::find_if(parts, [&](auto& part) { return operation.fits(part->type()); });
        // This has to stop the test, as the next line would read past the end.
        ASSERT_NE(answers, parts.end()) << panel << " has no " << call->text(0);
        // The operation is only checked against its text and not run, so no panel has to be open
        // for it.
        EXPECT_NO_THROW(operation.check(*(*answers)->type().operation(operation.operation()), {}));
    }
}

}  // namespace
