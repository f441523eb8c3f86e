/*
 * Tests the rules of LevelManger and GameSceneManager on a hero in a bare world, without playing a
 * level. A fixture builds one level with its goals and stars, each test sets the counters that
 * play would change, and a frame or a few seconds of the clock let the manager judge them. The
 * first part covers goals, stars and the combo, the second the list of enemies, the last the
 * change between hero and partner and the place of rebirth. Data, level and scene are shared
 * singletons, so most checks read them directly.
 */
#include "../combat/HeroFixture.h"
#include "combat/PlayerManager.h"
#include "data/StageProgress.h"
#include "framework/SoundManager.h"

using testing::ElementsAre;

// A level of one goal, with a star for the same, and an interface without panels.
class LevelFixture : public HeroFixture {
protected:
    LevelFixture() {
        World::create("Canvas", World::create("UI"));
        // Two entries, because the level under test is index 1; index 0 is only a filler.
        // InitData() comes last, when the lists, the selection and the scene are in place.
        level->levelInfors.resize(2);
        level->levelStarsInfors.resize(2);
        data->selectChapterMode = 0;
        data->selectChapterI = 1;
        World::create("SoundManager").add<SoundManager>();
        scene = World::create("scene").add<GameSceneManager>();
        scene->nowPlayer = hero;
        level->InitData();
    }
    Ref<GameSceneManager> scene;
};

// ---------------------------------------------------------------- goals

struct GoalCase {
    const char* name;
    LevelGoal goal;
    // Makes one thing happen to the level or the hero just before the frame that judges it.
    void (*happened)(LevelManger&, Player&);
    GameState end;
    // Counted apart from the end state: a lost level can still have met its star, and a won one
    // can miss it.
    int stars;
};

// The pointer to member says which number of the goal the value belongs to, so one helper serves
// limitTm and hpSurplus alike. The overload below does this for whole numbers.
static LevelGoal goalOf(ChapterGoalType kind, float LevelGoal::*number, float value) {
    LevelGoal goal;
    goal.chapterGoalType = kind;
    goal.*number = value;
    return goal;
}
// Without a pointer the goal keeps its default numbers, as kinds such as NoDead and Rechive need
// none.
static LevelGoal goalOf(ChapterGoalType kind, int LevelGoal::*number = nullptr, int value = 0) {
    LevelGoal goal;
    goal.chapterGoalType = kind;
    if (number) goal.*number = value;
    return goal;
}
static LevelGoal killGoal(int count) {
    LevelGoal goal = goalOf(ChapterGoalType::EnemyMutiple);
    goal.enemyGoal = {{EnemyType::Spider, count}};
    return goal;
}

class Goal : public LevelFixture, public testing::WithParamInterface<GoalCase> {};

TEST_P(Goal, IsMetOrLost) {
    const GoalCase& tried = GetParam();
    // The same goal decides the victory and the star, so each case shows how the two judgements
    // differ for equal input.
    level->levelInfors[1].levelGoals = level->levelStarsInfors[1].levelGoals = {tried.goal};
    tried.happened(*level, *hero);
    level->frame();
    EXPECT_EQ(GameManager::gamestate, tried.end);
    // Asked for directly, since cases that still run would otherwise never have their stars
    // counted.
    level->GetLevelStars();
    EXPECT_EQ(level->StarsAchieves, tried.stars);
}

static constexpr GameState runs = GameState::GameRun, won = GameState::Win, lost = GameState::Failed;
using Kind = ChapterGoalType;

