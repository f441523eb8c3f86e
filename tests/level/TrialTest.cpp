/*
 * Checks what happens when heroes, partners and pets are lent for a level, and how talks and
 * cutscenes fit around the fight. The Trial fixture saves a team of heroes 0 and 1 and remembers
 * the stars of all heroes; its tests then set the progress, enter a level and bring about the
 * loan, and two of them use expectOwnTeam() to see that everything was given back. The tests on
 * plain LevelRun cover dialogs at the end of a chapter, on leaving a level and at the end of the
 * story. Waits are steps of simulated time, so order and length of the runs matter.
 */
#include "battle_ui/GamePanel.h"
#include "battle_ui/PanelDialog.h"
#include "engine/services/Preferences.h"
#include "level/camera/CameraManager.h"
#include "level/CinemaMgr.h"
#include "LevelRun.h"

// A player with two heroes of his own.
class Trial : public LevelRun {
protected:
    Trial() {
        DataManager& data = *DataManager::Instance;
        data._savePlayers[1].isHave = true;
        data.curPlayerArray = {0, 1};
        // Comes after the changes to team and heroes, so that they are part of what is saved.
        data.SetSaveData();
        for (const SavePlayer& hero : data._savePlayers)
            stars.push_back(hero.stageI);
    }
    void expectOwnTeam() const {
        const DataManager& data = *DataManager::Instance;
        EXPECT_EQ(data.curPlayerI, 0);
        EXPECT_EQ(data.curPlayerArray, (std::array<int, 2>{0, 1}));
        // Heroes 2 and 3 are the ones lent in these tests. They must not be his afterwards, and
        // their level and stars must be as if they had never fought.
        for (int hero : {2, 3}) {
            EXPECT_FALSE(data._savePlayers[size_t(hero)].isHave);
            EXPECT_EQ(data._savePlayers[size_t(hero)].level, data.saveRoleLevel);
            EXPECT_EQ(data._savePlayers[size_t(hero)].stageI, stars[size_t(hero)]);
        }
        EXPECT_FALSE(data.isGameRoleTry);
        EXPECT_FALSE(Time::paused());
    }
    // That of 2-5, before he was ever beaten: until he comes.
    static void meetSecondBoss() {
        // Progress one below the level that is entered means that this level has not been beaten
        // yet. The other tests set it in the same way.
        DataManager::Instance->savePassChapterI = 8;
        enterLevel(9);
        // A fatal failure inside a helper leaves only that helper, so callers have to ask for it
        // before they go on. The same check follows other calls of this kind.
        ASSERT_FALSE(HasFailure());
        // With these two spawners off, the first enemy to enter the list is the boss, which is
        // what the wait below relies on.
        for (const char* passed : {"room0", "lift0"})
            World::find(passed)->child("spawner")->setActive(false);
        Player::Instance->object().setPosition(World::find("boss")->position() + vec3(0, 0.1f, 15));
        playUntil("the boss", 20, [] { return !LevelManger::Instance->LevelEnemys.empty(); });
    }
    std::vector<int> stars;  // of the heroes, as saved
};

TEST_F(Trial, chapter_2_begins_with_a_lent_hero) {
    DataManager::Instance->savePassChapterI = 4;
    startLevel(5);
    playUntil("his show", 20, [] { return isOpen(EnumUIType::PanelSuitUp); });
    // The show is timed: the card is up after 0.65 seconds, the hero himself 2 seconds later.
    run(0.65f);
    picture("suit_up_card");
    run(2);
    picture("suit_up_hero");
    waitForHero();
    ASSERT_FALSE(HasFailure());
    run(2);
    followStory();
    run(0.5f);
    picture("trial_level");
    EXPECT_FALSE(Time::paused());
    EXPECT_EQ(Player::Instance->GetRoleID(), 2);
    EXPECT_TRUE(World::find("skillButtons1"));
    // His team has two heroes, but during a loan there must be no way to switch.
    EXPECT_FALSE(World::find("switchButton"));

    // He leaves without winning, through the pause menu; that too has to give the loan back.
    pressBack();
    click("btnPauseExit");
    click("btnExitSure");
    waitFor(EnumUIType::PanelSelectZandor);
    expectOwnTeam();
}

