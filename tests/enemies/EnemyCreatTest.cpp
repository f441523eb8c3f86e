/*
 * Plays rooms that shut the hero in, release waves of enemies and bosses, and open when these are
 * gone. A test describes the waves, build() hangs them on a room that is still switched off, and
 * enter() switches it on and puts the hero inside. From there the tests let game time pass, remove
 * enemies and read the result from the level's list and counters. These are shared, so a second
 * room in the same test needs them reset first.
 */
#include "../enemy_states/EnemyStateFixture.h"
#include "battle_ui/GamePanel.h"
#include "enemies/SceneEnemyCreat.h"
#include "level/camera/CameraManager.h"

// A room from z 10 to 40 with a hero who walks in.
class Room : public EnemyStateFixture {
protected:
    static constexpr float never = EnemyCreat::untilClear;

    Room() {
        Object& rig = World::createInactive("rig");
        World::create("Main Camera", rig).add<Camera>();
        rig.add<CameraManager>();
        rig.setPosition({10, 3, 0});
        rig.setActive(true);
        for (float z : {10.f, 40.f}) {
            // The doors start switched off, so that a test can see the room shut them.
            doors.push_back(World::createInactive("door"));
            doors.back()->setPosition({0, 0, z});
        }
        CameraManager::Instance->OriDoorTFs = {World::create("start"), World::create("end")};
        place.setPosition({0, 0, 25});
        hero->curHp = 100;
    }

    // Enemies of this room's entries carry this template.
    static EnemyClass entry(float nextTime = 0) {
        EnemyClass entry;
        entry.Obj = "Prefab/Enemies/EnemyMelee";
        entry.NextTime = nextTime;
        entry.enemyCome = EnemyComeAnimation::Attack;
        return entry;
    }
    EnemyCreat& build(std::vector<EnemyCreat::Wave> waves) {
        // Only ordinary enemies get their place here; a boss has to bring its own CreatPos.
        for (auto& wave : waves)
            for (EnemyClass& enemy : wave.Enemys)
                enemy.CreatPos = place;
        Object& object = World::createInactive("room");
        object.setPosition({0, 0, 15});
        auto& room = object.add<EnemyCreat>();
        room.DoorTFs = doors;
        room.EnemyWaves = std::move(waves);
        return room;
    }
    void enter(EnemyCreat& room) {
        room.object().setActive(true);
        static_cast<Object&>(hero->object()).setPosition({0, 0, 20});
        frames(2);
    }
    size_t living() const { return level->LevelEnemys.size(); }
    void killOne() { level->LevelEnemys[0]->object().setActive(false); }

    std::vector<Ref<Object>> doors;
    Object& place = World::create("place");
};

TEST_F(Room, LocksReleasesItsWavesAndOpens) {
    level->maxEnemyCount = 2;
    // With a limit of two, the third entry has to wait for the first death. The second wave,
    // marked untilClear, comes only when the third death has emptied the room. So the living go 2,
    // 2, 1, 1 and at last 0.
    EnemyCreat& room = build({{0.5f, {entry(), entry(), entry()}, {}}, {never, {entry()}, {}}});
    enter(room);
    EXPECT_TRUE(doors[0]->active() && doors[1]->active());
    EXPECT_EQ(CameraManager::Instance->followType, CameraFollowType::LockScreen);
    EXPECT_EQ(living(), 0u);
    seconds(1);
    EXPECT_EQ(living(), 2u) << "no more than the level's most";
    killOne();
    seconds(0.5f);
    EXPECT_EQ(living(), 2u);
    killOne();
    seconds(0.5f);
    EXPECT_EQ(living(), 1u) << "the second wave waits for the last of the first";
    EXPECT_EQ(level->curKillEnemyWaveNum, 1);
    killOne();
    seconds(0.5f);
    EXPECT_EQ(living(), 1u);
    EXPECT_FALSE(room.isModeOver);
    killOne();
    seconds(0.5f);
    EXPECT_TRUE(room.isModeOver);
    EXPECT_EQ(level->curKillEnemyWaveNum, 2);
    EXPECT_FALSE(doors[0]->active() || doors[1]->active() || level->isInAttackRoom);
    EXPECT_EQ(level->doorTFs, CameraManager::Instance->OriDoorTFs);
}

TEST_F(Room, DelaysHoldAndAKeyEnemyEndsThem) {
    EnemyClass key = entry(1000);
    key.isKeyEnemy = true;
    // NextTime is the pause after an entry, not before it. The first comes at once and the key
    // enemy after 0.5 seconds, thus between the looks at 0.3 and 0.8. The third would wait 1000
    // seconds if the key enemy's death didn't cut that short.
    EnemyCreat& room = build({{0, {entry(0.5f), key, entry()}, {}}});
    enter(room);
    seconds(0.3f);
    EXPECT_EQ(living(), 1u);
    seconds(0.5f);
    EXPECT_EQ(living(), 2u);
    seconds(5);
    EXPECT_EQ(living(), 2u);
    level->keyEnemy->object().setActive(false);
    seconds(0.2f);
    EXPECT_EQ(living(), 2u) << "the third came for the key enemy";
}

