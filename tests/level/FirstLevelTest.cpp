#include "battle_ui/GamePanel.h"
#include "battle_ui/PanelSuccess.h"
#include "config/ConfigData.h"
#include "data/DayMissionManager.h"
#include "data/PlayerScoreManager.h"
#include "engine/core/Random.h"
#include "LevelRun.h"

// By touch alone, from the main menu and back.
TEST_F(LevelRun, first_level_won) {
    click("btnStart");
    waitFor(EnumUIType::PanelSelectZandor);
    walkFromHub();
    click("btnFight");
    waitForHero();
    ASSERT_FALSE(HasFailure());
    picture("first_level");

    Fighter fighter;
    playUntil("victory", 240, [&] {
        fighter.play();
        return GameManager::gamestate != GameState::GameRun;
    });
    ASSERT_EQ(GameManager::gamestate, GameState::Win);
    EXPECT_THAT(followed, testing::ElementsAre("opening", "dialog", "controlPad0", "btnAttack",
                                               "skillButtons0", "dialog"));
    EXPECT_GT(LevelManger::Instance->curLevelEnemyKillCnt, 5);
    DataManager& data = *DataManager::Instance;
    EXPECT_FALSE(data.isFirstQte);  // the boss taught him the duel
    // As after days away: "Double" is offered then, too.
    const int score = PlayerScoreManager::instance->PlayerScore();
    PlayerScoreManager::instance->AddPlayerScore(-score);
    std::map<int, int> had;
    const StageProduce_Data* goods = ConfigData::Instance().levelProduceConfigData.find(0, 1);
    for (const ItemList& drop : goods->produces)
        had[drop.id] = count(drop.id) - drop.minNum;  // it is his already

    // The first pet, then what the level gives
    waitFor(EnumUIType::PanelGetNew);
    run(1.5f);
    picture("first_pet");
    EXPECT_TRUE(data._savePets[0].isHave);
    click("btnSure");
    playUntil("the reward", 10, [] { return World::find("btnContinue"); });
    run(1);
    picture("victory");
    Ref<PanelSuccess> victory = UIManager::GetUI<PanelSuccess>(EnumUIType::PanelSuccess_New);
    EXPECT_EQ(std::ranges::count_if(victory->imgStar, [](auto& star) { return star->active(); }),
              data.chapterStars[0]);
    EXPECT_EQ(std::ranges::count_if(victory->target, [](auto& row) { return row->imgLightStar->active(); }),
              data.chapterStars[0]);
    EXPECT_EQ(data.saveRoleLevel, 2);  // or he could train nothing yet
    for (int share : {1, 2}) {
        for (const ItemList& drop : goods->produces)
            EXPECT_EQ(count(drop.id), had[drop.id] + share * drop.minNum) << "item " << drop.id;
        if (share == 2) break;
        click("obj_video");
        waitFor(EnumUIType::PanelGetNew);
        run(1);
        picture("doubled");
        click("btnSure");
    }
    PlayerScoreManager::instance->AddPlayerScore(score);
    leaveResult();

    EXPECT_EQ(data.savePassChapterI, 0);
    EXPECT_GT(data.chapterStars[0], 0);
    EXPECT_EQ(Preferences::getInt("savePassChapterI"), 0);
    EXPECT_FALSE(isOpen(EnumUIType::GamePanel));

    // The managers of the menus live on: what is spent now still counts.
    auto& missions = DayMissionManager::Instance->listMissions;
    auto mission = std::ranges::find(missions, MissionEnum::CostCoin, &DayMission::curMission);
    int before = mission->curCompeteNum();
    Payment::AddItem(ItemIdEnum::JinBi, 10);
    EXPECT_TRUE(Payment::UseItem(ItemIdEnum::JinBi, 10, ItemIdEnum::Kejishi));
    EXPECT_EQ(mission->curCompeteNum(), before + 10);
    EXPECT_TRUE(PlayerScoreManager::instance);

    playUntil("all celebrated", 15, [] { return !isOpen(EnumUIType::PanelGetNew); });
    walkFromHub();
    EXPECT_EQ(data.selectChapterI, 1);

    // The pet that he has won gets a place.
    ASSERT_TRUE(isOpen(EnumUIType::PanelTutorial));
    picture("first_pet_place");
    click("pet0");
    EXPECT_FALSE(isOpen(EnumUIType::PanelTutorial));
    EXPECT_TRUE(World::find("obj_SelectPet"));
}

// That of the first duel comes by itself, once hero and boss are up in the sky.
TEST_F(LevelRun, a_lesson_waits_for_a_pause_to_end) {
    enterLevel();
    ASSERT_FALSE(HasFailure());
    GamePanel& panel = *UIManager::panelGame;
    panel.SetQte(true);
    while (panel.btnQte->active()) {
        pressKey("J");
        run(0.4f);
    }
    pressBack();
    EXPECT_TRUE(panel.tfPause->active());
    run(3);
    EXPECT_FALSE(isOpen(EnumUIType::PanelTutorial));
    pressBack();
    EXPECT_FALSE(Time::paused());
    waitFor(EnumUIType::PanelTutorial);
}

TEST_F(LevelRun, is_the_same_for_the_same_seed) {
    constexpr int frames = 2400;
    // In each frame: the hero's hit points and place, and the places of all enemies.
    std::vector<std::vector<float>> runs[2];
    for (auto& run : runs) {
        endProgram();
        Preferences::deleteAll();
        Random::seed(7);
        Time::reset();
        startInMainMenu();
        enterLevel(0);
        ASSERT_FALSE(HasFailure());
        Fighter fighter;
        for (int i = 0; i < frames; ++i) {
            fighter.play();
            Frame::step();
            auto& frame = run.emplace_back();
            frame = {Player::Instance->curHp, Player::Instance->object().position().z};
            for (auto& enemy : LevelManger::Instance->LevelEnemys)
                frame.push_back(enemy->object().position().z);
        }
    }
    for (int i = 0; i < frames; ++i)
        ASSERT_EQ(runs[0][size_t(i)], runs[1][size_t(i)]) << "frame " << i;
}