// The last two values of a case are the expected state and stars. Limits are tried on both sides:
// with 10 seconds allowed, 9 wins and 10.1 loses; with half the health required, exactly 0.5 of
// HpBase wins and 0.4 loses. A case that expects the game to run has a goal neither met nor lost
// yet, like one Spider of two.
INSTANTIATE_TEST_SUITE_P(
    LevelManger, Goal,
    testing::Values(
        GoalCase{"InTime", goalOf(Kind::TimeLimit, &LevelGoal::limitTm, 10.f),
                 [](auto& level, auto&) { level.curLevelUsedTm = 9; }, won, 1},
        GoalCase{"TooLate", goalOf(Kind::TimeLimit, &LevelGoal::limitTm, 10.f),
                 [](auto& level, auto&) { level.curLevelUsedTm = 10.1f; }, lost, 0},
        GoalCase{"TooFewKills", killGoal(2),
                 [](auto& level, auto&) { level.SetEnemyComboNum(EnemyType::Spider); }, runs, 0},
        GoalCase{"OtherKills", killGoal(1),
                 [](auto& level, auto&) { level.SetEnemyComboNum(EnemyType::FlyEnemy); }, runs, 0},
        GoalCase{"Kills", killGoal(1), [](auto& level, auto&) { level.SetEnemyComboNum(EnemyType::Spider); },
                 won, 1},
        GoalCase{"ReviveLeft", goalOf(Kind::Revive, &LevelGoal::reviveCount, 1), [](auto&, auto&) {}, won, 1},
        GoalCase{"DeadWithAReviveLeft", goalOf(Kind::Revive, &LevelGoal::reviveCount, 1),
                 [](auto&, auto& hero) { hero.curHp = 0; }, runs, 1},
        GoalCase{"RevivesUsed", goalOf(Kind::Revive, &LevelGoal::reviveCount, 1),
                 [](auto& level, auto&) { level.curReviveNum = 1; }, runs, 0},
        GoalCase{"DeadWithoutRevive", goalOf(Kind::Revive, &LevelGoal::reviveCount, 1),
                 [](auto& level, auto& hero) {
                     // One revive allowed and one used leaves none, so this death is final. With a
                     // revive left the same death lets the level run on.
                     level.curReviveNum = 1;
                     hero.curHp = 0;
                 },
                 lost, 0},
        GoalCase{"Healthy", goalOf(Kind::HpHave, &LevelGoal::hpSurplus, 0.5f),
                 [](auto&, auto& hero) { hero.curHp = hero.HpBase * 0.5f; }, won, 1},
        GoalCase{"Weak", goalOf(Kind::HpHave, &LevelGoal::hpSurplus, 0.5f),
                 [](auto&, auto& hero) { hero.curHp = hero.HpBase * 0.4f; }, lost, 0},
        GoalCase{"WavesWithoutTheLast", goalOf(Kind::EnemyWaveMutiple, &LevelGoal::waveMutiple, 2),
                 [](auto& level, auto&) { level.curKillEnemyWaveNum = 2; }, runs, 1},
        GoalCase{"Waves", goalOf(Kind::EnemyWaveMutiple, &LevelGoal::waveMutiple, 2),
                 [](auto& level, auto&) {
                     // Two waves beaten are enough for the star, but the victory also waits for
                     // isWaveCreate, as the case before this one shows.
                     level.curKillEnemyWaveNum = 2;
                     level.isWaveCreate = true;
                 },
                 won, 1},
        GoalCase{"Dead", goalOf(Kind::NoDead), [](auto&, auto& hero) { hero.curHp = 0; }, lost, 1},
        GoalCase{"DeadAsHisFrameSawIt", goalOf(Kind::NoDead),
                 [](auto&, auto& hero) {
                     // The hero's own frame runs before the level's here, so he may already have
                     // reacted to his death; the result must be the same.
                     hero.curHp = 0;
                     hero.frame();
                 },
                 lost, 1},
        GoalCase{"PartnerLives", goalOf(Kind::PetNoDead), [](auto&, auto&) {}, runs, 1},
        GoalCase{"RoadEnd", goalOf(Kind::Rechive), [](auto& level, auto&) { level.IsRechiveGoal = true; },
                 won, 1},
        GoalCase{"GuardedWaves", goalOf(Kind::Guard, &LevelGoal::waveMutiple, 1),
                 [](auto& level, auto&) { level.curKillEnemyWaveNum = 1; }, won, 0},
        GoalCase{"InTheAir", goalOf(Kind::Rechive),
                 [](auto& level, auto& hero) {
                     // The end of the road is reached and the star counts, but the victory waits
                     // until he stands on the ground.
                     level.IsRechiveGoal = true;
                     hero.isGround = false;
                 },
                 runs, 1}),
    [](auto& info) { return info.param.name; });

