/*
 * Takes the hero and the camera along a straight road at a fixed pace and lets riding enemies
 * come, strike and fall behind. ride() moves both by hand before each frame and stops when a
 * condition is met, while release() takes an enemy from the pool and places it by the camera's
 * view. The way covered and the heights of hero and camera are fields; a test may change the
 * heights even during a ride, and they take effect with the next step.
 */
#include "../enemy_states/EnemyStateFixture.h"
#include "../Pictures.h"
#include "enemies/EnemyCreat.h"
#include "enemies/ride/FlyShootEnemy.h"
#include "engine/physics/Physics.h"
#include "framework/ResourcePool.h"
#include "level/camera/CameraManager.h"

// A road on which the camera drives on, with a hero who stands on something 0.45 high.
class RideEnemies : public EnemyStateFixture {
protected:
    RideEnemies() {
        // The top lies at 0 and reaches from z -50 to 2950, which at 10 units a second is enough
        // for 295 seconds of riding.
        floor({20, 1, 3000}, {0, -0.5f, 1450});
        Template("Managers/SoundManager").create();
        ResourcePool::Instance().init();
        level->curGameMode = GameMode::FlyShoot;
        GameManager::gamestate = GameState::GameRun;
        Ref<Object> rig = Template("Level/CameraRig").create();
        camera = rig->get<CameraManager>();
        camera->SetStopCamera(true);
        camera->flyShootSpeed = speed;
        // Zero seconds run no frame and only put hero and camera in place, so camera has to be set
        // before this.
        ride(0);
    }

    // Until that is so, or the time is over.
    template <class Test>
    bool ride(float seconds, Test isSo) {
        // The condition is asked before each frame and once more for the result, so one that
        // changes something must bear an extra call.
        for (int left = int(seconds / Time::frameLength); left > 0 && !isSo(); --left) {
            z += speed * Time::frameLength;
            place();
            Frame::step();
        }
        return isSo();
    }
    void ride(float seconds) {
        place();
        ride(seconds, [] { return false; });
    }

    Ref<Enemy> release(const std::string& name, const vec3& from, const vec3& to) {
        EnemyClass entry;
        entry.targetPoint = to;
        vec3 point = camera->GetTargetPos(hero->object(), from);
        // A height of 100 or more is a mark and not a height: the enemy then starts on the road
        // instead of where the view would put it.
        if (from.y >= onRoad) point.y = 0;
        Ref<Object> placed = ResourcePool::Instance().Spawn(Template("Prefab/Enemies/Ride/" + name), point);
        placed->get<Enemy>()->SpawnInit(entry);
        return placed->get<Enemy>();
    }

    // Whether a shot straight ahead would hit it, in units above the road.
    bool isHitFrom(const Enemy& enemy, float height) const {
        // The mask lets the ray meet only the enemy layer, so road and bridge can't stop it. It
        // reaches 14 units ahead of the hero, and hitting another enemy counts as a miss.
        RayHit hit = Physics::ray({0, height, z}, {0, 0, 1}, 14, 1u << ConstData::EnemyLayer);
        return hit && &hit.object() == &enemy.object();
    }

    static constexpr float speed = 10, onRoad = 100, deck = 0.45f;
    float z = 0, heroY = deck, cameraY = 3;
    Ref<CameraManager> camera;

private:
    void place() {
        static_cast<Object&>(hero->object()).setPosition({0, heroY, z});
        camera->object().setPosition({9.4f, cameraY, z + 3.2f});
    }
};

