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

TEST_F(EnemyLifeTest, WhoeverLeavesTheRoomIsGoneUnlessTheVictoryNeedsHim) {
    Object &left = World::create("left"), &right = World::create("right");
    left.setPosition({0, 0, -10});
    right.setPosition({0, 0, 10});
    level->doorTFs = {left, right};
    Ref<NormalEnemy> out = walkerAt(9.5f), fallen = walkerAt(0), stays = walkerAt(3);
    Ref<NormalEnemy> boss = walkerAt(-9);
    boss->roleBaseType = RoleBaseType::Boss;
    out->object().setPosition({0, 0, 10.1f});
    boss->object().setPosition({0, 0, -12});
    fallen->object().setPosition({0, -41, 0});
    frames(1);
    EXPECT_FALSE(out->object().active());
    EXPECT_FALSE(fallen->object().active());
    EXPECT_NEAR(boss->object().position().z, -8.9f, 0.2f) << "beside the door, which would hide his face";
    EXPECT_EQ(level->LevelEnemys.size(), 2u);
}

TEST_F(EnemyLifeTest, AVictoryEndsThemAll) {
    Ref<NormalEnemy> enemy = walkerAt(3);
    GameManager::gamestate = GameState::Win;
    frames(1);
    EXPECT_EQ(enemy->curStateType, StateType::Dead);
}

TEST_F(EnemyLifeTest, SpringsThrowThemToTheirTargetsPlatform) {
    for (float speed : {1.f, 0.f}) {
        Object& pad = World::createInactive("pad");
        pad.add<BoxCollider>().isTrigger = true;
        pad.setPosition({0, 0.5f, 5});
        auto& path = pad.add<EnemySpringPath>();
        path.speed = speed;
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
        EXPECT_TRUE(enemy->isGravity && enemy->moveControl->enabled());
        enemy->object().destroy();
        pad.destroy();
        frames(1);
    }
}

TEST_F(EnemyLifeTest, APooledOneComesBackAsNew) {
    Ref<Enemy> enemy = Template("Prefab/Enemies/EnemyMelee").createAt({0, 0, 3})->get<Enemy>();
    using Ending = std::function<void()>;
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