class LevelMangerTest : public LevelFixture {};

TEST_F(LevelMangerTest, FailsOnceAndKeepsTheBestStars) {
    level->levelInfors[1].levelGoals = {goalOf(Kind::NoDead)};
    hero->curHp = 0;
    frames(10);
    EXPECT_EQ(GameManager::gamestate, lost);
    EXPECT_TRUE(UIManager::GetUIObject(EnumUIType::PanelFailure_New));

    UIManager::CloseUI(EnumUIType::PanelFailure_New);
    hero->curHp = hero->HP;
    // The state is set back by hand, as the level was already decided by the defeat above.
    GameManager::gamestate = runs;
    // Two stars from an earlier victory. This one earns 1, which must not overwrite them.
    data->chapterStars[1] = 2;
    level->levelInfors[1].levelGoals = {goalOf(Kind::Rechive)};
    level->levelStarsInfors[1].levelGoals = {goalOf(Kind::Rechive)};
    level->IsRechiveGoal = true;
    frames(5);
    EXPECT_EQ(GameManager::gamestate, won);
    EXPECT_EQ(level->StarsAchieves, 1);
    EXPECT_EQ(data->chapterStars[1], 2);
}

TEST_F(LevelMangerTest, RemembersTheGoalsOfTheBestVictory) {
    StageProgress progress(0);
    auto won = [&] {
        return std::vector{progress.isGoalWon(1, 0), progress.isGoalWon(1, 1), progress.isGoalWon(1, 2)};
    };
    // One star without a record of its goal is read as the first goal won.
    data->chapterStars[1] = 1;  // by an older save
    EXPECT_EQ(won(), std::vector({true, false, false}));
    // Two goals beat the single star and replace the record. The next call has only one, so it
    // changes nothing, not even by adding the first goal to the others.
    progress.keepStars(1, {false, true, true});
    progress.keepStars(1, {true, false, false});
    EXPECT_EQ(data->chapterStars[1], 2);
    EXPECT_EQ(won(), std::vector({false, true, true}));
}

TEST_F(LevelMangerTest, OnlyTheMomentOfVictoryCountsForStars) {
    // The goal keeps its default number of waves, so isWaveCreate alone brings the victory in the
    // first frame.
    level->levelInfors[1].levelGoals = {goalOf(Kind::EnemyWaveMutiple)};
    level->levelStarsInfors[1].levelGoals = {goalOf(Kind::HpHave, &LevelGoal::hpSurplus, 0.5f)};
    level->isWaveCreate = true;
    hero->curHp = hero->HpBase * 0.4f;
    frames(1);
    ASSERT_EQ(GameManager::gamestate, won);
    // Healing him to full would earn the star if it were judged now. The 0.4 measured at the
    // victory has to stand, which is below the 0.5 required.
    hero->curHp = hero->HpBase;  // an orb
    seconds(4);
    EXPECT_EQ(data->chapterStars[1], 0);
    EXPECT_FLOAT_EQ(level->starResults.at(0).count, 0.4f);
}

TEST_F(LevelMangerTest, RefusesLevelsThatDoNotExist) {
    level->levelInfors[0].chapterName = "NoSuchScene";
    // In mode 0, -1 and 2 lie outside the two entries, and 0 names a scene that isn't there. The
    // rest try other modes, among them ones outside the known range.
    struct {
        int mode, id;
    } refused[] = {{0, -1}, {0, 0}, {0, 2}, {2, 0}, {3, 5}, {4, 0}, {-1, 0}};
    for (auto [mode, id] : refused) {
        data->selectChapterMode = mode;
        EXPECT_FALSE(level->loadGameLevel(id)) << mode << " " << id;
    }
    // A refusal must come before anything is touched: no loading panel opens and the hero is still
    // there.
    EXPECT_FALSE(UIManager::GetUIObject(EnumUIType::PanelLoading));
    EXPECT_TRUE(Player::Instance);
}