TEST_F(Trial, a_shadow_comes_against_the_second_boss) {
    meetSecondBoss();
    ASSERT_FALSE(HasFailure());
    LevelManger& level = *LevelManger::Instance;
    playUntil("the cutscene", 20, [&] { return bool(level.cinemaMgrPlaying); });
    // The level lets go of the cutscene when it ends, so a reference is kept to check afterwards
    // that its object is off.
    const Ref<CinemaMgr> cutscene = level.cinemaMgrPlaying;
    // Pictures at 1.3, 2.6 and 3.9 seconds of the cutscene. The boss must stand still in each of
    // them.
    for (const char* moment : {"shadow_crystals", "shadow_inside", "shadow_out"}) {
        run(1.3f);
        picture(moment);
        EXPECT_TRUE(level.LevelEnemys.at(0)->isStopAnimator);
    }
    playUntil("its end", 10, [&] { return !level.cinemaMgrPlaying; });
    run(2);
    followStory();
    run(0.5f);
    picture("shadow_fights");
    // The shadow is hero 3, and the player now plays him with controls and camera back at work.
    EXPECT_EQ(Player::Instance->GetRoleID(), 3);
    EXPECT_TRUE(World::find("btnAttack"));
    EXPECT_TRUE(CameraManager::Instance->running());
    EXPECT_NE(CameraManager::Instance->OriDoorTFs.at(0), level.doorTFs.at(0));
    EXPECT_FALSE(cutscene->object().active());
    EXPECT_FALSE(level.LevelEnemys.at(0)->isStopAnimator);
    EXPECT_FALSE(isOpen(EnumUIType::PanelPassCG));
}

// He burns to death as the boss comes: first he is revived. And no fire hurts him while the shadow comes.
TEST_F(Trial, a_shadow_waits_for_a_dying_hero) {
    // Without a partner nobody can take over, so his death leads to the offer to revive.
    DataManager::Instance->curPlayerArray = {0, -1};
    meetSecondBoss();
    ASSERT_FALSE(HasFailure());
    run(2.8f);
    Player::Instance->curHp = 0;
    playUntil("the offer to get up", 10, [] { return UIManager::panelGame->tfRevive->active(); });
    run(2);
    // The offer has been open for 2 seconds, and the cutscene must still be waiting for his
    // answer.
    EXPECT_FALSE(LevelManger::Instance->cinemaMgrPlaying);
    UIManager::panelGame->OnClickRevive();
    playUntil("the cutscene", 5, [] { return bool(LevelManger::Instance->cinemaMgrPlaying); });
    const Ref<Player> hero = Player::Instance;
    // With a single point of life left, one tick of the fire would kill him. It must still be 1
    // after 4 seconds of the cutscene.
    hero->setDebuff(1, AttackBuff::AttackFire);
    hero->curHp = 1;
    run(4);
    EXPECT_EQ(hero->curHp, 1);
    // Back skips the rest of the cutscene, after which the shadow has to walk in.
    pressBack();
    playUntil("the shadow", 5, [] { return Player::Instance->stateType == PlayerStateType::Move; });
    EXPECT_EQ(GameManager::gamestate, GameState::GameRun);
    EXPECT_FALSE(Time::paused());
}

// Fire may fell him in the middle of it.
TEST_F(Trial, a_partner_finds_all_controls_after_a_broken_finisher) {
    DataManager::Instance->savePassChapterI = 2;
    enterLevel(3);
    ASSERT_FALSE(HasFailure());
    Ref<Player> first = Player::Instance;
    // The finisher hides the attack button. He dies 0.3 seconds into it, so it never reaches its
    // own end, and the partner's arrival has to bring the button back.
    first->SetAnimation(PlayerStateType::FatalSkill);
    run(0.3f);
    EXPECT_FALSE(World::find("btnAttack"));
    first->curHp = 0;
    playUntil("his partner", 2, [&] { return Player::Instance != first; });
    run(0.1f);
    EXPECT_TRUE(World::find("btnAttack"));
}

