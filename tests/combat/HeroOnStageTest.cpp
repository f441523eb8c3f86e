/*
 * Puts a hero through boxes, story moves, a ride and a boss's end in the sky, and checks his
 * state, position and flags after each stretch of frames. The fixture supplies hero and level, and
 * the tests drive him by direct calls instead of keys. Boxes, cart and boss are built inactive and
 * get layer, position and component values before they are activated. Where the order of states
 * matters, the list from statesUntil is compared, and it begins with the state he is in at the
 * call.
 */
#include "CombatFixture.h"
#include "enemies/Boss.h"
#include "engine/content/Operations.h"
#include "HeroStage.h"
#include "level/camera/CameraManager.h"
#include "level/road/Organ.h"
#include "level/road/SokobanBox.h"
#include "level/road/Vehicle.h"

namespace {

using State = PlayerStateType;

class HeroOnStageTest : public HeroStage {
protected:
    // The collider is as high as top and the object sits at half of that, so the box stands on y =
    // 0: with 1.6 its middle is at 0.8. TheHighPointPos has to name the same upper face.
    static Ref<::SokobanBox> boxAt(float z, float top) {
        Object& object = World::createInactive("box");
        object.setLayer(ConstData::GroundLayer);
        object.setTag("Box");
        object.setPosition({0, top / 2, z});
        object.add<BoxCollider>().size = {2, top, 1};
        auto& box = object.add<::SokobanBox>();
        box.TheHighPointPos = top;
        object.setActive(true);
        return box;
    }
    // Holds a direction, as a pad does.
    void walk(float way, int count) {
        for (int i = 0; i < count; ++i) {
            hero->SetMove(way);
            frames(1);
        }
    }
};

// Counts the calls instead of opening anything, which tells one opening from two.
class Switch : public Organ {
public:
    int worked = 0;
    void SetOrganActive() override { ++worked; }
};

class Cart : public ::Vehicle {
public:
    int starts = 0;
    void wake() override { Instance = this; }
    void SetCanMove() override { ++starts; }
    // The three speeds differ, so flyShootSpeed shows which of these setters ran last.
    void SetNormalSpeed() override { speed = 6; }
    void SetAddSpeed() override { speed = 9; }
    void SetReduceSpeed() override { speed = 3; }
};

}  // namespace

TEST_F(HeroOnStageTest, PushesABoxAndLetsItGo) {
    Ref<::SokobanBox> box = boxAt(3, 1.6f);
    walk(1, 60);
    EXPECT_EQ(hero->stateType, State::Sokoban);
    EXPECT_FALSE(hero->isSwordShow);
    float before = box->object().position().z;
    walk(1, 60);
    // The 60 frames count as one second, so the way the box went can be compared with walkSpeed
    // directly.
    EXPECT_NEAR(box->object().position().z - before, hero->walkSpeed, 0.1f);
    walk(-1, 3);
    EXPECT_EQ(hero->stateType, State::Move);
    EXPECT_FALSE(hero->SokobanBox);
    EXPECT_TRUE(hero->isSwordShow);
}

TEST_F(HeroOnStageTest, ClimbsABoxThatIsStuck) {
    Ref<::SokobanBox> box = boxAt(3, 1);
    // Set by hand, so that nothing has to block the box.
    box->isNeedClimb = true;
    // Stops at the first frame of the climb. The bound of 300 turns a climb that does not come
    // into a failed check instead of an endless loop.
    for (int i = 0; i < 300 && hero->stateType != State::ClimbWall; ++i)
        walk(1, 1);
    EXPECT_TRUE(hero->SokobanBox);
    hero->startRoll();
    EXPECT_FALSE(hero->SokobanBox);  // the next one may be another
    statesUntil("Move");
    for (int i = 0; i < 300 && hero->object().position().y < 0.9f; ++i)
        walk(1, 1);
    statesUntil("Move");
    frames(20);
    EXPECT_NEAR(hero->object().position().y, 1, 0.1f);
    // The box is 1 deep around z = 3, so its near edge lies at 2.5: beyond that he stands on it,
    // not before it.
    EXPECT_GT(hero->object().position().z, 2.5f);
    EXPECT_FALSE(hero->SokobanBox);
}

TEST_F(HeroOnStageTest, GoesWhereTheStoryWantsAndKeepsHisLane) {
    // The target is half a unit beside his lane. He has to reach z = 4 and still end at x = 0.
    hero->SetPlayerPlotMove(PlotMoveType::PlotRun, {0.5f, 0, 4});
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"PlotRun", "Move"}));
    EXPECT_NEAR(glm::distance(hero->object().position(), vec3(0, 0, 4)), 0, 0.05f);

    hero->SetPlayerPlotMove(PlotMoveType::PlotClimbH, {0, 2, 5});
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"PlotClimbH", "Move"}));
    EXPECT_NEAR(glm::distance(hero->object().position(), vec3(0, 2, 5)), 0, 0.05f);
    frames(60);

    auto& organ = World::create("switch").add<Switch>();
    hero->organTf = organ;
    hero->SetOpenDoor(0, true);
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"Open0_Open", "Move"}));
    EXPECT_EQ(organ.worked, 1);
}

