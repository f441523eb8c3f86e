#include "../GameRun.h"
#include "combat/Player.h"
#include "data/DayMissionManager.h"
#include "data/PlayerScoreManager.h"
#include "enemies/Enemy.h"
#include "engine/core/Random.h"
#include "level/LevelManger.h"

// Goes on to the right, and strikes whoever is near.
class Fighter {
public:
    void play() {
        const Object& hero = Player::Instance->object();
        Ref<Enemy> enemy = nearest();
        float way = enemy ? enemy->object().position().z - hero.position().z : 100;
        constexpr float reach = 1.5f;
        if (std::abs(way) > reach) {
            hold(way > 0 ? "D" : "A");
        } else {
            bool isFacing = (way > 0) == Player::Instance->isLookRight;
            hold(isFacing ? "" : way > 0 ? "D" : "A");
            if (isFacing) tap("J");
        }
    }

private:
    static Ref<Enemy> nearest() {
        Ref<Enemy> found;
        float least = std::numeric_limits<float>::max();
        for (auto& enemy : LevelManger::Instance->LevelEnemys) {
            float away = std::abs(enemy->object().position().z - Player::Instance->object().position().z);
            if (away < least) found = enemy, least = away;
        }
        return found;
    }
    void hold(std::string_view key) {
        if (key == held) return;
        if (!held.empty()) Keys::release(held);
        if (!key.empty()) Keys::press(key);
        held = key;
    }
    void tap(std::string_view key) {
        constexpr int interval = 8;  // frames
        if (Time::frame() % interval == 0) Keys::press(key);
        if (Time::frame() % interval == interval / 2) Keys::release(key);
    }
    std::string held;
};

class LevelRun : public GameRun {
protected:
    LevelRun() { startInMainMenu(); }
    // As the player does: from the hero hub over map and list to the preparation of the next level.
    static void walkFromHub() {
        for (const char* button : {"btnPlay", "btnNext", "btnGo"}) {
            playUntil(button, 10, [=] { return World::find(button) && !isOpen(EnumUIType::PanelLoading); });
            run(0.3f);
            click(button);
        }
        waitFor(EnumUIType::PanelLevelPrepare);
        run(0.3f);
    }
    // Past the menus into a level, until its hero may act.
    static void enterLevel(int level = 0) {
        UIManager::CloseUIAll();
        if (!LevelManger::Instance) Scenes::load("Data");
        run(0.1f);
        DataManager::Instance->selectChapterMode = NormalMode;
        DataManager::Instance->selectChapterI = level;
        ASSERT_TRUE(LevelManger::Instance->loadGameLevel(level));
        waitForHero();
    }
    // Until he may act.
    static void waitForHero() {
        playUntil("the hero's entrance", 20, [] {
            return isOpen(EnumUIType::GamePanel) && Player::Instance &&
                   Player::Instance->stateType == PlayerStateType::Move && Player::Instance->beMove;
        });
    }
    static bool isInMenus() { return GameManager::gamestate == GameState::ChooseRole; }
};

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
    EXPECT_GT(LevelManger::Instance->curLevelEnemyKillCnt, 5);
    waitFor(EnumUIType::PanelSelectZandor);

    DataManager& data = *DataManager::Instance;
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
}

TEST_F(LevelRun, first_level_lost) {
    DataManager::Instance->savePassChapterI = 2;  // beginners are spared
    enterLevel(3);
    ASSERT_FALSE(HasFailure());
    Keys::press("D");
    playUntil("a fight", 20, [] { return !LevelManger::Instance->LevelEnemys.empty(); });
    Keys::release("D");
    playUntil("defeat", 240, [] { return isOpen(EnumUIType::PanelFailure_New); });
    EXPECT_EQ(GameManager::gamestate, GameState::Failed);
    playUntil("the menus", 15, isInMenus);
    EXPECT_EQ(DataManager::Instance->savePassChapterI, 2);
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

// ---------------------------------------------------------------- all levels

class EveryLevel : public LevelRun, public testing::WithParamInterface<int> {};

TEST_P(EveryLevel, ItsRoomsLockAndOpenAgain) {
    DataManager::Instance->savePassChapterI = GetParam() - 1;
    enterLevel(GetParam());
    ASSERT_FALSE(HasFailure());

    LevelManger& level = *LevelManger::Instance;
    int locked = 0, opened = 0;
    bool wasLocked = false;
    Keys::press("D");
    playUntil("the end of the road", 200, [&] {
        level.BossKillAllEnemy();
        if (level.isInAttackRoom != wasLocked) ++(wasLocked ? opened : locked);
        wasLocked = level.isInAttackRoom;
        return GameManager::gamestate == GameState::Win;
    });
    EXPECT_EQ(locked, 3);
    EXPECT_EQ(opened, 3);
}

INSTANTIATE_TEST_SUITE_P(Levels, EveryLevel, testing::Range(0, DataManager::ChapterMaxNum),
                         testing::PrintToStringParamName());