// Of a partner who is only lent he reads first; his own one just comes.
class Swallowed : public Trial, public testing::WithParamInterface<bool> {};

// Runs once with a partner of his own and once with a lent one. In both cases the helper has to
// free him, and no tip, pause or open panel may be left over.
TEST_P(Swallowed, gets_help) {
    const bool isLent = GetParam();
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 3;
    enterLevel(4);
    ASSERT_FALSE(HasFailure());
    // Changed only once the level runs. Hero 1 stays in the team array either way; only the
    // ownership differs.
    data._savePlayers[1].isHave = !isLent;
    Fighter fighter;
    playUntil("help", 300, [&] {
        if (isOpen(EnumUIType::GameBoxPanel)) leaveBox();
        LevelManger::Instance->BossKillAllEnemy();
        // Bosses and hero get their full life back in every step, so neither side can win before
        // help comes. The list may hold empty entries, hence the check.
        for (auto& boss : LevelManger::Instance->LevelEnemys)
            if (boss) boss->curHp = boss->HP;
        Player::Instance->curHp = Player::Instance->HP;
        fighter.play();
        // A lent partner is announced by the gift panel, his own one shows by the flag alone.
        // Whichever comes first ends the wait, and the next check tells them apart.
        return isOpen(EnumUIType::PanelGift) || data.isTryUseKestrune;
    });
    EXPECT_EQ(isOpen(EnumUIType::PanelGift), isLent);
    if (isLent) {
        run(0.5f);
        picture("partner_joins");
        pressBack();
    }
    run(1);
    EXPECT_TRUE(LevelManger::Instance->CurIsUsePet);
    EXPECT_FALSE(UIManager::panelGame->objStruggleTip->active());
    EXPECT_FALSE(Time::paused());
}

// Bool() gives false and true, and the lambda turns them into the readable endings own and lent in
// the test names.
INSTANTIATE_TEST_SUITE_P(Partners, Swallowed, testing::Bool(),
                         [](const auto& test) { return test.param ? "lent" : "own"; });

TEST_F(Trial, a_hero_offers_to_take_over) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 10;
    enterLevel(11);
    ASSERT_FALSE(HasFailure());
    // Clears the way in every step, removing enemies, leaving boxes and following stories, so that
    // holding D is enough to get through the level.
    auto goOn = [] {
        LevelManger::Instance->BossKillAllEnemy();
        if (isOpen(EnumUIType::GameBoxPanel)) leaveBox();
        followStory();
    };
    Keys::press("D");
    playUntil("the offer", 200, [&] {
        goOn();
        return isOpen(EnumUIType::PanelTry);
    });
    // He has to stand still from here on, since his place is compared before and after the change
    // of heroes.
    Keys::release("D");
    run(0.4f);
    picture("trial_offer");
    // Back refuses the offer and brings up the pause menu, where the button of the offer must not
    // show. A second Back closes the menu.
    pressBack();
    EXPECT_TRUE(UIManager::panelGame->tfPause->active());
    EXPECT_FALSE(World::find("btnTry"));
    pressBack();
    pressKey("Return");
    // Neither Back nor Return may accept the offer; only T does.
    EXPECT_NE(Player::Instance->GetRoleID(), 3);
    float z = Player::Instance->object().position().z;
    pressKey("T");
    run(0.1f);
    EXPECT_EQ(Player::Instance->GetRoleID(), 3);
    // The new hero takes over on the spot, within 1 unit of where the old one stood.
    EXPECT_NEAR(Player::Instance->object().position().z, z, 1);
    EXPECT_EQ(Player::Instance->level, 10);
    run(1.5f);
    picture("trial_taken");
    EXPECT_TRUE(data._savePlayers[3].isUse);
    EXPECT_FALSE(World::find("switchButton"));
    // Asks for a change of heroes directly, past the missing button, and it must have no effect.
    UIManager::panelGame->SetChangePlayer(false);
    EXPECT_EQ(Player::Instance->GetRoleID(), 3);

    Keys::press("D");
    playUntil("victory", 200, [&] {
        goOn();
        return GameManager::gamestate == GameState::Win;
    });
    Keys::release("D");
    leaveResult();
    // This time the level is won, and the loan ends all the same.
    expectOwnTeam();
}

