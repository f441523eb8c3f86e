/*
 * Checks the panel that opens when something is missing: what it offers, when it calls its caller
 * back, and what it does to paused time. InitBuy gets the good, the missing amount and a callback
 * that tries the purchase again, while Init offers stamina. With isStoreFree set the button grants
 * the goods at once; without it, the way leads to the shop. The fixture begins with a free store
 * and no diamonds, and tests change both as they need.
 */
#include "menus/shop/PanelTanChu.h"

#include "../GameRun.h"
#include "data/PlayerScoreManager.h"
#include "framework/EnargyManager.h"
#include "framework/TimeScale.h"
#include "menus/shop/PanelShop.h"

using enum PanelTanChu::Good;

class PanelTanChuTest : public GameRun {
protected:
    PanelTanChuTest() {
        startInMainMenu();
        DataManager::Instance->isStoreFree = true;
        have(ItemIdEnum::ZuanShi, 0);
    }
    static Ref<PanelTanChu> open() { return UIManager::OpenUI<PanelTanChu>(EnumUIType::PanelTanChu); }
    // One entry with bounds this wide makes every player fall into the given type.
    static void beOfType(int segment) {
        PlayerScoreManager::instance->typeInfos = {{PlayerType(segment), 1 << 30, -(1 << 30)}};
    }
};

TEST_F(PanelTanChuTest, offers_what_fits_player_and_shortage_and_then_lets_the_caller_try_again) {
    struct Case {
        int segment, good, missing, granted;
    };
    // For type 2 a pack of 200 is enough for 200 missing, 201 leads to 800, and 801 to 14000. Type
    // 4 begins at 800 even if only one is missing. For gold the amount stays the same, so the type
    // alone makes the difference.
    for (auto [segment, good, missing, granted] :
         {Case{2, Diamonds, 200, 200}, Case{2, Diamonds, 201, 800}, Case{2, Diamonds, 801, 14000},
          Case{4, Diamonds, 1, 800}, Case{5, Diamonds, 800, 5000}, Case{6, Diamonds, 1, 5000},
          Case{6, Diamonds, 801, 14000}, Case{3, Gold, 9, 150000}, Case{4, Gold, 9, 320000},
          Case{5, Gold, 9, 700000}}) {
        beOfType(segment);
        int item = good == Gold ? ItemIdEnum::JinBi : ItemIdEnum::ZuanShi;
        have(item, 0);
        // Here -1 means that the caller was never asked, and -2 that the panel was still open at
        // that time. Otherwise it is the amount owned at the retry, so the goods must have arrived
        // before the call.
        int atRetry = -1;
        open()->InitBuy(good, missing, [&] { atRetry = isOpen(EnumUIType::PanelTanChu) ? -2 : count(item); });
        click("btnBuyCoin");
        EXPECT_EQ(atRetry, granted) << "type " << segment << ", missing " << missing;
    }
}

TEST_F(PanelTanChuTest, leads_to_the_shop_that_has_what_is_missing) {
    DataManager::Instance->isStoreFree = false;
    for (auto [good, tab] : {std::pair(Gold, PanelShop::Gold), std::pair(Diamonds, PanelShop::Diamonds)}) {
        // The sum over both goods shows that the way to the shop grants nothing by itself.
        const int before = count(ItemIdEnum::JinBi) + count(ItemIdEnum::ZuanShi);
        open()->InitBuy(good, 1234, [] { ADD_FAILURE() << "the caller goes on without it"; });
        run(0.3f);
        picture(fmt::format("short_of{}", int(good)));
        EXPECT_THAT(textOf("textContent"), testing::HasSubstr("1234"));
        click("btnBuyCoin");  // the second time over the open shop
        EXPECT_TRUE(UIManager::GetUI<PanelShop>(EnumUIType::PanelShop)->SellKind[size_t(tab)]->active());
        EXPECT_EQ(count(ItemIdEnum::JinBi) + count(ItemIdEnum::ZuanShi), before);
    }

    // Once all free diamonds are taken, the shop is no help.
    UIManager::CloseUI(EnumUIType::PanelShop);
    DataManager& data = *DataManager::Instance;
    data.isVip = data.isVipby = data.isVipzz = true;
    open()->InitBuy(Diamonds, 1234);
    // Ends when the videos of the day are used up. Each one opens the panel of new items, which
    // has to go before the next click.
    while (data.HasAd(VideoWatchPos::LackOfDiamondVideo)) {
        click("obj_videoBtn");
        UIManager::CloseUI(EnumUIType::PanelGetNew);
    }
    run(0.3f);
    picture("short_of_diamonds_for_today");
    // The free diamonds already count, so the text names what is left of 1234. The word is matched
    // without its first letter, to fit a capital as well as a small one.
    EXPECT_THAT(textOf("textContent"),
                testing::AllOf(testing::HasSubstr(std::to_string(1234 - count(ItemIdEnum::ZuanShi))),
                               testing::HasSubstr("issions")));
    click("btnBuyCoin");
    EXPECT_FALSE(isOpen(EnumUIType::PanelShop));
}

TEST_F(PanelTanChuTest, is_freed_once_it_has_closed) {
    // The callback holds a copy of this pointer. A count of 1 after closing proves that panel and
    // callback are both gone.
    auto callers = std::make_shared<int>();
    open()->InitBuy(Gold, 9, [callers] {});
    UIManager::CloseUI(EnumUIType::PanelTanChu);
    run(0.1f);
    EXPECT_EQ(callers.use_count(), 1);
}

