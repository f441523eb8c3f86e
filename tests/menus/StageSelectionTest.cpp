/*
 * Walks from the chapter map through the level list to the preparation of a level, and through the
 * gold and boss dungeons, checking what opens, what it costs and who is in the team. The
 * constructor goes from the main menu to the "Data" scene, and each test then writes progress,
 * stars or stamina into the shared managers before it opens a window. Order matters there, because
 * windows take up that state as they open. Presses go by button name, except where two must follow
 * without a pause or a cell has no name of its own.
 */
#include "../GameRun.h"
#include "data/GoldWorth.h"
#include "framework/EnargyManager.h"
#include "level/LevelManger.h"
#include "menus/front/ChapterItem_New.h"

// From the chapter map on, as the hero hub opens it.
class StageSelection : public GameRun {
protected:
    StageSelection() {
        startInMainMenu();
        data = DataManager::Instance;
        // The hub's scene is loaded directly and the main menu closed by hand, since the usual way
        // through its buttons isn't taken.
        Scenes::load("Data");
        run(0.1f);
        UIManager::CloseUI(EnumUIType::PanelMain);
    }
    static void open(EnumUIType panel) {
        UIManager::OpenUI(panel);
        run(0.3f);
    }
    // Through the map and the list to the preparation of a level of the first chapter.
    static void openLevel(int level) {
        // The level must be open in the saved progress. The ASSERT at the end leaves only this
        // helper, so a test goes on after it has failed.
        open(EnumUIType::PanelSelectMap);
        click("chapterItems0");
        run(0.2f);
        click(fmt::format("levelItems{}", level));
        run(0.2f);
        ASSERT_TRUE(isOpen(EnumUIType::PanelLevelPrepare));
    }
    static int stamina() { return EnargyManager::self->CurEnargy(); }
    // Stamina can only be changed by a difference: from 5 points, asking for 11 adds 6 and asking
    // for 0 takes 5 away.
    static void haveStamina(int points) { EnargyManager::self->updateEnargy(points - stamina()); }

    Ref<DataManager> data;
};

TEST_F(StageSelection, map_shows_how_far_the_player_has_come) {
    struct Case {
        int passed, open, done;
        bool isHardOpen;
    };
    // Levels are counted from 0 and a world has five, so passed = 3 leaves the first world
    // unfinished, 4 finishes it and opens the second, and 39 finishes all eight. -1 stands for a
    // player who has won nothing yet. The hard mode opens earlier, with passed = 1.
    for (auto [passed, open, done, isHardOpen] :
         {Case{-1, 1, 0, false}, Case{0, 1, 0, false}, Case{1, 1, 0, true}, Case{3, 1, 0, true},
          Case{4, 2, 1, true}, Case{39, 8, 8, true}}) {
        data->savePassChapterI = passed;
        // The loop's own variable is called open too and hides the helper, so this-> is needed.
        this->open(EnumUIType::PanelSelectMap);
        picture(fmt::format("map{}", done));
        int opened = 0, finished = 0, roads = 0;
        for (auto& world : World::all<ChapterItem_New>()) {
            opened += !world->obj_lock->active();
            finished += world->obj_Pass->active();
        }
        // Eight worlds have seven roads between them, which is why the expected number stops at 7
        // when the eighth is done.
        for (int i = 0; i < 7; ++i)
            roads += bool(World::find(fmt::format("obj_lines{}", i)));
        EXPECT_EQ(opened, open) << passed;
        EXPECT_EQ(finished, done) << passed;
        EXPECT_EQ(roads, std::min(done, 7)) << passed;
        // While the hard mode is closed, the press must leave the normal one selected.
        click("btnDiff");
        EXPECT_EQ(data->selectChapterMode, isHardOpen ? HardMode : NormalMode) << passed;
        UIManager::CloseUI(EnumUIType::PanelSelectMap);
    }
}

