#include "battle_ui/PanelBossResult_New.h"
#include "config/ConfigData.h"
#include "data/Payment.h"
#include "enemies/Boss.h"
#include "LevelRun.h"

// Fights of the boss dungeon, and the duel that ends them.
class BossDungeon : public LevelRun {
protected:
    static constexpr int steelGiant = 6;  // stage

    static void enterStage(int stage) {
        UIManager::CloseUIAll();
        Scenes::load("Data");
        run(0.1f);
        DataManager& data = *DataManager::Instance;
        data.savePassChapterI = DataManager::ChapterMaxNum - 1;
        data.selectChapterMode = ::BossDungeon;
        data.SelectBossChapter = stage;
        ASSERT_TRUE(LevelManger::Instance->loadGameLevel(stage));
        waitForHero();
    }
    static Ref<Boss> boss() {
        for (auto& enemy : LevelManger::Instance->LevelEnemys)
            if (Ref<Boss> found = enemy ? enemy->object().get<Boss>() : Ref<Boss>()) return found;
        return {};
    }
    // Until he stands there and fights.
    void meetBoss() {
        playUntil("the boss", 60, [this] {
            keepAlive();
            fighter.play();
            return boss() && boss()->isBorned;
        });
    }
    // Hurts him until he offers a duel, and waits for it.
    static void provokeQte() {
        Ref<Boss> enemy = boss();
        enemy->curHp = enemy->HP * enemy->qteHpLevels.at(size_t(enemy->hpIndex));
        playUntil("the duel", 10, [] {
            keepAlive();
            return UIManager::panelGame->btnQte->active();
        });
    }
    // A beginner against a boss of the seventh chapter.
    static void keepAlive() {
        constexpr float much = 1e6f;
        if (Ref<Player> hero = Player::Instance) hero->curHp = hero->HP = much;
    }

    Fighter fighter;
};

// From the hub into the fight, through the duel, and back with what the boss dropped.
TEST_F(BossDungeon, boss_dungeon_won) {
    DataManager& data = *DataManager::Instance;
    UIManager::CloseUIAll();
    Scenes::load("Data");
    UIManager::OpenUI(EnumUIType::PanelSelectZandor);
    run(0.5f);
    data.savePassChapterI = 34;
    click("btnResLevel");
    waitFor(EnumUIType::PanelBoss_new);
    click(fmt::format("stage{}", steelGiant));
    picture("stages");
    click("btnFight");
    waitForHero();
    meetBoss();
    ASSERT_FALSE(HasFailure());
    picture("boss");

    // The first duel leaves him little, and a few blows of the second one end him in the sky
    provokeQte();
    run(0.3f);
    picture("taps");
    playUntil("the storm", 20, [this] {
        fighter.play();
        return UIManager::panelGame->rtSky->active();
    });
    float hp = boss()->curHp;
    for (int i = 0; i < 90; ++i) {
        fighter.play();
        Frame::step();
    }
    picture("storm");
    EXPECT_LT(boss()->curHp, hp);
    playUntil("his fall", 20, [this] {
        fighter.play();
        return !UIManager::panelGame->beQTE;
    });
    run(0.3f);
    picture("fall");
    playUntil("his end", 120, [this] {
        keepAlive();
        if (Ref<Boss> enemy = boss()) enemy->curHp = std::min(enemy->curHp, enemy->HP / 20);
        fighter.play();
        return GameManager::gamestate == GameState::Win;
    });
    picture("won");

    waitFor(EnumUIType::PanelBossResult_New);
    ASSERT_FALSE(HasFailure());
    auto panel = UIManager::GetUI<PanelBossResult_New>(EnumUIType::PanelBossResult_New);
    const auto& drops = ConfigData::Instance()
                            .levelProduceConfigData.find(DataManager::IndexBossLevelData + steelGiant, 1)
                            ->produces;
    auto shown = [&] {
        return std::ranges::count_if(panel->item, [](auto& cell) { return cell->object().active(); });
    };
    EXPECT_EQ(shown(), 0);
    run(0.75f * float(drops.size()) + 0.5f);
    picture("result");
    EXPECT_GT(shown(), 0);
    click("btnContinue");
    waitFor(EnumUIType::PanelSelectZandor);
    EXPECT_FALSE(Time::paused());
}

