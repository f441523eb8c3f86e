/*
 * Plays the shop, the gift packs, the code window, the missions and the lottery wheels by pressing
 * named buttons, then compares item counts and open windows with what a purchase or reward should
 * leave. Each test starts in the main menu through the fixture's constructor and sets up its case
 * by writing to DataManager, to the missions or to the item counts. Time is the fixture's clock,
 * so a new day comes by setting a later date. Within a test the steps build on one another:
 * counts, claimed rewards and windows left open carry over to the next step.
 */
#include "../GameRun.h"
#include "data/DayMissionManager.h"
#include "data/ShowGiftBox.h"
#include "engine/ui/InputField.h"
#include "framework/PanelCall.h"
#include "framework/TimeScale.h"
#include "menus/shop/GiftPack.h"
#include "menus/shop/PanelGift.h"
#include "menus/shop/PanelLotty.h"
#include "menus/shop/PanelShop.h"
#include "menus/shop/ShopGood.h"
#include "menus/shop/ShopItem.h"

using Id = ItemIdEnum;

class Shop : public GameRun {
protected:
    // The program has to run before DataManager::Instance is read. The Ref taken here belongs to
    // this first start, so a test that starts the program again asks DataManager::Instance afresh,
    // as day_of_rewards does.
    Shop() {
        startInMainMenu();
        data = DataManager::Instance;
        data->isHaveBuyFirstGift = false;
    }
    // On the same day: no notice, no login reward.
    static void startAgain() {
        // Unlike startInMainMenu(), this neither writes the login day nor presses "getRewards". It
        // relies on the constructor having done both for the same date, so the clock must not have
        // moved to another day.
        startProgram();
        waitFor(EnumUIType::PanelMain);
        run(1);
    }
    static void typeCode(const std::string& code) {
        // The hidden button is pressed only while "btnConvert" can't be found, so several codes
        // can be typed one after another without pressing it again.
        if (!World::find("btnConvert")) click("btnHiddenButton");
        click("btnConvert");
        World::find("panelCode")->getBelow<InputField>()->setText(code);
        click("btnSure");
        run(0.1f);
    }
    Ref<DataManager> data;
};

// Each priced tile is tried twice, first with one coin too few and then with the exact price. With
// a price of 50 the first press has 49 to spend and must change nothing, while the second must
// deliver the goods and leave 0.
TEST_F(Shop, shopping) {
    for (int tab : {PanelShop::Gold, PanelShop::Diamonds, PanelShop::Goods}) {
        PanelCall::shopTab.open(tab);
        run(0.3f);
        picture(fmt::format("shop{}", tab));
        for (const Ref<ShopItem>& tile : World::all<ShopItem>()) {
            const ShopGood* good = ShopGood::of(tile->itemId);
            if (!good || good->price == 0) continue;
            // The tile of the random fragment doesn't name its goods in the shop's table. What it
            // sells is the item id in data->SuiPian, so the count has to follow that one.
            int goods = tile->itemId == Id::SuiJiSuiPian ? int(data->SuiPian) : int(good->goods.itemEnum);

            have(good->currency, good->price - 1);
            int before = count(goods);
            // The button is pressed as an object, because many tiles share its kind. That goes
            // past click(), so the pause which keeps two presses apart is made here.
            run(0.15f);
            Hand::click(tile->btnBuy->object());
            EXPECT_TRUE(isOpen(EnumUIType::PanelTanChu)) << tile->itemId;
            EXPECT_EQ(count(goods), before);
            UIManager::CloseUI(EnumUIType::PanelTanChu);

            have(good->currency, good->price);
            before = count(goods);
            run(0.15f);
            Hand::click(tile->btnBuy->object());
            EXPECT_EQ(count(goods), before + good->goods.cnt) << tile->itemId;
            EXPECT_EQ(count(good->currency), 0);
            closeNews();
        }
    }
    // One fragment a day, and never that of the last pet.
    EXPECT_TRUE(data->isHaveBuy);
    EXPECT_LT(data->SuiPian, Id::Pet10_SuiPian);
    click("btnBack");
    EXPECT_FALSE(isOpen(EnumUIType::PanelShop));
}