TEST_F(StageSelection, map_goes_on_in_the_hard_mode_after_the_story_and_victories_there) {
    data->savePassChapterI = DataManager::ChapterMaxNum - 1;
    // Takes the player's way to the map and returns the mode it came up in. The map decides this
    // when it opens, so a test has to close it before asking again.
    auto openMap = [this] {
        open(EnumUIType::PanelSelectZandor);
        closeNews();  // of heroes who have joined
        click("btnPlay");
        waitFor(EnumUIType::PanelSelectMap);
        run(0.3f);
        return data->selectChapterMode;
    };
    struct Case {
        int mode, level, next;
    };
    for (auto [mode, level, next] :
         {Case{NormalMode, 24, NormalMode}, Case{NormalMode, 39, HardMode}, Case{HardMode, 11, HardMode},
          Case{GoldDungeon, 11, HardMode}, Case{BossDungeon, 39, NormalMode}}) {
        // Opening the result window with this mode and level takes the place of a victory there,
        // without playing the level.
        data->selectChapterMode = mode;
        data->selectChapterI = level;
        open(EnumUIType::PanelSuccess_New);
        UIManager::CloseUIAll();
        // The second round shows that the mode is still chosen after the map was closed once.
        for (int time = 0; time < 2; ++time) {
            EXPECT_EQ(openMap(), next) << level << " in mode " << mode;
            picture(fmt::format("map_after{}_{}", mode, level));
            click("btnBack");
        }
        openMap();
        // Ends in the normal mode by the player's own press. That must hold at the next opening,
        // even in the rows where the victory alone would lead to the hard mode.
        click("btnDiff");
        click("btnEasy");
        click("btnBack");
        EXPECT_EQ(openMap(), NormalMode) << "the player's choice holds";
        // Pressing for the hard mode only cancels the choice of the easy one. The victory decides
        // again, so in rows with NormalMode as next the map still comes up normal.
        click("btnDiff");
        click("btnBack");
        EXPECT_EQ(openMap(), next) << "he has taken it back";
        UIManager::CloseUIAll();
    }
}

TEST_F(StageSelection, two_quick_presses_begin_one_level_for_one_stamina) {
    haveStamina(1);
    open(EnumUIType::PanelSelectMap);
    click("btnNext");
    click("btnGo");
    run(0.2f);
    // The place is remembered before the first press, since that press closes the window. The
    // second one follows with no frame between, as click() would wait 0.15 seconds.
    glm::vec2 button = Hand::placeOf(*World::find("btnFight"));
    click("btnFight");
    Hand::press(button);
    Hand::release();
    EXPECT_EQ(stamina(), 0);
    for (auto panel :
         {EnumUIType::PanelSelectMap, EnumUIType::PanelSelectLevel, EnumUIType::PanelLevelPrepare})
        EXPECT_FALSE(isOpen(panel));
    playUntil("the hero's entrance", 20, [] { return isOpen(EnumUIType::GamePanel); });
    EXPECT_EQ(data->selectChapterI, 0);
}

TEST_F(StageSelection, refused_starts_cost_nothing) {
    haveStamina(0);
    openLevel(0);
    click("btnFight");
    EXPECT_TRUE(isOpen(EnumUIType::PanelTanChu));
    EXPECT_TRUE(isOpen(EnumUIType::PanelLevelPrepare));
    UIManager::CloseUIAll();

    // A level that the game doesn't have yet.
    haveStamina(5);
    data->savePassChapterI = 4;
    // With the list empty there is no boss level to start. The press has to notice this before it
    // takes stamina or one of the three tries, or changes the mode or the scene.
    LevelManger::Instance->levelBossInfors.clear();
    open(EnumUIType::PanelBoss_new);
    picture("boss_dungeon");
    click("btnFight");
    EXPECT_TRUE(isOpen(EnumUIType::PanelBoss_new));
    EXPECT_EQ(stamina(), 5);
    EXPECT_EQ(data->BossChangeNum, 3);
    EXPECT_EQ(data->selectChapterMode, NormalMode);
    EXPECT_EQ(Scenes::current(), "Data");
}