TEST_F(Trial, a_switch_and_the_first_pet_stop_the_fight) {
    DataManager& data = *DataManager::Instance;
    data.savePassChapterI = 0;
    // The save may already hold pets, and the lesson about the first one needs a player without
    // any.
    for (PetProperty& pet : data._savePets)
        pet.isHave = false;
    enterLevel(2);
    ASSERT_FALSE(HasFailure());
    GamePanel& panel = *UIManager::panelGame;

    // Counts the calls of the switch's action. E is held for 0.1 seconds, yet it may work only
    // once.
    int worked = 0;
    panel.SetOrganTip();
    panel.SetOrganActive([&] { ++worked; });
    run(0.5f);
    picture("switch");
    // The tip stops time, so E has to be heard during the pause and has to end it.
    EXPECT_TRUE(Time::paused());
    Keys::press("E");
    run(0.1f);
    Keys::release("E");
    EXPECT_EQ(worked, 1);
    EXPECT_FALSE(Time::paused());

    // Places that teach what to do with a partner and a pet
    auto comeTo = [](const char* lesson) {
        // The lesson's name serves both as the template's name and as the value of the trigger.
        // The box is created around the player, so he is inside at once, and the short run lets
        // that be noticed.
        Template::define(lesson, fmt::format(R"(<object layer="Triggle"><TriggerTeach triggerTeachEnum="{}"/>
            <BoxCollider isTrigger="true" size="6 6 2"/></object>)",
                                             lesson))
            .createAt(Player::Instance->object().position());
        run(0.1f);
    };
    EXPECT_FALSE(data.isFirstChangePet);
    comeTo("ChangePet");
    EXPECT_TRUE(data.isFirstChangePet);
    EXPECT_FALSE(panel.isHasPet);

    UIManager::OpenUI(EnumUIType::PanelGetPet);
    run(0.4f);
    picture("get_pet");
    pressBack();
    EXPECT_TRUE(panel.isHasPet);
    // The panel has a pet for this fight, but the save does not own it.
    EXPECT_FALSE(data._savePets[0].isHave);
}

// The dialog comes before the screen of the victory, and each line waits for the player.
TEST_F(LevelRun, a_chapter_ends_with_a_talk) {
    DataManager::Instance->savePassChapterI = 3;
    enterLevel(4);
    ASSERT_FALSE(HasFailure());
    // Counts the boss as beaten without a fight, which wins the level at once.
    LevelManger::Instance->SetEnemyComboNum(EnemyType::Ombrekk);
    playUntil("victory", 5, [] { return GameManager::gamestate == GameState::Win; });
    DataManager::Instance->curPlayerArray[1] = 1;
    // A switch of heroes after the victory must not turn the state back to a running game.
    UIManager::panelGame->OnClickSwitchRole();
    EXPECT_EQ(GameManager::gamestate, GameState::Win);
    waitFor(EnumUIType::PanelJuqing);
    EXPECT_FALSE(isOpen(EnumUIType::GamePanel));
    run(2.5f);
    picture("chapter_end");
    EXPECT_EQ(textOf("textDialog"), "Take it. But the other seven are mine...");
    click("btnNext");
    run(1.5f);
    EXPECT_EQ(textOf("textDialog"), "We'll see about that.");
    click("btnNext");
    run(1);
    // A second without a click has passed, and the talk still holds time. The third click ends it
    // and lets the victory screen in.
    EXPECT_TRUE(Time::paused());
    click("btnNext");
    waitFor(EnumUIType::PanelSuccess_New);
    EXPECT_FALSE(isOpen(EnumUIType::PanelJuqing));
    EXPECT_FALSE(Time::paused());
}

