/*
 * Drives the levels' camera rig in simulated time and checks where it settles. The fixture places
 * two door markers, creates the rig from its template and lets it come to rest with the hero at z
 * 0. Each test then moves the hero or calls the rig, advances frames or seconds, and reads the
 * rig's z or the main camera's offset within the rig. The two are separate: following moves the
 * rig itself, while shakes and boss positions show up as a local offset of the camera.
 */
#include "level/camera/CameraManager.h"

#include "../combat/HeroFixture.h"
#include "engine/content/Operations.h"
#include "framework/TimeScale.h"

using testing::AllOf;
using testing::FloatNear;
using testing::Ge;
using testing::Le;

// The levels' own rig behind a hero whom the test moves.
class Rig : public HeroFixture {
protected:
    // The doors are in place before the rig is created, and the first walk gives it two seconds to
    // settle, so each test starts from rest at z 0.
    Rig() {
        level->doorTFs = {marker(-50), marker(50)};
        rig = Template("Level/CameraRig").create<CameraManager>();
        walkTo(0);
    }
    static Ref<Object> marker(float z) {
        Object& object = World::create("marker");
        object.setPosition({0, 0, z});
        return object;
    }
    // Sets the hero down at once instead of walking him, keeping his height; the two seconds are
    // for the rig to catch up.
    void walkTo(float z) {
        hero->object().setPosition({0, hero->object().position().y, z});
        seconds(2);
    }
    float z() const { return rig->object().position().z; }
    // Measured in the rig's own space, so following the hero doesn't count as a shake.
    vec3 shift() const { return rig->object().toLocal(rig->MainCamera->object().position()); }

    Ref<CameraManager> rig;
};

TEST_F(Rig, FollowsAHeroWhoLeavesTheMiddle) {
    // Nine tenths of sceenXoffset is still within the free zone around the middle, so the rig must
    // not stir. At 10 he is beyond it, and the rig stops sceenXoffset short of him.
    walkTo(rig->sceenXoffset * 0.9f);
    EXPECT_FLOAT_EQ(z(), 0);
    walkTo(10);
    EXPECT_THAT(z(), FloatNear(10 - rig->sceenXoffset, 0.05f));

    float before = z();
    // The hero is moved directly, so he changes place even while paused; the rig must not follow.
    TimeScale::SetPause(true);
    walkTo(0);
    EXPECT_FLOAT_EQ(z(), before);
    TimeScale::SetPause(false);
}

TEST_F(Rig, StaysBetweenTheDoorsOfALockedRoom) {
    rig->followType = CameraFollowType::LockScreen;
    rig->SetMoveLimit(marker(-15), marker(15));
    // The rig stands in the middle of its view, so it stops half a view before the door. With a
    // view 20 wide, that would be 15 - 10 = 5.
    float reach = 15 - rig->GetCameraView() / 2;
    walkTo(14);
    EXPECT_THAT(z(), FloatNear(reach, 0.01f));
    walkTo(-14);
    EXPECT_THAT(z(), FloatNear(-reach, 0.01f));

    // A jump leaves the floor in sight.
    float height = rig->object().position().y;
    hero->object().setPosition({0, 3, -14});
    frames(10);
    EXPECT_THAT(rig->object().position().y, FloatNear(height, 0.01f));

    // The room opens: the rig sets off softly, and doesn't whip.
    rig->SetMoveLimit(rig->OriDoorTFs[0], rig->OriDoorTFs[1]);
    // The hero still waits at -14, so the freed rig heads for smaller z and the difference is
    // positive. At least 0.01 shows that it has started, at most 0.2 that it didn't leap.
    frames(4);
    EXPECT_THAT(-reach - z(), AllOf(Ge(0.01f), Le(0.2f)));
    hero->object().setPosition({0, 0, 30});
    // The largest step of a single frame, which divided by the frame's length gives the top speed
    // in units per second.
    float fastest = 0;
    for (int i = 0; i < 120; ++i) {
        float before = z();
        frames(1);
        fastest = std::max(fastest, z() - before);
    }
    EXPECT_LE(fastest / Time::frameLength, 10.1f);
    walkTo(30);
    EXPECT_THAT(z(), FloatNear(30 - rig->sceenXoffset, 0.05f));
}