TEST_F(StageSelection, a_weak_team_is_warned_once_a_level_was_won) {
    data->savePassChapterI = 3;
    // The recommended power is set far above the team's, so that the warning doesn't depend on the
    // level data. Level 4 is the next one after passed = 3.
    LevelManger::Instance->levelInfors.at(4).RecommendPower = 2000;
    openLevel(4);
    picture("preparation");
    click("btnFight");
    EXPECT_FALSE(isOpen(EnumUIType::PanelLoading));
    picture("weak_team");
    click("btnStronger");
    run(0.5f);
    EXPECT_TRUE(World::find("panelZandorUpdate"));
    EXPECT_FALSE(isOpen(EnumUIType::PanelLevelPrepare));

    UIManager::CloseUIAll();
    openLevel(4);
    click("hero0");  // the back key closes what lies on top
    EXPECT_TRUE(World::find("obj_SelectRole"));
    pressBack();
    EXPECT_FALSE(World::find("obj_SelectRole"));
    // The back key takes away only the warning, and the preparation beneath stays, so the fight
    // can be asked for again.
    click("btnFight");
    pressBack();
    EXPECT_FALSE(World::find("obj_PowerJudge"));
    click("btnFight");
    click("btnAnyway");
    EXPECT_TRUE(isOpen(EnumUIType::PanelLoading));
    // Going on in spite of the warning is remembered in this flag, which the gold dungeon's test
    // clears again by starting a fight there.
    EXPECT_TRUE(data->isMeetDif);
}

TEST_F(StageSelection, star_box_opens_once_for_all_stars) {
    data->savePassChapterI = 4;
    // Five levels with three stars each make 15. Setting one back to 2 leaves 14, hence the one
    // missing star in the text.
    std::fill_n(data->chapterStars.begin(), 5, 3);
    data->chapterStars[2] = 2;
    open(EnumUIType::PanelSelectMap);
    click("chapterItems0");
    run(0.2f);
    picture("level_list");
    int gold = count(ItemIdEnum::JinBi);
    click("btnBox");
    picture("star_box");
    EXPECT_EQ(textOf("textCue"), "Stars missing: 1");
    click("btnReceive");
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold);

    data->chapterStars[2] = 3;
    click("btnBox");
    click("btnReceive");
    EXPECT_TRUE(isOpen(EnumUIType::PanelGetNew));
    int reward = count(ItemIdEnum::JinBi) - gold;
    EXPECT_GT(reward, 0);
    // The receipt is saved for the normal mode's box of the first world, and the box of the hard
    // mode stays unclaimed.
    EXPECT_EQ(Preferences::getInt("receive0Box"), 1);
    EXPECT_FALSE(data->receiveHardBox[0]);
    UIManager::CloseUI(EnumUIType::PanelGetNew);
    click("btnBox");
    // The key is held for a few frames before it is let go, so that the window sees it pressed.
    Keys::press("Escape");
    run(0.1f);
    Keys::release("Escape");
    EXPECT_FALSE(World::find("btnReceive"));
    click("btnBox");
    click("btnReceive");
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold + reward);
}

// A sweep needs three stars: with two the press opens nothing, and with three it offers its
// window.
TEST_F(StageSelection, sweeps_levels_that_were_won_with_three_stars) {
    data->savePassChapterI = 1;
    data->chapterStars[0] = 2;
    openLevel(0);
    click("btnSweep");
    EXPECT_FALSE(isOpen(EnumUIType::PanelTanChu));

    data->chapterStars[0] = 3;
    // Ten sweeps cost ten points, so 11 leave 1. The saved value must agree with the one in
    // memory.
    haveStamina(11);
    int gold = count(ItemIdEnum::JinBi);
    UIManager::CloseUI(EnumUIType::PanelTanChu);
    click("btnSweep");
    click("btnSweepTen");
    run(0.5f);
    picture("swept");
    EXPECT_EQ(stamina(), 1);
    EXPECT_EQ(Preferences::getInt("curEnargy"), 1);
    EXPECT_GT(count(ItemIdEnum::JinBi), gold + 2000);  // ten times 600 to 900
    click("btnGiveUp");
    // Gold is read again because the first sweep has paid out. One point can't pay for ten sweeps,
    // and no smaller number is swept in their place.
    gold = count(ItemIdEnum::JinBi);
    click("btnSweepTen");  // there is one point left
    EXPECT_EQ(stamina(), 1);
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold);
}

// ---------------------------------------------------------------- the team

