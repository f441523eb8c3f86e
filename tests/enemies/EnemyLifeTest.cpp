/*
 * Follows enemies from their entry to their end: the level they get, how they are brought back
 * when lost, flights from springs, victory, reuse and the leaving of states. The tests set fields
 * of the level and the saved data directly, call SpawnInit where the entry matters, and then let
 * frames run. SpawnInit begins a life and switching the object off ends one, so whatever neither
 * of them clears would show in the next life.
 */
#include "../enemy_states/EnemyStateFixture.h"
#include "enemies/EnemySpring.h"

// How enemies come, move and go.
class EnemyLifeTest : public EnemyStateFixture {};

TEST_F(EnemyLifeTest, TheirLevelComesFromTheEntryOrFromTheLevelThatIsPlayed) {
    LevelInfor& played = level->levelInfors.emplace_back();
    played.enemyLevel = 3;
    played.enemyHardLevel = 20;
    level->levelGoldInfors.emplace_back().enemyHardLevel = 30;
    data->savePassChapterI = 7;
    struct Case {
        int mode, chapter;
        bool isUseLevel;
        int level;
    };
    // In modes 0 and 1 the entry's 40 or 50 replaces the level's 3 or 20. Mode 2 takes the 7 of
    // savePassChapterI either way, and mode 3 takes the gold level's 30 or the entry's 40. Chapter
    // -1 gives level 0, with which HP must still come out above zero.
    for (const Case& c : {Case{0, 0, false, 3}, Case{1, 0, false, 20}, Case{2, 0, false, 7},
                          Case{3, 0, false, 30}, Case{0, 0, true, 40}, Case{1, 0, true, 50},
                          Case{2, 0, true, 7}, Case{3, 0, true, 40}, Case{0, -1, false, 0}}) {
        data->selectChapterMode = c.mode;
        data->selectChapterI = c.chapter;
        Ref<NormalEnemy> enemy = enemyAt(3);
        EnemyClass entry;
        entry.isUseLevel = c.isUseLevel;
        entry.enemyLevel = 40;
        entry.enemyHardLevel = 50;
        enemy->SpawnInit(entry);
        EXPECT_EQ(enemy->level, c.level) << "mode " << c.mode << (c.isUseLevel ? ", from its entry" : "");
        EXPECT_GT(enemy->HP, 0) << "a level without a row takes the nearest";
        EXPECT_EQ(enemy->curHp, enemy->HP);
        enemy->object().destroy();
    }
}

TEST_F(EnemyLifeTest, NobodyGetsLost) {
    Object &left = World::create("left"), &right = World::create("right");
    left.setPosition({0, 0, -10});
    right.setPosition({0, 0, 10});
    level->doorTFs = {left, right};
    struct Case {
        const char* where;
        vec3 place;
        bool isBoss;
        float z;  // where it comes back
        int kills;
    };
    // The doors are at -10 and 10, and whoever is too near or behind one returns about 1.1 inside
    // it, even from -9.5, which is still between them. From 3 below the floor an enemy is only
    // lifted back. From 41 below, an ordinary one is counted as killed, while a boss goes on
    // living.
    for (const Case& c : {Case{"behind a door", {0, 0, 10.1f}, false, 8.9f, 0},
                          Case{"at a door that hides his face", {0, 0, -9.5f}, true, -8.9f, 0},
                          Case{"below the floor", {0, -3, 5}, false, 5, 0},
                          Case{"fallen off the road", {11, -41, 5}, false, 5, 1},
                          Case{"a boss, fallen off the road", {11, -41, 5}, true, 5, 0}}) {
        SCOPED_TRACE(c.where);
        Ref<NormalEnemy> enemy = walkerAt(5);
        // The role alone makes it a boss here; its class stays NormalEnemy.
        if (c.isBoss) enemy->roleBaseType = RoleBaseType::Boss;
        enemy->object().setPosition(c.place);
        level->curLevelEnemyKillCnt = 0;
        frames(2);
        EXPECT_EQ(level->curLevelEnemyKillCnt, c.kills);
        EXPECT_EQ(enemy->running(), c.kills == 0);
        const vec3 place = enemy->object().position();
        EXPECT_NEAR(place.x, 0, 0.01f);
        EXPECT_NEAR(place.y, 0, 0.1f);
        EXPECT_NEAR(place.z, c.z, 0.2f);
        enemy->object().destroy();
        frames(1);
    }
}

TEST_F(EnemyLifeTest, AVictoryEndsThemAll) {
    Ref<NormalEnemy> enemy = walkerAt(3);
    GameManager::gamestate = GameState::Win;
    frames(1);
    EXPECT_EQ(enemy->curStateType, StateType::Dead);
}