// A missed button costs the chance, and nothing more; keys and mouse win the next one.
TEST_F(BossDungeon, duel_missed_then_won_by_keys_and_mouse) {
    enterStage(steelGiant);
    meetBoss();
    ASSERT_FALSE(HasFailure());
    GamePanel& panel = *UIManager::panelGame;
    Ref<Boss> enemy = boss();
    enemy->qteCd = 1;

    provokeQte();
    EXPECT_TRUE(Time::paused());
    float hp = enemy->curHp;
    playUntil("a miss", 5, [&] { return panel.qteFalseRect->active(); });
    run(0.3f);
    picture("missed");
    EXPECT_FALSE(Time::paused());
    EXPECT_FALSE(panel.btnQte->active());
    EXPECT_EQ(enemy->curHp, hp);
    run(1);
    EXPECT_FALSE(panel.qteFalseRect->active());

    provokeQte();
    pressBack();  // no pause, and no way out, in the middle of it
    EXPECT_FALSE(panel.tfPause->active());
    while (panel.btnQte->active() && panel.openQteButton()) {
        pressKey("J");
        run(0.8f);
    }
    playUntil("the storm", 10, [&] { return panel.rtSky->active(); });
    hp = enemy->curHp;
    pressKey("J");
    run(0.1f);
    EXPECT_LT(enemy->curHp, hp);
    hp = enemy->curHp;
    vec2 sky = Hand::placeOf(*panel.rtSky);
    Fingers::press(Fingers::mouse, sky);
    Frame::step();
    Fingers::release(Fingers::mouse, sky);
    run(0.1f);
    EXPECT_LT(enemy->curHp, hp);

    run(2.5f);
    picture("hint");
    EXPECT_TRUE(panel.qteClickTip->active());

    // The last blow lets him fall first: he dies on the ground
    enemy->curHp = 1;
    pressKey("J");
    run(0.1f);
    EXPECT_FALSE(panel.beQTE);
    EXPECT_FALSE(enemy->isDead);
    playUntil("his return", 20, [] { return Player::Instance->stateType == PlayerStateType::Move; });
    EXPECT_TRUE(panel.buttons->btnAttack->activeInWorld());
    playUntil("his end", 20, [] { return GameManager::gamestate == GameState::Win; });
    EXPECT_LT(enemy->object().position().y, 2);
}

TEST_F(BossDungeon, a_duel_that_the_player_leaves_stops_nothing) {
    enterStage(steelGiant);
    meetBoss();
    ASSERT_FALSE(HasFailure());
    provokeQte();
    LevelManger::Instance->StartGoBackCapter();
    waitFor(EnumUIType::PanelSelectZandor);
    EXPECT_FALSE(Time::paused());
}

TEST_F(BossDungeon, a_hero_who_dies_in_the_sky_takes_the_boss_down_with_him) {
    enterStage(steelGiant);
    meetBoss();
    ASSERT_FALSE(HasFailure());
    provokeQte();
    GamePanel& panel = *UIManager::panelGame;
    playUntil("the storm", 20, [&] {
        fighter.play();
        return panel.rtSky->active();
    });
    Ref<Boss> enemy = boss();
    ASSERT_GT(enemy->object().position().y, 100);
    Player::Instance->curHp = 0;  // he was on fire
    run(0.1f);
    EXPECT_FALSE(panel.beQTE);
    EXPECT_FALSE(panel.rtSky->active());
    playUntil("the boss's landing", 5, [&] { return !enemy->isQteRun; });
    EXPECT_LT(enemy->object().position().y, 3);

    // The next one waits until he has got up
    playUntil("the offer to get up", 10, [&] { return panel.tfRevive->active(); });
    Payment::AddItem(int(ItemIdEnum::ZuanShi), 1000);
    panel.OnClickRevive();
    enemy->isCanSetQte = true;
    playUntil("another duel", 10, [&] { return panel.btnQte->active(); });
    EXPECT_NE(Player::Instance->stateType, PlayerStateType::Relive);
}

class EveryStage : public BossDungeon, public testing::WithParamInterface<int> {};

// Each boss is lifted into the sky once, comes back, and can be beaten.
TEST_P(EveryStage, IsWonWithADuel) {
    enterStage(GetParam());
    meetBoss();
    ASSERT_FALSE(HasFailure());
    provokeQte();
    playUntil("the storm", 20, [this] {
        fighter.play();
        return UIManager::panelGame->rtSky->active();
    });
    run(0.5f);
    picture(fmt::format("storm{}", GetParam()));
    EXPECT_FALSE(World::find("btnAttack"));  // although his name has only just left
    playUntil("his end", 300, [this] {
        keepAlive();
        if (Ref<Boss> enemy = boss(); enemy && !UIManager::panelGame->beQTE) {
            enemy->curHp = std::min(enemy->curHp, enemy->HP / 50);
            useKeys(*enemy);
        }
        fighter.play();
        return GameManager::gamestate == GameState::Win;
    });
    waitFor(EnumUIType::PanelBossResult_New);
    run(1);
    picture(fmt::format("result{}", GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Stages, EveryStage, testing::Range(0, 8), testing::PrintToStringParamName());