TEST_F(RideEnemies, ComeAttackAndAreLeftBehindInEachLife) {
    struct Case {
        const char* name;
        vec3 from, to;
        float shotHeight;   // at which a shot finds it
        float crown, feet;  // of a hero who escapes it, above the road
    };
    constexpr float standing = 1.5f, jumping = 3.8f, head = 2.35f;
    // A crown of 0 means that there is no escape to try. Otherwise the hero's body fills the space
    // from feet to crown: under AfterShootEnemy he ducks to 1.3 - 0.45 = 0.85 high, over PaoTai he
    // jumps with his feet at 1.2.
    for (const Case& c : {Case{"FlyShootEnemy", {0, 1.3f, 0.6f}, {0, 0, 0.6f}, standing, 0, 0},
                          Case{"EyeEnemy", {0, 0.15f, 1.1f}, {}, jumping, 0, 0},
                          Case{"TuJiEnemy", {0, onRoad, -1.2f}, {0, 0, 0.85f}, standing, head + 1, 1.3f},
                          Case{"AfterShootEnemy", {0, onRoad, -1.2f}, {0, 0, 0.8f}, standing, 1.3f, deck},
                          Case{"PaoTai", {0, onRoad, 1.2f}, {}, standing, head + 1, 1.2f}}) {
        SCOPED_TRACE(c.name);
        // Whoever stands is struck, whoever gets out of the way isn't; and the pool's second life is as the
        // first.
        Ref<Enemy> first;
        // In lives 0 and 1 the hero stands, in life 2 he escapes. The pool has to hand out the
        // same object each time, or leftovers of an earlier life couldn't show.
        for (int life = 0; life < 3; ++life) {
            const bool isEscaping = life == 2;
            if (isEscaping && c.crown == 0) continue;
            hero->hits.clear();
            heroY = isEscaping ? c.feet : deck;
            hero->moveControl->radius = 0.35f;
            hero->moveControl->height = isEscaping ? c.crown - c.feet : head - deck;
            // Half the height, so that the body's lower end stays at heroY when the height
            // changes.
            hero->moveControl->center.y = hero->moveControl->height / 2;

            Ref<Enemy> enemy = release(c.name, c.from, c.to);
            if (!first) first = enemy;
            EXPECT_EQ(enemy, first);
            bool canBeShot = false;
            const bool isGone = ride(40, [&] {
                canBeShot |= isHitFrom(*enemy, c.shotHeight);
                return !enemy->object().active();
            });
            EXPECT_TRUE(isGone) << "in " << enumName(enemy->curStateType) << ", "
                                << enemy->object().position().z - z << " before him";
            EXPECT_TRUE(canBeShot);
            if (isEscaping)
                EXPECT_THAT(hero->hits, testing::IsEmpty());
            else
                EXPECT_THAT(hero->hits, testing::Not(testing::IsEmpty()));
            // Three more seconds let shots that are still flying come to their end before the next
            // life and the count below.
            ride(3);
        }
        EXPECT_THAT(World::all<RoleSpawn>(), testing::IsEmpty()) << "shots fly on for ever";
    }
}

// Whether a bridge has stopped its dips, or the view climbs a hill.
TEST_F(RideEnemies, AFlyerClimbsBackToItsHeightInTheView) {
    // This slab lies between 1.85 and 1.95 high, below the camera's 3, and so stands in the way of
    // a dip.
    floor({4, 0.1f, 3000}, {0, 1.9f, 1450});
    Ref<Enemy> flyer = release("FlyShootEnemy", {0, 0, 0.6f}, {0, 0, 0.6f});
    flyer->object().get<FlyShootEnemy>()->curLife = 1000;
    auto climbs = [&] {
        // ride(3.2f) returns nothing, so the comma supplies the true. These seconds are the
        // flyer's time to get back up after its attack.
        return ride(10, [&] { return flyer->curStateType == StateType::Attack; }) &&
               ride(10, [&] { return flyer->curStateType == StateType::Fly; }) && (ride(3.2f), true);
    };
    ASSERT_TRUE(climbs());
    EXPECT_NEAR(flyer->object().position().y, cameraY, 0.2f);
    // The condition serves as a step here: it lifts the camera by 1 unit a second, from 3 to about
    // 5, and never ends the ride early.
    ride(2, [&] {
        cameraY += Time::frameLength;
        return false;
    });
    ASSERT_TRUE(climbs());
    EXPECT_NEAR(flyer->object().position().y, cameraY, 0.2f);
}