TEST_F(PanelTanChuTest, return_presses_its_button_unless_that_buys_something) {
    struct Case {
        int good, crystals;
        bool isStoreFree, goesOn;
    };
    have(ItemIdEnum::JinBi, 0);
    // goesOn says that the key closes the panel. Nine crystals would pay for the fragments, so the
    // key must do nothing there; with none, the button only closes and may be pressed.
    for (auto [good, crystals, isStoreFree, goesOn] :
         {Case{Gold, 0, true, false}, Case{Gold, 0, false, true}, Case{HeroCrystals, 0, false, false},
          Case{PetFragments, 0, false, true}, Case{PetFragments, 9, false, false}}) {
        DataManager::Instance->isStoreFree = isStoreFree;
        have(ItemIdEnum::ZandShuiJing, crystals);
        open()->InitBuy(
            good, 9, [] {}, TempUse{ItemIdEnum::Pet04_SuiPian, 3});
        run(0.3f);
        pressKey("Return");
        EXPECT_EQ(isOpen(EnumUIType::PanelTanChu), !goesOn) << good << ", " << crystals << " crystals";
    }
}

TEST_F(PanelTanChuTest, sells_stamina_while_game_time_stands) {
    int before = EnargyManager::self->CurEnargy();
    TimeScale::SetPause(true);  // somebody else's
    have(ItemIdEnum::ZuanShi, 100);
    open()->Init(PanelTanChu::Stamina);
    click("btnBuyEnergy");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 0);
    EXPECT_EQ(EnargyManager::self->CurEnargy(), before + 20);
    run(0.3f);
    EXPECT_FALSE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_TRUE(TimeScale::GetCurIsPause());
    // A single release must be enough to let time run. Had the panel left a pause of its own
    // behind, time would still stand.
    TimeScale::SetPause(false);
    EXPECT_FALSE(TimeScale::GetCurIsPause());

    // One diamond short: diamonds are offered first, and the stamina comes with them.
    have(ItemIdEnum::ZuanShi, 99);
    open()->Init(PanelTanChu::Stamina);
    click("btnBuyEnergy");
    EXPECT_EQ(EnargyManager::self->CurEnargy(), before + 20);
    click("btnBuyCoin");
    // One diamond was missing, the smallest pack brought 200 and the stamina cost 100, which
    // leaves 199. The second 20 of stamina arrive without another press on its button.
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 99 + 200 - 100);
    EXPECT_EQ(EnargyManager::self->CurEnargy(), before + 40);
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}

TEST_F(PanelTanChuTest, swaps_crystals_for_the_fragments_of_a_pet) {
    constexpr ItemIdEnum fragment = ItemIdEnum::Pet04_SuiPian;
    have(ItemIdEnum::ZandShuiJing, 6);
    // Crystals are swapped one for one, so six can't pay for seven fragments. Below, ten of them
    // leave three.
    open()->InitBuy(PetFragments, 7, {}, TempUse{fragment, 3});
    click("btnBuyCoin");  // too few crystals: it only closes
    EXPECT_EQ(count(ItemIdEnum::ZandShuiJing), 6);

    for (bool isOwned : {false, true}) {
        DataManager::Instance->isStoreFree = !isOwned;  // there an owned pet would get its full level
        DataManager::Instance->_savePets[3].isHave = isOwned;
        have(ItemIdEnum::ZandShuiJing, 10);
        have(fragment, 0);
        open()->InitBuy(PetFragments, 7, {}, TempUse{fragment, 3});
        click("btnBuyCoin");
        EXPECT_EQ(count(ItemIdEnum::ZandShuiJing), 3);
        EXPECT_EQ(count(fragment), 7);
    }
}

TEST_F(PanelTanChuTest, gives_a_limited_number_of_free_goods_a_day) {
    DataManager& data = *DataManager::Instance;
    // One video is left for today: the first click gives ten diamonds, the second nothing.
    data.curDiamondVideoShowCnt = data.diamondVideoCntConfig - 1;
    open()->InitBuy(Diamonds, 50);
    click("obj_videoBtn");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 10);
    UIManager::CloseUI(EnumUIType::PanelGetNew);
    click("obj_videoBtn");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 10);
}

TEST_F(PanelTanChuTest, counts_anew_after_a_free_gift_and_closes_once_there_is_enough) {
    DataManager::Instance->isStoreFree = false;
    // A gift brings five, so 8 missing become 3, and the second gift is enough. The panel then
    // closes by itself without calling the caller, and time stays paused until the news is closed.
    open()->InitBuy(StarDust, 8, [] { ADD_FAILURE() << "nobody pressed to buy"; });
    EXPECT_THAT(textOf("textContent"), testing::HasSubstr("need 8 more"));
    click("obj_videoBtn");
    closeNews();
    picture("short_after_gift");
    EXPECT_THAT(textOf("textContent"), testing::HasSubstr("need 3 more"));
    click("obj_videoBtn");
    EXPECT_TRUE(TimeScale::GetCurIsPause()) << "a hero's time to get up runs on";
    closeNews();
    EXPECT_FALSE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}
