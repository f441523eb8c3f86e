/*
 * Buys stars for the two heroes of a team in the panel of a running level, and checks fragments,
 * stars and the saved value. The fixture owns hero 1 and puts him first, so one test can go
 * through refusal, purchase and the full count for hero 0.
 */
#include "../GameRun.h"
#include "config/ConfigData.h"
#include "menus/shop/GiftPack.h"

// The hero panel of a running level, over the main menu.
class HeroStars : public GameRun {
protected:
    HeroStars() {
        startInMainMenu();
        data = DataManager::Instance;
        data->_savePlayers[1].isHave = true;
        data->curPlayerArray = {1, 0};
        data->curPlayerI = 1;
        UIManager::OpenUI(EnumUIType::PanelZandorUpdate2);
        run(0.3f);
    }
    Ref<DataManager> data;
};

TEST_F(HeroStars, are_bought_for_either_hero_of_the_team) {
    picture("hero_stars");
    click("tabStats");  // there is nothing to press
    picture("hero_stats");
    EXPECT_EQ(textOf("textProsperityAfter"), "");
    // The places of the team count from 0 and the team is {1, 0}, so the second place is hero 0.
    click("role1");
    EXPECT_EQ(data->curPlayerI, 0);
    click("tabStars");

    const int price = data->GetRoleCostUpNumStart(ConfigData::Instance().roleConfigData[0][1]);
    Payment::AddItem(ItemIdEnum::Role_SuiPian, price - 1);
    click("btnUpStar");
    EXPECT_EQ(data->_savePlayers[0].stageI, 1);
    EXPECT_EQ(count(ItemIdEnum::Role_SuiPian), price - 1);
    EXPECT_TRUE(isOpen(EnumUIType::PanelGift)) << "fragments are offered";
    UIManager::CloseUI(EnumUIType::PanelGift);
    // Once the pack has been taken, the same press without enough fragments leads to the shop
    // instead.
    GiftPack::of(ItemIdEnum::GorrelSuiPianLiBao)->take();
    click("btnUpStar");
    EXPECT_TRUE(isOpen(EnumUIType::PanelShop) && isOpen(EnumUIType::Top)) << "one sees what one has";
    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::Top));
    Payment::AddItem(ItemIdEnum::Role_SuiPian, 1);
    click("btnUpStar");
    EXPECT_EQ(data->_savePlayers[0].stageI, 2);
    EXPECT_EQ(count(ItemIdEnum::Role_SuiPian), 0);
    EXPECT_EQ(Preferences::getInt("Player0Stage"), 2);
    run(1.2f);
    picture("hero_new_star");
    click("btnSure");

    data->_savePlayers[0].stageI = SavePlayer::maxStars;
    // The stars were changed directly, so the tab is left and entered again to draw them.
    click("tabStats");
    click("tabStars");
    EXPECT_FALSE(World::find("btnUpStar"));
    picture("hero_all_stars");
}