TEST_F(RideEnemies, AFortStandsUntilItFalls) {
    Ref<Enemy> fort = release("Fort", {0, onRoad, 0.9f}, {});
    ride(6);
    EXPECT_TRUE(fort->object().active());
    fort->ReceiveAttack({});
    AttackParam deadly;
    deadly.damage = 1e6f;
    // No frame runs between this hit and the checks, so the fort has to vanish and be counted
    // within the call.
    fort->ReceiveAttack(deadly);
    EXPECT_FALSE(fort->object().active());
    EXPECT_EQ(level->curLevelEnemyKillCnt, 1);
}

TEST_F(RideEnemies, ASquadDipsTogetherAndTheRoomEndsWithTheRide) {
    EnemyClass member;
    member.Obj = "Prefab/Enemies/Ride/FlyShootEnemy";
    member.spawnPointType = SpawnPointType::FlyShoot;
    member.isTeam = true;
    std::vector<EnemyClass> wave;
    for (float place : {0.2f, 0.5f, 0.8f}) {
        member.spawnPoint = {0, 1.2f, place};
        member.targetPoint = {0, 0, place};
        // Spaced like this, the three come at about 0, 1.5 and 3 seconds, which leaves time for
        // the first to fall while it is alone.
        member.NextTime = 1.5f;
        wave.push_back(member);
    }
    Object& object = World::createInactive("room");
    auto& room = object.add<EnemyCreat>();
    room.isFlyShoot = true;
    room.EnemyWaves = {{0, wave, {}}};
    object.setActive(true);

    // The first one falls before the others come: they don't wait for it.
    ASSERT_TRUE(ride(2, [&] { return level->LevelEnemys.size() == 1; }));
    level->LevelEnemys[0]->object().setActive(false);
    auto flyer = [&](size_t i) -> FlyShootEnemy& {
        return *level->LevelEnemys[i]->object().get<FlyShootEnemy>();
    };
    ASSERT_TRUE(ride(5, [&] { return level->LevelEnemys.size() == 2; }));
    // The second flyer is looked at in the very frame in which the first one changes, so they may
    // not be even a frame apart.
    for (auto next : {StateType::Attack, StateType::Fly, StateType::Attack}) {
        ASSERT_TRUE(ride(15, [&] { return flyer(0).curStateType == next; }));
        EXPECT_EQ(enumName(flyer(1).curStateType), enumName(next));
        EXPECT_NEAR(flyer(0).object().position().y, flyer(1).object().position().y, 0.1f);
    }

    EXPECT_FALSE(room.isModeOver);
    // Leaving the riding mode has to end the room although two of its flyers are still alive.
    level->curGameMode = GameMode::Attack;
    ride(2);
    EXPECT_TRUE(room.isModeOver);
    EXPECT_FALSE(level->isInAttackRoom);
    EXPECT_THAT(level->LevelEnemys, testing::IsEmpty()) << "they would fly on ahead";
}

TEST_F(RideEnemies, InPictures) {
    if (!Pictures::wanted()) GTEST_SKIP() << "only for pictures";
    Template("Level/Places/Meadow").create();
    Template::define("RideRoad", R"(<object base="Level/Ground" box="4 6 600" middle="0 -3 250"/>)").create();
    Object& model = *Template("Figures/Keldran").create(hero->object());
    model.setLocalPosition(vec3(0));
    release("TuJiEnemy", {0, onRoad, -0.1f}, {0, 0, 0.75f});
    // The pictures are a quarter of a second apart, which is 2.5 units of road. An enemy released
    // at shot 6 comes at 1.5 seconds and is first seen in the picture at 1.75.
    for (int shot = 0; shot < 16; ++shot) {
        if (shot == 6) release("FlyShootEnemy", {0, 0, 0.1f}, {0, 0, 0.1f});
        if (shot == 7) release("EyeEnemy", {0, 0.15f, 0.5f}, {});
        if (shot == 8) release("AfterShootEnemy", {0, onRoad, 0.7f}, {0, 0, 0.75f});
        if (shot == 9) release("PaoTai", {0, onRoad, 1.2f}, {});
        if (shot == 13) release("Fort", {0, onRoad, 1.2f}, {});
        ride(0.25f);
        picture(fmt::format("ride{:02}", shot));
    }
}