TEST_F(Room, EnemiesOfTheSceneAreItsFirstWave) {
    for (bool hasWave : {true, false}) {
        level->InitData();
        EnemyCreat& room = build(hasWave ? std::vector<EnemyCreat::Wave>{{never, {entry()}, {}}}
                                         : std::vector<EnemyCreat::Wave>());
        room.setEnabled(false);
        auto& volume = room.object().add<BoxCollider>();
        volume.isTrigger = true;
        volume.size = {5, 5, 10};
        Ref<Object> waiting = Template("Prefab/Enemies/EnemyMelee").build();
        waiting->setPosition({0, 0, 30});
        room.object().add<SceneEnemyCreat>().SceneEnemys = {{waiting->get<Enemy>()}};
        enter(room);
        seconds(0.5f);
        EXPECT_EQ(living(), 1u);
        EXPECT_EQ(waiting->get<Enemy>()->curStateType, StateType::ComeIdle);
        waiting->setActive(false);
        seconds(0.5f);
        EXPECT_EQ(living(), hasWave ? 1u : 0u);
        if (hasWave) killOne();
        seconds(0.5f);
        EXPECT_TRUE(room.isModeOver);
        // The enemy that already stood in the scene counts as a wave of its own, so one listed
        // wave makes two.
        EXPECT_EQ(level->curKillEnemyWaveNum, hasWave ? 2 : 1);
        room.object().destroy();
        // Back outside, so that the next round's enter() brings him in anew.
        static_cast<Object&>(hero->object()).setPosition(vec3(0));
        frames(2);
    }
}

TEST_F(Room, ABossBringsItsWaveAgainAndAgain) {
    UIManager::panelGame = Template("UI/GamePanel").build()->get<GamePanel>();
    EnemyCreat::BossClass boss;
    boss.Obj = Template::define(
        "TestBoss",
        R"(<object base="Prefab/Enemies/EnemyMelee"><NormalEnemy roleBaseType="Boss"/></object>)");
    boss.CreatPos = place;
    boss.firstWaveDelay = 3;
    boss.waveDelay = 4;
    EnemyCreat& room = build({{0, {entry()}, {boss}}});
    enter(room);
    seconds(1.8f);
    EXPECT_EQ(living(), 0u) << "the alarm comes first";
    seconds(0.5f);
    EXPECT_EQ(level->curAttackBossEnemyNum, 1);
    seconds(1);
    // Now 1.8 + 0.5 + 1 = 3.3 seconds have passed. The boss wasn't there at 1.8, so the 3 seconds
    // of firstWaveDelay can't run from its arrival: that would give 4.8 or more.
    EXPECT_EQ(level->curAttackNormalEnemyNum, 1);
    auto killOrdinary = [&] {
        // A copy, since switching an enemy off takes it out of the level's list during the loop.
        auto enemies = level->LevelEnemys;
        for (auto& enemy : enemies)
            if (enemy->roleBaseType != RoleBaseType::Boss) enemy->object().setActive(false);
    };
    killOrdinary();
    seconds(3.8f);
    EXPECT_EQ(level->curAttackNormalEnemyNum, 0);
    seconds(0.5f);
    EXPECT_EQ(level->curAttackNormalEnemyNum, 1);
    killOrdinary();
    // Only the boss is left, so it is the one at index 0. Its death ends the repeats and with them
    // the room.
    killOne();
    seconds(0.2f);
    EXPECT_TRUE(room.isModeOver);
}

TEST_F(Room, ABossWaitsForAHeroWhoMayGetUpAgain) {
    EnemyCreat::BossClass boss;
    boss.Obj = Template::define(
        "LateBoss",
        R"(<object base="Prefab/Enemies/EnemyMelee"><NormalEnemy roleBaseType="Boss"/></object>)");
    boss.CreatPos = place;
    EnemyCreat& room = build({{0, {}, {boss}}});
    enter(room);
    // One second is still within the alarm that precedes a boss, so the hero falls before it has
    // come.
    seconds(1);
    const float life = std::exchange(hero->curHp, 0.f);
    GameManager::gamestate = GameState::Failed;  // he lies there, and is offered his return
    seconds(5);
    EXPECT_EQ(living(), 0u);
    EXPECT_FALSE(room.isModeOver);
    hero->curHp = life;
    GameManager::gamestate = GameState::GameRun;
    seconds(0.5f);
    EXPECT_EQ(living(), 1u);
    EXPECT_FALSE(room.isModeOver);
}