// The window stays open while the date and the drawn fragment change beneath it. The sale has to
// follow what the tile showed when it was opened, not the value that data->SuiPian has at the
// press.
TEST_F(Shop, sells_the_fragment_that_it_shows_also_after_midnight) {
    PanelCall::shopTab.open(PanelShop::Goods);
    run(0.3f);
    const int shown = data->SuiPian;
    // The draw is repeated until it differs from the shown fragment, since with equal ids the two
    // counts at the end would be the same item. The limit of 100 draws keeps the loop from running
    // on.
    Clock::set(DateTime{2026, 5, 11});
    for (int draws = 0; data->SuiPian == shown && draws < 100; ++draws)
        data->SuiPian = Random::range(Id::Pet01_SuiPian, Id::Pet10_SuiPian);
    data->isHaveSuiji = true;
    have(Id::ZuanShi, 50);
    for (const Ref<ShopItem>& tile : World::all<ShopItem>())
        if (tile->itemId == Id::SuiJiSuiPian) Hand::click(tile->btnBuy->object());
    EXPECT_EQ(count(shown), 3);
    EXPECT_EQ(count(data->SuiPian), 0);
}

// Both windows are opened before midnight and stay open past it, so they still show yesterday's
// state when the button is pressed.
TEST_F(Shop, missions_and_daily_gifts_that_lie_open_begin_anew_at_midnight) {
    DayMissionManager::Instance->SetMission(MissionEnum::NomalLevel, 3);
    data->curGiftVideoTime = 2;
    UIManager::OpenUI(EnumUIType::PanelDayMisson);
    EXPECT_TRUE(World::find("obj_redPoint")) << "a reward waits";
    UIManager::OpenUI(EnumUIType::PanelGift_Video);
    Clock::set(DateTime{2026, 5, 11});
    // The ladder stood at 2 yesterday. The first press only brings it back to 0 and claims
    // nothing, and the second claims today's first step and makes it 1.
    for (int step : {0, 1}) {
        click("obj_btn");  // the first time it is yesterday's
        EXPECT_EQ(data->curGiftVideoTime, step);
    }
    EXPECT_FALSE(World::find("obj_redPoint"));
}

// Covers two ways of asking twice: two calls in a row on one open page, and opening the same page
// a second time. The expected count is therefore the same after both openings.
TEST_F(Shop, each_pack_is_given_once_however_often_one_presses) {
    struct Case {
        int page, button, goods, count;
    };
    // A row holds the page to open, the button number handed to OnClickReceive, and the item with
    // its amount. For page 15, two lottery papers are added in the first opening, and the second
    // must leave the count at before + 2.
    for (auto [page, button, goods, num] :
         {Case{1, 1, Id::JinBi, 1000}, Case{2, 2, Id::Role_SuiPian, 10}, Case{4, 4, Id::XingZhiChen, 30},
          Case{14, 11, Id::Kejishi, 20}, Case{15, 12, Id::AdvancedLotteryPaper, 2},
          Case{17, 14, Id::AttackStone01, 3}}) {
        int before = count(goods);
        for (int opening = 0; opening < 2; ++opening) {
            PanelCall::giftPage.open(page);
            run(0.3f);
            if (opening == 0) picture(fmt::format("gift{}", page));
            auto panel = UIManager::GetUI<PanelGift>(EnumUIType::PanelGift);
            // The handlers are called directly, with no frame between them. Through click() 0.15
            // seconds would pass, and the window would have time to react to the first press.
            panel->OnClickReceive(button);
            panel->OnClickReceive(button);
            panel->OnClickClose();
            run(0.6f);
            closeNews();
            EXPECT_EQ(count(goods), before + num) << page;
            EXPECT_FALSE(isOpen(EnumUIType::PanelGift)) << page;
            // Opening, receiving twice and closing must leave no pause behind, or the game would
            // stand still after the gift.
            EXPECT_EQ(TimeScale::pauseNum, 0) << page;
        }
    }
    // Its fragments wait for the choice of a hero. Only a free store hands them out again.
    for (auto [isStoreFree, gives] : {std::pair(false, true), {false, false}, {true, true}}) {
        // The rows run in this order on the same saved state: the first claim gives 60 fragments,
        // the second gives none because the pack is taken, and the third gives 60 again because
        // the store is now free.
        data->isStoreFree = isStoreFree;
        const int fragments = count(Id::Role_SuiPian);
        PanelCall::giftPage.open(PanelGift::HeroFragments);
        run(0.3f);
        picture(gives ? "gift16" : "gift16_taken");
        click("btnReceive");
        if (gives) click("obj_Get1");
        run(0.2f);
        closeNews();
        UIManager::CloseUI(EnumUIType::PanelGift);
        EXPECT_EQ(count(Id::Role_SuiPian), fragments + (gives ? 60 : 0));
    }
    // The pages below are looked at as in an ordinary store.
    data->isStoreFree = false;

    for (int page : {7, 8, 11}) {  // nothing is in these yet
        PanelCall::giftPage.open(page);
        run(0.3f);
        picture(fmt::format("gift{}", page));
        click("btnClose");
        EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
    }
    PanelCall::giftPage.open(PanelGift::Members);
    run(0.3f);
    picture("gift_members");
    click("btnClose");
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
}