// Whoever asks for a pause at any moment before it hears it first. Who leaves hears nothing more.
TEST_F(LevelRun, a_dialog_comes_first_and_ends_with_its_level) {
    startLevel(0);
    // Back is pressed in every step while the game panel is open, so a pause is asked for right up
    // to the moment the dialog opens.
    playUntil("the dialog", 40, [] {
        if (isOpen(EnumUIType::PanelJuqing)) return true;
        if (isOpen(EnumUIType::GamePanel))
            UIManager::panelGame->OnBack();
        else
            followStory();
        return false;
    });
    EXPECT_FALSE(UIManager::panelGame->tfPause->active());
    // Leaves while the dialog is still open. It must neither hold time nor stay visible in the
    // menu.
    LevelManger::Instance->StartGoBackCapter();
    waitFor(EnumUIType::PanelSelectZandor);
    EXPECT_FALSE(Time::paused());
    EXPECT_FALSE(PanelDialog::self->object().activeInWorld());
}

// At home, with the eight Star Lights. Nothing lies over it, and the map goes on with the hard mode, which
// has an end of its own.
TEST_F(LevelRun, the_story_ends) {
    constexpr int last = DataManager::ChapterMaxNum - 1;
    DataManager& data = *DataManager::Instance;
    // Both modes stand right before their last level, so each round plays an ending that is new.
    data.savePassChapterI = data.savePassHardChapterI = last - 1;
    data.CheckUnlockRoleOrPet();  // those who have joined on the way
    for (auto [mode, lastWords, beforeLines] :
         {std::tuple(NormalMode, "Impossible... I was... the ultimate...", 2),
          std::tuple(HardMode, "Beaten... again... How?", 2)}) {
        UIManager::CloseUIAll();
        // The level is loaded through LevelManger, so when there is none the scene that brings it
        // has to be loaded first.
        if (!LevelManger::Instance) Scenes::load("Data");
        run(0.1f);
        data.selectChapterMode = mode;
        data.selectChapterI = last;
        ASSERT_TRUE(LevelManger::Instance->loadGameLevel(last));
        waitForHero();
        if (mode == NormalMode) {  // each dialog is heard once a run
            // Standing on the spot named talk sets off the dialog before the fight.
            Player::Instance->object().setPosition(World::find("talk")->position());
            waitFor(EnumUIType::PanelJuqing);
            run(1.5f);
            picture("before_the_last_fight");
            EXPECT_THAT(textOf("textDialog"), testing::StartsWith("Eight lights"));
            click("btnSkip");
            EXPECT_FALSE(Time::paused());
        }
        // Both forms of the last boss have to be counted as beaten before the closing dialog
        // comes.
        for (EnemyType form : {EnemyType::Durmoth, EnemyType::SpeicalDurmoth_New})
            LevelManger::Instance->SetEnemyComboNum(form);
        waitFor(EnumUIType::PanelJuqing);
        run(1.5f);
        EXPECT_EQ(textOf("textDialog"), lastWords);
        // The first two lines are spoken before Homecoming exists; the click on the second one
        // brings it.
        for (int line = 0; line < beforeLines; ++line) {
            EXPECT_FALSE(World::find("Homecoming"));
            picture(fmt::format("end{}_{}", mode, line));
            click("btnNext");
            run(0.5f);
        }
        EXPECT_TRUE(World::find("Homecoming"));
        // Goes on numbering pictures at 2, and ends when a click closes the dialog, so the number
        // of lines is not fixed here.
        for (int line = beforeLines; isOpen(EnumUIType::PanelJuqing); ++line) {
            run(2.5f);
            picture(fmt::format("end{}_{:02}", mode, line));
            click("btnNext");
            run(0.2f);
        }
        waitFor(EnumUIType::PanelSuccess_New);
        EXPECT_FALSE(World::find("Homecoming"));
        EXPECT_FALSE(Time::paused());
        run(6);
        picture(fmt::format("end{}_result", mode));
        // Six seconds are given for a gift to open by mistake over the result; the hub is checked
        // in the same way.
        EXPECT_FALSE(isOpen(EnumUIType::PanelGift));
        leaveResult();
        run(1);
        picture(fmt::format("end{}_hub", mode));
        EXPECT_FALSE(isOpen(EnumUIType::PanelGift) || isOpen(EnumUIType::PanelGift_Video));
        click("btnPlay");
        waitFor(EnumUIType::PanelSelectMap);
        run(0.5f);
        picture(fmt::format("end{}_map", mode));
        EXPECT_EQ(data.selectChapterMode, HardMode);
    }
}