TEST_F(StageSelection, nobody_takes_two_places_of_the_team) {
    using Heroes = std::array<int, 2>;
    struct Case {
        Heroes team;
        int place, chosen;
        Heroes then;
    };
    // Heroes 2 and 4 are owned and 3 is not, which the last row below relies on.
    for (int hero : {2, 4})
        data->_savePlayers[size_t(hero)].isHave = true;
    data->curPlayerArray = {2, 4};
    openLevel(0);
    // Choosing a hero who stands in the other place swaps the two: {2, 4} with 4 for place 0
    // becomes {4, 2}. If the other place is empty, {2, -1} stays as it is, because a swap would
    // leave the first place empty. Hero 3 isn't owned and changes nothing.
    for (auto [team, place, chosen, then] :
         {Case{{2, 4}, 0, 4, {4, 2}}, Case{{2, 4}, 1, 2, {4, 2}}, Case{{2, -1}, 1, 2, {2, -1}},
          Case{{2, -1}, 1, 4, {2, 4}}, Case{{2, 4}, 0, 3, {2, 4}}}) {
        data->curPlayerArray = team;
        click(fmt::format("hero{}", place));
        picture("choose_hero");
        run(0.15f);
        Hand::click(*World::find("obj_SelectRole")->child("window/cells")->children().at(size_t(chosen)));
        EXPECT_EQ(data->curPlayerArray, then);
        // Hidden directly, because a choice that was refused may leave the window open over the
        // next round's button.
        UIManager::GetUIObject(EnumUIType::PanelLevelPrepare)->descendant("obj_SelectRole")->setActive(false);
    }
}

TEST_F(StageSelection, a_hero_whom_the_player_lost_gives_his_place_to_the_first_one) {
    struct Case {
        std::array<int, 2> team;
        int onTrial;
        std::array<int, 2> then;
    };
    // Hero 0 ends in the first place in each row, and -1 marks an empty one. {-1, 0} becomes {0,
    // -1}, so he is moved and not entered twice, while {3, -1} with 3 on trial becomes {0, 3}.
    for (auto [team, onTrial, then] : {Case{{-1, 3}, 3, {0, -1}}, Case{{-1, 3}, -1, {0, 3}},
                                       Case{{3, -1}, 3, {0, 3}}, Case{{-1, 0}, -1, {0, -1}}}) {
        data->TryPlayerId = onTrial;
        // Set before the windows open, because the team is put right on the way to the
        // preparation.
        data->curPlayerArray = team;
        openLevel(0);
        EXPECT_EQ(data->curPlayerArray, then);
        UIManager::CloseUIAll();
    }
}

// ---------------------------------------------------------------- gold dungeon

TEST_F(StageSelection, gold_dungeon_can_be_finished_for_diamonds) {
    data->isStoreFree = true;
    int gold = count(ItemIdEnum::JinBi);
    // Empties the purse first, so that the 40 diamonds added next are exactly the price and 0 must
    // be left.
    Payment::UseItem(ItemIdEnum::ZuanShi, count(ItemIdEnum::ZuanShi), ItemIdEnum::ZuanShi);
    Payment::AddItem(ItemIdEnum::ZuanShi, 40);
    open(EnumUIType::PanelGold_new);
    click("pet0");
    EXPECT_EQ(data->isFirstPet, 0) << "the lesson on pets belongs to the levels";
    World::find("obj_SelectPet")->setActive(false);
    picture("gold_dungeon");
    click("btnComplete");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), 0);
    EXPECT_EQ(count(ItemIdEnum::JinBi), gold + GoldWorth::now().mostOfDungeon());
    UIManager::CloseUI(EnumUIType::PanelGetNew);

    click("btnComplete");
    EXPECT_TRUE(isOpen(EnumUIType::PanelTanChu));  // diamonds are offered first
    // The store is free in this test, so the press brings diamonds at once. It doesn't bring a try
    // for the dungeon.
    click("btnBuyCoin");
    EXPECT_EQ(data->GoldChangeNum, 0);
    UIManager::CloseUI(EnumUIType::PanelGetNew);
    int diamonds = count(ItemIdEnum::ZuanShi);
    // Now there are diamonds but no try left, so nothing may be taken for the press. The other
    // button then adds one try.
    click("btnComplete");
    EXPECT_EQ(count(ItemIdEnum::ZuanShi), diamonds);
    click("obj_video");
    EXPECT_EQ(data->GoldChangeNum, 1);

    data->isMeetDif = true;  // he was too weak for a level, and lost it
    click("btnFight");
    EXPECT_EQ(data->GoldChangeNum, 0);
    EXPECT_FALSE(data->isMeetDif);
}