TEST_F(HeroOnStageTest, RidesAndIsPutBackOnce) {
    Object& object = World::createInactive("cart");
    object.setLayer(Layers::number("Vehicle"));
    object.setPosition({0, 2, 0});
    object.add<BoxCollider>().size = {3, 0.2f, 3};
    auto& cart = object.add<Cart>();
    object.setActive(true);
    CameraManager::Instance = World::create("rig").add<CameraManager>();
    level->curGameMode = GameMode::FlyShoot;
    // The cart's upper face is at 2 + 0.1 = 2.1, so he drops onto it from just above. Boarding
    // also has to bring his z from 0.5 to the cart's 0.
    hero->object().setPosition({0, 2.2f, 0.5f});
    frames(5);
    EXPECT_EQ(cart.starts, 1);
    EXPECT_TRUE(hero->isOnVehicle);
    EXPECT_EQ(hero->object().position().z, 0);
    hero->SetRaceModeDir(false, false, true);
    frames(2);
    EXPECT_EQ(hero->flyShootSpeed, 9);
    // With this side blocked, the call that gave 9 before has to end at the normal 6.
    cart.isColliderRight = true;
    hero->SetRaceModeDir(true, false, false);
    frames(2);
    hero->SetRaceModeDir(false, false, true);
    frames(2);
    EXPECT_EQ(hero->flyShootSpeed, 6);

    hero->AddForce({0, 5, 0});  // as slowly as a jump begins in slow motion
    frames(2);
    EXPECT_FALSE(hero->isOnVehicle);
    seconds(1);
    EXPECT_TRUE(hero->isOnVehicle);

    // Not 0, so that the reset at the end can be seen.
    hero->jumpCount = 1;
    hero->SetDeliver();
    seconds(0.5f);
    // Comes half way through the first delivery and must not begin it anew. After 0.98 s he is
    // nearly at the goal and after 1.08 s he is free; a restart would be only 0.58 s old by then.
    hero->SetDeliver();
    EXPECT_TRUE(hero->bodyObjs[0]->active());
    EXPECT_FALSE(hero->isCanFlyMove);
    seconds(0.48f);
    EXPECT_LT(glm::distance(hero->object().position(), vec3(0, 5, 6)), 0.3f);
    seconds(0.1f);
    EXPECT_TRUE(hero->isCanFlyMove);
    EXPECT_EQ(hero->jumpCount, 0);
}

// A stand-in with 3500 hit points.
TEST_F(HeroOnStageTest, EndsABossInTheSkyAndComesBack) {
    Object& object = World::createInactive("boss");
    object.setPosition({0, 0, 3});
    auto& boss = object.add<Dummy<Boss>>();
    boss.HP = boss.curHp = 3500;
    object.setActive(true);
    // Turned left beforehand, so that the last checks can tell whether this direction outlives the
    // fight in the sky.
    hero->ChangeRotation(false);
    vec3 before = hero->object().position();
    OperationCall("SetQTEBoss(boss)").run(object);  // as content does
    hero->SetQTEStart(false);                       // none runs
    EXPECT_EQ(hero->stateType, State::Move);
    hero->SetQTEStart(true);
    EXPECT_EQ(statesUntil("QTERun0"), (std::vector<std::string>{"QTEStart", "QTERun0"}));
    EXPECT_GT(hero->object().position().y, 1000);
    hero->SetAttackQTEBoss();
    ASSERT_EQ(boss.hits.size(), 1u);
    EXPECT_GT(boss.hits[0].damage, 0);
    hero->SetQTEAniSpeed(3, false);
    EXPECT_EQ(hero->specialAnimatorSpeed, 3);
    // With true, the -5 is not taken over: the speed is back at 1.
    hero->SetQTEAniSpeed(-5, true);
    EXPECT_EQ(hero->specialAnimatorSpeed, 1);
    EXPECT_EQ(statesUntil("QTERun2"), (std::vector<std::string>{"QTERun0", "QTERun1", "QTERun2"}));
    EXPECT_EQ(statesUntil("QTERun0"), (std::vector<std::string>{"QTERun2", "QTERun0"}));
    // He is above 1000 now. If this call stored his place again, he would be brought back there
    // and not near the stage.
    hero->SetQTEStart(true);  // once more: the way back stays the same
    frames(5);
    hero->SetQTEStart(false);
    // Ends at the first frame of Move, while he is still 5 above his old place, so the height is
    // read before he can fall far.
    for (int i = 0; i < 600 && hero->stateType != State::Move; ++i)
        frames(1);
    EXPECT_NEAR(hero->object().position().y, before.y + 5, 0.1f);
    EXPECT_NEAR(hero->object().position().z, before.z, 0.1f);
    EXPECT_FALSE(hero->isLookRight);
    EXPECT_EQ(hero->CurQTEState, QTEStateType::NONE);
}