TEST_F(Shop, the_creature_pack_waits_for_the_choice_of_a_pet) {
    // Pets are counted from 0 here but from 1 in the item names, so owning index 3 is what makes
    // "pet3" selectable and Pet04_SuiPian the fragment that is given.
    data->_savePets[3].isHave = true;
    PanelCall::giftPage.open(PanelGift::Creature);
    run(0.3f);
    click("btnReceive");
    click("pet3");
    picture("gift_choice");
    for (auto [pet, isLocked] : {std::pair("pet3", false), {"pet4", true}})
        EXPECT_EQ(World::find(pet)->child("locked")->active(), isLocked) << pet;
    pressBack();  // the choice comes only once, so no key ends it
    pressKey("Return");
    EXPECT_EQ(count(Id::Pet04_SuiPian), 0);
    click("btnGet");
    EXPECT_EQ(count(Id::Pet04_SuiPian), 40);
    EXPECT_EQ(count(Id::PetAddHighExp), 10);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
    closeNews();

    // Who ends the game before he chose has the first pet's the next time.
    data->isHaveBuyRennoxGift = false;
    PanelCall::giftPage.open(PanelGift::Creature);
    run(0.3f);
    click("btnReceive");
    // The program starts again while the choice is still open, with no pet confirmed. The pack
    // must not be lost by that.
    startAgain();
    EXPECT_EQ(count(Id::Pet01_SuiPian), 40);
    // Each of the two packs brought 10, the first with its choice and the second through the
    // restart. A 30 here would mean that one of them was paid twice.
    EXPECT_EQ(count(Id::PetAddHighExp), 20);
}

// The first press takes the reward, the second closes its window, the third would lead into a level.
TEST_F(Shop, one_press_too_many_on_claim_leads_nowhere) {
    DayMissionManager::Instance->SetMission(MissionEnum::NomalLevel, 3);
    data->RaiseAchievement(AchievementType::PASS_CUSTOM, 5);
    for (EnumUIType list : {EnumUIType::PanelDayMisson, EnumUIType::PanelAchieve}) {
        UIManager::OpenUI(list);
        run(0.3f);
        // The place on the screen is kept, not the button, because a window lies over the button
        // after the first press. Each later press hits whatever is at that spot by then.
        const glm::vec2 claim = Hand::placeOf(*World::find("obj_Btn"));
        auto press = [&] {
            Hand::press(claim);
            Hand::release();
            run(0.25f);
        };
        for (int i = 0; i < 3; ++i)
            press();
        EXPECT_TRUE(isOpen(list)) << enumName(list);
        // The list ignores a press only for a short while after the window has closed. Once this
        // wait is added to the 0.25 seconds in press(), the fourth press counts and leads away
        // from the list.
        run(0.3f);
        press();
        EXPECT_FALSE(isOpen(list)) << enumName(list) << ": \"Go\" does lead there";
    }
}