TEST_F(LevelMangerTest, ComboAndGaugeFollowTheClock) {
    level->PlayerComoIntervalTm = 0.5f;
    level->dodgeAddIntervalTm = 0.5f;
    level->dodgeAddIntervalTmNum = 60;
    level->isInAttackRoom = true;
    level->SetAddCombo();
    seconds(0.4f);
    level->SetAddCombo();
    // At 0.8 seconds the last hit is only 0.4 old, within the interval of 0.5, so the combo stands
    // at 2. At 1.0 it is 0.6 old and the combo falls to 0, while the best count stays. The gauge
    // has gained 60 twice by 0.8 seconds and is held at 100 instead of 120.
    seconds(0.4f);
    EXPECT_EQ(level->curPlayerCombo, 2);
    EXPECT_EQ(level->CurDodgeRate, 100);  // the second time only fills it up
    seconds(0.2f);
    EXPECT_EQ(level->curPlayerCombo, 0);
    EXPECT_EQ(level->curPlayerMaxComboNum, 2);
}

// ---------------------------------------------------------------- enemies

class Listener : public Dummy<Enemy> {
public:
    using RoleBase::ReceiveAttack;
    // The blow ends it: it leaves the list at once.
    void ReceiveAttack(AttackParam hit, SpecialAttackPtr special) override {
        // Dummy notes the hit first, so the test can still count it after the enemy has left the
        // list.
        Dummy::ReceiveAttack(hit, special);
        LevelManger::Instance->RemoveEnemyInList(*this);
    }
    bool GetIsCanBeCorrect() override { return true; }
};
COMPONENT(Listener, Enemy)

TEST_F(LevelMangerTest, RelaysReachAllWhileTheListShrinks) {
    std::vector<Ref<Listener>> enemies;
    for (RoleBaseType kind : {RoleBaseType::NormalEnemy, RoleBaseType::Boss, RoleBaseType::NormalEnemy}) {
        enemies.push_back(World::create("enemy").add<Listener>());
        enemies.back()->roleBaseType = kind;
        // Each enemy is added twice, and the second time must change nothing: the count is 2 for
        // the two normal ones, neither 4 nor 3, as the boss isn't counted.
        level->AddEnemyInList(*enemies.back());
        level->AddEnemyInList(*enemies.back());
    }
    EXPECT_EQ(level->curAttackNormalEnemyNum, 2);
    // Every enemy hit removes itself during the call. A plain walk over the live list would then
    // skip the one that moves into the gap. The boss is spared and stays as the only entry.
    level->BossKillAllEnemy();
    EXPECT_THAT((std::vector{enemies[0]->hits.size(), enemies[1]->hits.size(), enemies[2]->hits.size()}),
                ElementsAre(1, 0, 1));
    EXPECT_THAT(level->LevelEnemys, ElementsAre(Ref<Enemy>(enemies[1])));
    EXPECT_EQ(level->curAttackNormalEnemyNum, 0);
}

// ---------------------------------------------------------------- the team

// A dungeon keeps the level that was chosen before it, be it a ride.
TEST_F(LevelMangerTest, OnlyTheFirstEntranceBeginsARideAndNoneInADungeon) {
    level->levelInfors[1].IsRacingMode = true;
    level->levelBossInfors.resize(1);
    for (auto [mode, begun] :
         {std::pair(NormalMode, GameMode::FlyShoot), std::pair(BossDungeon, GameMode::Attack)}) {
        // InitData() makes each round a first entrance again. The call after the loop goes without
        // it, so it counts as a later one and begins no ride.
        level->InitData();
        data->selectChapterMode = mode;
        level->LookAllEnemy();
        EXPECT_EQ(level->curGameMode, begun);
    }
    data->selectChapterMode = NormalMode;
    level->LookAllEnemy();
    EXPECT_EQ(level->curGameMode, GameMode::Attack);
}