TEST_F(EnemyLifeTest, SpringsThrowThemToTheirTargetsPlatform) {
    for (float speed : {8.f, 0.f}) {
        Object& pad = World::createInactive("pad");
        pad.add<BoxCollider>().isTrigger = true;
        pad.setPosition({0, 0.5f, 5});
        auto& path = pad.add<EnemySpringPath>();
        path.speed = speed;
        // The points make an arc from z 5 over a peak 5 high at z 8 down to z 11, where the enemy
        // has to land. The pad is still switched off, so EnemySpring starts with a finished path.
        for (float z : {5.f, 8.f, 11.f})
            path.pathPointTFs.push_back(World::create("point", pad)),
                path.pathPointTFs.back()->setPosition({0, z == 8 ? 5.f : 0.f, z});
        pad.add<EnemySpring>();
        pad.setActive(true);

        Ref<NormalEnemy> enemy = walkerAt(3);
        enemy->targetPath = path;
        enemy->ChangeState(StateType::MoveToSpring);
        ASSERT_TRUE(reaches(*enemy, StateType::Guide));
        EXPECT_TRUE(reaches(*enemy, StateType::Move));
        EXPECT_NEAR(enemy->object().position().z, 11, 0.5f) << "speed " << speed;
        // Both must be on again after the flight, or it could neither fall nor walk.
        EXPECT_TRUE(enemy->isGravity && enemy->moveControl->enabled());
        enemy->object().destroy();
        pad.destroy();
        frames(1);
    }
}

TEST_F(EnemyLifeTest, APooledOneComesBackAsNew) {
    Ref<Enemy> enemy = Template("Prefab/Enemies/EnemyMelee").createAt({0, 0, 3})->get<Enemy>();
    using Ending = std::function<void()>;
    // Each ending leaves something behind: a death, a grip, an interrupt, a skill under way, a
    // retreat, or debuffs and a hidden body. Whether it is gone shows in the next round, which has
    // to reach Attack again. No round follows the last ending, so the two checks at the end of the
    // loop are what covers it.
    const Ending endings[] = {
        [&] {
            AttackParam deadly;
            deadly.damage = 100000;
            deadly.hurtType = HurtType::FlyHurt;
            enemy->ReceiveAttack(deadly);
        },
        [&] { enemy->SetTriggerAdsorption(true, vec3(0), true); },
        [&] { enemy->SetInterrupt(100, true); },
        [&] { enemy->ChangeState(StateType::Skill); },
        [&] { enemy->isRetreat = true; },
        [&] {
            for (AttackBuff kind :
                 {AttackBuff::AttackFire, AttackBuff::AttackSlowDown, AttackBuff::Dizziness}) {
                // A debuff of 100 seconds outlasts the 5 that follow, so it still runs when the
                // enemy is switched off. Replacing BuffEffects doesn't end those already begun,
                // hence the three below.
                enemy->BuffEffects = {
                    {.attackBuff = kind, .debuffTm = 100, .intervalTm = 1, .numBase = 0.1f}};
                AttackParam hit;
                hit.attackbuff = kind;
                enemy->ReceiveAttack(hit);
            }
            EXPECT_EQ(enemy->curEnemyDeBuff.size(), 3u);
            enemy->SetBody(false);
        },
    };
    for (const Ending& ending : endings) {
        enemy->SpawnInit({});
        EXPECT_TRUE(reaches(*enemy, StateType::Attack, 20));
        ending();
        seconds(5);
        enemy->object().setActive(false);
        EXPECT_TRUE(level->LevelEnemys.empty());
        enemy->object().setPosition({0, 0, 3});
        enemy->object().setActive(true);
        EXPECT_TRUE(enemy->curEnemyDeBuff.empty());
        EXPECT_TRUE(enemy->object().descendant("Body")->active());
    }
}

TEST_F(EnemyLifeTest, AKeyEnemyIsOneForALife) {
    Ref<Enemy> enemy = enemyAt(3);
    EnemyClass entry;
    entry.isKeyEnemy = true;
    enemy->SpawnInit(entry);
    EXPECT_EQ(level->keyEnemy, enemy);
    enemy->SpawnInit({});
    EXPECT_FALSE(level->keyEnemy);
}

// Squads and victims count on it.
TEST_F(EnemyLifeTest, EachStateIsLeftOnceAlsoByWhoVanishes) {
    struct Kind : NormalEnemy {
        std::vector<std::pair<StateType, StateType>> left;
        void leaveState(StateType next) override {
            // Noted before the base class runs, while curStateType is still the state being left.
            left.emplace_back(curStateType, next);
            NormalEnemy::leaveState(next);
        }
    };
    Ref<Kind> enemy = enemyAt<Kind>(3);
    enemy->ChangeState(StateType::Fear);
    enemy->ChangeState(StateType::Hurt);
    enemy->object().setActive(false);
    using enum EnemyStateType;
    EXPECT_THAT(enemy->left,
                testing::ElementsAre(std::pair(None, Fear), std::pair(Fear, Hurt), std::pair(Hurt, None)));
}