TEST_F(Shop, day_of_rewards) {
    // A code counts once
    int gold = count(Id::JinBi);
    click("btnHiddenButton");
    click("btnConvert");
    picture("code");
    click("btnClose");
    typeCode("ZANDOR");
    EXPECT_EQ(count(Id::JinBi), gold + 10000);
    closeNews();
    // A code that was already used and an overlong text of 5000 characters get the same answer as
    // any other wrong one, and the gold stays where the first success left it.
    for (const std::string& wrong : {std::string("ZANDOR"), std::string(), std::string(5000, 'x')}) {
        typeCode(wrong);
        EXPECT_EQ(textOf("activityText"), "This code doesn't work");
        EXPECT_FALSE(isOpen(EnumUIType::PanelGetNew));
        EXPECT_EQ(count(Id::JinBi), gold + 10000);
    }

    // The ladder
    UIManager::OpenUI(EnumUIType::PanelGift_Video);
    run(0.3f);
    // Five claims climb the whole ladder. After the last one there is no button left to press,
    // which is checked below along with the count of 5.
    for (int step = 0; step < 5; ++step) {
        if (step == 2) picture("ladder");
        click("obj_btn");
        closeNews();
    }
    EXPECT_EQ(data->curGiftVideoTime, 5);
    EXPECT_FALSE(World::find("obj_btn"));
    UIManager::CloseUI(EnumUIType::PanelGift_Video);

    // The wheels
    have(Id::NomalLotteryPaper, 1);
    have(Id::AdvancedLotteryPaper, 5);
    UIManager::OpenUI(EnumUIType::PanelLotty);
    run(0.3f);
    picture("lottery");
    click("draw1");
    EXPECT_TRUE(isOpen(EnumUIType::PanelTanChu));
    UIManager::CloseUI(EnumUIType::PanelTanChu);
    click("draw0");
    playUntil("prize", 10, [] { return isOpen(EnumUIType::PanelGetNew); });
    closeNews();
    click("tab1");
    picture("lottery_advanced");
    click("draw1");
    EXPECT_EQ(count(Id::AdvancedLotteryPaper), 0);
    playUntil("five prizes", 25, [] { return isOpen(EnumUIType::PanelGetNew); });
    picture("prizes");
    closeNews();
    click("btnBack");

    // Missions, their boxes and achievements
    auto& missions = *DayMissionManager::Instance;
    missions.SetMission(MissionEnum::NomalLevel, 3);
    data->RaiseAchievement(AchievementType::PASS_CUSTOM, 5);
    UIManager::OpenUI(EnumUIType::PanelDayMisson);
    run(0.3f);
    picture("missions");
    click("obj_Btn");
    closeNews();
    // Without this wait the second press could fall into the short time in which the list ignores
    // presses after a claim.
    run(0.3f);
    click("obj_Btn");
    EXPECT_EQ(count(Id::DayActivePoint), 30);
    closeNews();
    // Gold is counted anew here, after the mission rewards, so that the increase below comes from
    // the box alone.
    gold = count(Id::JinBi);
    click("box0");
    const int paid = count(Id::JinBi);
    EXPECT_GT(paid, gold);
    closeNews();
    click("box0");
    EXPECT_EQ(count(Id::JinBi), paid);
    click("tab1");
    run(0.2f);
    picture("awards");
    int diamonds = count(Id::ZuanShi);
    click("obj_Btn");
    EXPECT_GT(count(Id::ZuanShi), diamonds);
    closeNews();

    // All of it is kept; the next morning the daily things are back.
    startAgain();
    // The program has started again, so the managers are asked through Instance and not through
    // the references taken above.
    EXPECT_TRUE(DayMissionManager::Instance->curActiveConfigs[0].isGet());
    EXPECT_EQ(DataManager::Instance->curGiftVideoTime, 5);
    Clock::set(DateTime{2026, 5, 11, 8});
    // The start on the new date is what resets the boxes, the ladder and the activity points.
    // startInMainMenu() also writes the new day as the one whose login reward is taken.
    startInMainMenu();
    EXPECT_FALSE(DayMissionManager::Instance->curActiveConfigs[0].isGet());
    EXPECT_EQ(DataManager::Instance->curGiftVideoTime, 0);
    EXPECT_EQ(count(Id::DayActivePoint), 0);
}

