/*
 * Starts the game under different saved preferences and follows it from the loading screen to the
 * main menu and its settings. The tests check which panels come up and in what order, what each
 * notice pays, which choices are stored at once, and what the back key closes. Time runs only
 * through run and the waiting helpers, so anything set right after startProgram is in place before
 * the first panels appear.
 */
#include "../GameRun.h"
#include "framework/SoundManager.h"
#include "sdk/LPomvara.h"

using testing::HasSubstr;

TEST_F(GameRun, first_start_leads_to_the_main_menu) {
    startProgram();
    run(0.83f);
    EXPECT_EQ(textOf("progressNum"), "99%");

    waitFor(EnumUIType::PanelSevenLogin);
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading));
    EXPECT_EQ(Sound::music().clip(), SoundManager::self->bg_miracal);
    picture("login_reward");
    click("btnReceive");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 100);
    waitFor(EnumUIType::PanelMain);
    EXPECT_FALSE(isOpen(EnumUIType::PanelSevenLogin));

    run(0.5f);
    EXPECT_THAT(textOf("txt_des"), HasSubstr("60 diamonds"));
    // The 60 are added to the 100 of the login reward while the notice is still open, so its
    // button only closes it.
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 160);
    click("getRewards");
    EXPECT_FALSE(World::find("panelOnlines"));
    picture("main_menu");

    // Sound and language change at once, the controls when they are confirmed.
    EXPECT_EQ(textOf("btnStart"), "Start");
    click("btnSetting");
    picture("settings");
    click("btnSound");
    EXPECT_EQ(Sound::music().volume(), 0);
    click("btnLanguage");
    click("language1");
    EXPECT_EQ(textOf("btnStart"), "开始");
    EXPECT_EQ(textOf("btnSure"), "确定");
    // Changing the language keeps the menu busy for about a second, which has to pass before the
    // next press.
    run(1.1f);
    click("togCross");
    // The toggle alone changes nothing in the data. The new kind is stored by btnSure.
    EXPECT_EQ(DataManager::Instance->controlKind, 0);
    click("btnSure");
    EXPECT_EQ(DataManager::Instance->controlKind, 2);
    EXPECT_FALSE(isOpen(EnumUIType::PanelGameSetting));

    // Later that day there is nothing to take.
    startProgram();
    waitFor(EnumUIType::PanelMain);
    run(0.5f);
    EXPECT_FALSE(isOpen(EnumUIType::PanelSevenLogin));
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading));
    EXPECT_FALSE(World::find("panelOnlines"));
    // Still 160 after a second start on the same day, so neither the login reward nor the notice
    // paid again. The language was kept too.
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 160);
    EXPECT_EQ(textOf("btnStart"), "开始");
}

TEST_F(GameRun, the_back_key_leaves_settings_without_storing_the_controls) {
    startInMainMenu();
    click("btnSetting");
    click("togCross");
    click("btnLanguage");
    click("language2");
    EXPECT_TRUE(DataManager::Instance->circlePanel->active());  // busy for a second
    // The back key works even while the busy panel is up. The first press folds the languages in,
    // the second leaves the settings, and the toggled controls are dropped.
    pressBack();
    EXPECT_FALSE(World::find("LanguageRoot"));
    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::PanelGameSetting));
    EXPECT_TRUE(isOpen(EnumUIType::PanelMain));
    EXPECT_FALSE(DataManager::Instance->circlePanel->active());
    EXPECT_EQ(DataManager::Instance->controlKind, 0);
}

TEST_F(GameRun, settings_show_english_for_a_language_without_texts) {
    startInMainMenu();
    DataManager::Instance->SetGameLanguage(LanguageEnum::Korean);
    click("btnSetting");
    EXPECT_EQ(textOf("languageNow"), "English");
}

TEST_F(GameRun, the_back_key_closes_one_thing_at_a_time_and_asks_before_the_game_ends) {
    Preferences::setInt("testA", 7);
    // With today stored as the day of the last login reward, the start goes to the main menu
    // without that panel.
    Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
    startProgram();
    waitFor(EnumUIType::PanelMain);
    run(1);
    ASSERT_TRUE(World::find("panelOnlines"));
    pressBack();
    EXPECT_FALSE(World::find("panelOnlines"));

    click("btnSetting");
    click("btnHelp");
    pressBack();
    EXPECT_TRUE(World::find("panelOption"));
    pressBack();
    EXPECT_FALSE(isOpen(EnumUIType::PanelGameSetting));

    click("btnHiddenButton");
    // With the buttons hidden, the back key first brings them back. Only the next press asks about
    // leaving, and one more takes the question away again.
    pressBack();
    EXPECT_FALSE(World::find("btnShowButton"));
    EXPECT_FALSE(World::find("btnStay"));
    pressBack();
    EXPECT_TRUE(World::find("btnStay"));
    pressBack();
    EXPECT_FALSE(World::find("btnStay"));
    click("btnExit");
    run(0.3f);
    picture("exit");
    click("btnStay");
    // The menu must still take presses after the question was answered with staying.
    click("btnStart");
}

TEST_F(GameRun, the_languages_fold_in_beside_them_and_on_the_chosen_one) {
    startInMainMenu();
    click("btnSetting");
    click("btnLanguage");
    run(0.3f);
    picture("languages");
    // A place near the corner, beside the list.
    Hand::press({20, 20});
    Hand::release();
    EXPECT_FALSE(World::find("LanguageRoot"));
    click("btnLanguage");
    click("language0");
    EXPECT_FALSE(World::find("LanguageRoot"));
}

TEST_F(GameRun, the_menu_comes_also_when_the_loading_screen_is_closed_early) {
    startProgram();
    // Closed before any time has run, and the login reward must come all the same.
    UIManager::CloseUI(EnumUIType::PanelLoading);
    waitFor(EnumUIType::PanelSevenLogin);
}

TEST_F(GameRun, the_offline_notice_pays_gold_once_a_day) {
    Preferences::setInt("testA", 7);
    Preferences::setInt("saveGetLoginRewardDay", Clock::now().dayOfYear());
    // Both starts fall on the same day. The first pays 200 gold, while the second shows the notice
    // again but leaves the gold at 200 and puts up a word tip instead.
    for (int start = 1; start <= 2; ++start) {
        startProgram();
        // Set after the start, when the new instance exists, and before time runs, so that the
        // menu already finds itself offline.
        LPomvara::Instance->testInternetPC = false;
        waitFor(EnumUIType::PanelMain);
        run(0.5f);
        EXPECT_THAT(textOf("txt_des"), HasSubstr("offline"));
        click("getRewards");
        EXPECT_EQ(count(ItemIdEnum::JinBi), 200);
        EXPECT_EQ(count(ItemIdEnum::ZuanShi), 0);
        EXPECT_EQ(bool(World::find("wordTip")), start == 2);
    }
}