TEST_F(Rig, ShakesOnceAndComesToRest) {
    float highest = 0;
    rig->CameraShake(CameraShakeType::VerticalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    // Had this one run or waited its turn, z would have moved within the 60 frames.
    rig->CameraShake(CameraShakeType::HorizontalShark, 5, 0.5f, 0.1f, 0.05f);  // too late: one runs
    for (int i = 0; i < 60; ++i) {
        frames(1);
        highest = std::max(highest, std::abs(shift().y));
        EXPECT_FLOAT_EQ(shift().z, 0);
    }
    EXPECT_THAT(highest, FloatNear(0.4f, 0.02f));
    // Compared exactly: a remainder left by each shake would add up over a level.
    EXPECT_EQ(shift(), vec3(0));

    // One during which a boss comes, who holds the camera elsewhere.
    rig->CameraShake(CameraShakeType::VerticalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    // The shake is still running when the new place is set, so its end must not put the camera
    // back to where the shake began.
    frames(3);
    rig->ChangeCamePos(0, 0.3f, 0.2f);
    seconds(1);
    EXPECT_LT(glm::distance(shift(), {0, 0.3f, 0.2f}), 0.001f);
    // Back to zero, from which the checks below measure.
    rig->ChangeCamePos(0, 0, 0);

    // What strikes while a cutscene has a camera of its own doesn't keep later blows from shaking.
    rig->object().setActive(false);
    rig->CameraShake(CameraShakeType::VerticalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    rig->object().setActive(true);
    rig->CameraShake(CameraShakeType::VerticalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    frames(3);
    EXPECT_NE(shift().y, 0);
    // Lets this shake end, as another is refused while one runs.
    seconds(1);

    // A boss that leads the camera himself doesn't keep later ones from shaking.
    level->isSpecialBoss = true;
    rig->CameraShake(CameraShakeType::VerticalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    frames(3);
    // With the flag set, the vertical shake leaves the camera where it is. It must not count as
    // running either, or the horizontal one below would be refused.
    EXPECT_EQ(shift(), vec3(0));
    rig->CameraShake(CameraShakeType::HorizontalShark, 0.4f, 0.5f, 0.1f, 0.05f);
    frames(3);
    EXPECT_NE(shift().z, 0);
}

TEST_F(Rig, ShakesForEventsOfScenes) {
    struct Case {
        const char* call;
        int axis;  // along which it shakes
    };
    for (const Case& c : {Case{"CameraShake(DepthShark)", 0}, Case{"CameraShake(HorizontalShark)", 2},
                          Case{"HorizontalShark(0.3, 0.5)", 2}, Case{"VerticalShark(0.3, 0.5, 12)", 1}}) {
        OperationCall(c.call).run(rig->object());
        // After the loop, way holds the offset of the last frame, which must be back at rest, and
        // farthest the widest swing on each axis.
        vec3 way(0), farthest(0);
        for (int i = 0; i < 30; ++i) {
            frames(1);
            way = rig->object().toLocal(rig->MainCamera->object().position());
            farthest = glm::max(farthest, glm::abs(way));
        }
        EXPECT_GT(farthest[c.axis], 0.1f) << c.call;
        // The axis after the shaken one must stay still; for 2, the remainder leads round to 0.
        EXPECT_LT(farthest[(c.axis + 1) % 3], 0.001f) << c.call;
        EXPECT_LT(glm::length(way), 0.001f) << c.call;
    }
}

TEST_F(Rig, LooksElsewhereAndComesBack) {
    rig->MoveToTarget({9, 4, 40}, vec3(0), 1, 0.5f, 0.5f);
    seconds(1);
    // After one second the rig is at the target, and two seconds later back with the hero, who
    // never left z 0.
    EXPECT_FLOAT_EQ(z(), 40);
    seconds(2);
    EXPECT_THAT(z(), FloatNear(0, 0.1f));

    rig->SetCameraNear({.distance = 5, .height = 2, .speed = 2, .timeScale = 0.5f, .waitTm = 1}, marker(8));
    seconds(1.9f);
    EXPECT_FLOAT_EQ(Time::slowMotion(), 0.5f);
    EXPECT_THAT(rig->object().position().x, FloatNear(5, 0.2f));
    seconds(2);
    EXPECT_FLOAT_EQ(Time::slowMotion(), 1);
    EXPECT_THAT(z(), AllOf(Ge(-1), Le(1)));
}

// The speed of a charge, which ends while the camera rests elsewhere, isn't put back.
TEST_F(Rig, AnotherPlaceToRestLeavesItsSpeedAlone) {
    const float usual = rig->tempSpeed;
    Ref<Object> charge = Template::define("Charge", "<object><SetCameraOffset speed='9'/></object>").create();
    frames(2);
    EXPECT_FLOAT_EQ(rig->tempSpeed, 9);
    // The charge's object still exists here, yet this one's component brings the usual speed back.
    Ref<Object> ferry = Template::define("Ferry", "<object><CameraDepthSet/></object>").create();
    seconds(1.5f);
    EXPECT_FLOAT_EQ(rig->tempSpeed, usual);
    // Switching it off must not restore the 9 that it met on its arrival.
    ferry->setActive(false);
    EXPECT_FLOAT_EQ(rig->tempSpeed, usual);
}

TEST_F(Rig, BlackTimeBeginsAnewWithEachFinisher) {
    Ref<Object> black =
        Template::define("Black", "<object><CameraBlackSet ContinueTm='0.5'/></object>").create();
    seconds(0.3f);
    // Restarted after 0.3 of its 0.5 s. At 0.6 s in all, the first run would be over, but the new
    // one is only 0.3 s old; at 0.9 s, it has ended as well.
    black->setActive(false);
    black->setActive(true);
    seconds(0.3f);
    EXPECT_TRUE(rig->BlackCamera->object().active());
    seconds(0.3f);
    EXPECT_FALSE(rig->BlackCamera->object().active());
}

TEST_F(Rig, KnowsWhatIsInView) {
    rig->SetCameraDepth(0, 3, 10, 5, {0, -90, 0});
    // Without following, the rig keeps its z, from which the edges of the view are reckoned.
    rig->followType = CameraFollowType::None;
    frames(2);
    float half = 10 * std::atan(glm::radians(30.f)) * rig->MainCamera->aspect();
    EXPECT_THAT(rig->GetCameraView(), FloatNear(2 * half, 0.2f));
    // The call returns true for what is in view: 0.2 inside the edge gives true, 0.2 beyond it
    // false. The optional margin of 1 widens the view, so the same outer marker counts again.
    EXPECT_TRUE(rig->CheckIsOutOfCamera(*marker(z() + half - 0.2f)));
    EXPECT_FALSE(rig->CheckIsOutOfCamera(*marker(z() + half + 0.2f)));
    EXPECT_TRUE(rig->CheckIsOutOfCamera(*marker(z() + half + 0.2f), 1));
    EXPECT_THAT(rig->GetTargetPos(hero->object(), {0, 100, 1}).y, 10);
    // The -1 doesn't lead one unit away from the hero, but to the edge of the view on that side.
    EXPECT_THAT(rig->GetTargetPos(hero->object(), {0, 0, -1}).z, FloatNear(z() - half, 0.1f));
}