// The shop brings the top bar to the front. What covered the bar covers it again.
TEST_F(Shop, leads_back_to_the_lottery) {
    enterHub();
    UIManager::CloseUI(EnumUIType::PanelGift);
    UIManager::OpenUI(EnumUIType::PanelLotty);
    run(0.3f);
    // With no paper left the draw offers the way to the shop, and "btnBuyCoin" takes it while the
    // lottery stays open beneath.
    have(Id::NomalLotteryPaper, 0);
    click("draw0");
    click("btnBuyCoin");
    EXPECT_TRUE(isOpen(EnumUIType::PanelShop));
    run(0.3f);
    picture("shop_with_bar");
    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::PanelShop));
    run(0.2f);
    picture("lottery_again");
    auto place = [](EnumUIType panel) {
        Ref<Object> object = UIManager::GetUIObject(panel);
        return object->indexInParent();
    };
    // Siblings further back in their parent's list are drawn over earlier ones, so the bar needs
    // the lower index to lie beneath the lottery.
    EXPECT_LT(place(EnumUIType::Top), place(EnumUIType::PanelLotty));
}

TEST_F(Shop, bad_luck_raises_the_last_prize_and_ends_with_the_first) {
    UIManager::OpenUI(EnumUIType::PanelLotty);
    run(0.1f);
    auto panel = UIManager::GetUI<PanelLotty>(EnumUIType::PanelLotty);
    struct Case {
        int luck;
        float normal, advanced;
    };
    // On the normal wheel the last prize gains 0.15 for each point of luck above 140: at 150 that
    // is 10 x 0.15 = 1.5, and at 171 it is 31 x 0.15 = 4.65. The advanced wheel starts later, with
    // 0 at 150 and 0.1 at 171.
    for (auto [luck, normal, advanced] : {Case{140, 0, 0}, Case{150, 1.5f, 0}, Case{171, 4.65f, 0.1f}}) {
        panel->LuckyNormalCount = panel->LuckyAdvanceCount = luck;
        panel->RefreshPage();
        EXPECT_FLOAT_EQ(panel->listNomalItems.back().weight02, normal);
        EXPECT_NEAR(panel->listAdvanceItems.back().weight02, advanced, 1e-5f);
    }
    // Only the first prize has a weight: its twin is granted, and the luck begins anew.
    for (LottyItem& prize : panel->listNomalItems)
        prize.weight01 = prize.weight02 = 0;
    panel->listNomalItems[0].weight02 = 1;
    // One more draw makes 139, still under the 140 at which the last prize has no weight in the
    // rows above. So the first prize stays the only possible result.
    panel->LuckyNormalCount = 138;
    have(Id::NomalLotteryPaper, 1);
    int crystals = count(Id::ZandShuiJing);
    panel->OnclickNormal(1);
    // No frame has run since the draw, so the prize is counted before the wheel has turned and
    // doesn't depend on its coming to rest.
    EXPECT_EQ(count(Id::ZandShuiJing), crystals + 60) << "granted at once";
    EXPECT_EQ(panel->LuckyNormalCount, 0);
}

TEST_F(Shop, rules_open_gifts_by_themselves) {
    auto& rules = *ShowGiftBox::self;
    // Checks that the answer agrees with what is on the screen, then closes the window so that the
    // next call can't mistake it for its own.
    auto opens = [&](GiftBoxPathEnum path) {
        bool isOpened = rules.beShowGiftBox(path);
        EXPECT_EQ(isOpened, isOpen(EnumUIType::PanelGift));
        UIManager::CloseUI(EnumUIType::PanelGift);
        return isOpened;
    };
    // One entry is no rule at all, and the others have to work beside it. The rules also run out:
    // success opens a gift twice, defeat once, and the choice of a pet not at all.
    rules.GetShowGiftBoxData("4_3_100_2,nonsense,3_4_100_1,2_4_0_9");
    for (bool expected : {true, true, false})
        EXPECT_EQ(opens(GiftBoxPathEnum::Path_GameSuccess), expected);
    EXPECT_TRUE(opens(GiftBoxPathEnum::Path_GameFalied));
    EXPECT_FALSE(opens(GiftBoxPathEnum::Path_GameFalied));
    EXPECT_FALSE(opens(GiftBoxPathEnum::Path_PetChose));
}