TEST_F(LevelMangerTest, PartnersTakeTurns) {
    auto& heroes = World::create("heroes").add<PlayerManager>();
    // One prefab fills all 15 places, so whichever role the team names can be made.
    heroes.rolePrefabs.resize(15, "TestHero");
    data->curPlayerArray = {0, 1};
    scene->playerBitthPoint = World::create("birth");
    hero->object().setPosition({0, 0, 3});
    hero->ChangeRotation(false);

    // The newcomer takes over the place at z 3 and the view to the left, and the hero he relieves
    // is switched off but kept.
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    Ref<Player> partner = Player::Instance;
    EXPECT_NE(partner, hero);
    EXPECT_FALSE(hero->object().active());
    EXPECT_FLOAT_EQ(partner->object().position().z, 3);
    EXPECT_FALSE(partner->isLookRight);
    EXPECT_TRUE(level->CurIsUsePet && level->HaveUsePetAttack);

    // No change in the middle of a skill: the call returns false, and works again once he is back
    // in Move.
    partner->stateType = PlayerStateType::Skill;
    EXPECT_FALSE(scene->ChangePlayerOrPet());
    partner->stateType = PlayerStateType::Move;
    partner->object().setPosition({0, 0, 5});
    partner->curHp = 7;
    partner->moveMode = PlayerMoveMode::WalkMode;
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    EXPECT_EQ(Player::Instance, hero);
    EXPECT_EQ(hero->moveMode, PlayerMoveMode::WalkMode);  // as the road wants it
    EXPECT_FLOAT_EQ(hero->object().position().z, 5);

    // He comes back as he left; another one comes whole.
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    EXPECT_EQ(Player::Instance, partner);
    EXPECT_EQ(partner->curHp, 7);
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    // Another role in the second place means that the kept partner no longer fits, so a new one
    // must be made.
    data->curPlayerArray[1] = 2;
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    EXPECT_NE(Player::Instance, partner);
}

TEST_F(LevelMangerTest, APartnerWhoBeginsGivesWayToTheMainHero) {
    auto& heroes = World::create("heroes").add<PlayerManager>();
    heroes.rolePrefabs.resize(15, "TestHero");
    // The fixture's hero goes away, so that InitPlayer() has to choose and make the one who
    // begins.
    hero->object().destroy();
    data->curPlayerArray = {0, 2};
    scene->nowPlayer = nullptr;
    scene->playerBitthPoint = World::create("birth");
    level->levelInfors[1].bePlayerOnPet = true;
    scene->InitPlayer();
    frames(2);
    Ref<Player> partner = Player::Instance;
    EXPECT_EQ(partner->GetRoleID(), 2);
    EXPECT_TRUE(level->CurIsUsePet);

    // The main hero doesn't exist yet, so this change has to make him. The next one brings back
    // the same partner as before.
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    frames(2);
    EXPECT_EQ(Player::Instance->GetRoleID(), 0);
    ASSERT_TRUE(scene->ChangePlayerOrPet());
    EXPECT_EQ(Player::Instance, partner);
}

TEST_F(LevelMangerTest, FallenHeroesComeBackAtTheNearestPoint) {
    auto rebirthAt = [&](std::vector<float> points) {
        scene->listReBirthPos.clear();
        for (float z : points) {
            scene->listReBirthPos.push_back(World::create("point"));
            scene->listReBirthPos.back()->setPosition({0, 0, z});
        }
        return scene->GetNearRebirthPos().z;
    };
    hero->object().setPosition({0, 0, 15});
    scene->playerBitthPoint = World::create("birth");
    // From z 15 the points 10 and 20 are both 5 away, so the one listed first wins: 10 here, 20 in
    // the next call. With no points at all the birth point at 0 is used.
    EXPECT_FLOAT_EQ(rebirthAt({0, 10, 20}), 10);
    EXPECT_FLOAT_EQ(rebirthAt({0, 20, 10}), 20);
    EXPECT_FLOAT_EQ(rebirthAt({}), 0);
}
