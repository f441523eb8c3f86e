/*
 * These tests put the hero on the fixture's floor, set one or two of his fields by hand, run whole
 * frames and compare the outcome with simple mechanics. Running, jumping and the floor's edge are
 * left to the frames alone, while the push also needs a call of DoForceMove after each frame.
 */
#include "HeroFixture.h"

namespace {
using State = PlayerStateType;
class PlayerMovementTest : public HeroFixture {};
}  // namespace

TEST_F(PlayerMovementTest, RunsAndTurnsInRealTime) {
    hero->moveSpeed = 6;
    // At either scale one real second has to carry him 6 units, so slow motion must not slow him.
    for (float scale : {1.f, 0.5f}) {
        hero->object().setPosition(vec3(0));
        Time::setSlowMotion(scale);
        hero->SetMove(-1.f);
        seconds(1);
        EXPECT_NEAR(hero->object().position().z, -6, 0.01f);
        EXPECT_FALSE(hero->isLookRight);
        EXPECT_LT(hero->animator->object().localScale().x, 0);
    }
}

TEST_F(PlayerMovementTest, JumpLeavesTheGroundAndComesBack) {
    hero->isGround = false;
    hero->curSpeedY = 16;
    frames(1);
    EXPECT_FALSE(hero->isGround);
    float highest = 0;
    // Starts at 1 because the frame of the take-off has already run.
    int inAir = 1;
    for (; !hero->isGround && inAir < 200; ++inAir) {
        frames(1);
        highest = std::max(highest, height());
    }
    // Braked by 50, a start at 16 rises 256 / 100 = 2.56 and lands after 32 / 50 = 0.64 seconds.
    EXPECT_NEAR(highest, 16 * 16 / (2 * 50.f), 0.05f);
    EXPECT_NEAR(float(inAir) * Time::frameLength, 2 * 16 / 50.f, 0.04f);
    frames(1);
    EXPECT_NEAR(height(), 0, 0.01f);
}

TEST_F(PlayerMovementTest, StandsWhileAFootIsOnTheEdge) {
    constexpr float edge = 50;  // of the floor
    for (auto [beyond, stands] : {std::pair{0.4f, true}, {1.2f, false}}) {
        hero->object().setPosition({0, 0, edge + beyond});
        frames(2);
        EXPECT_EQ(hero->isGround, stands) << beyond;
    }
}

TEST_F(PlayerMovementTest, PushFadesAndStops) {
    hero->drag = hero->curDrag = 100;  // more in a frame than what is left at the end
    hero->AddForce({0, 0, 10});
    for (int i = 0; i < 10; ++i) {
        frames(1);
        hero->DoForceMove();
    }
    EXPECT_EQ(hero->curForceZ, 0);
    // A speed of 10 braked by 100 covers 10 * 10 / 200 = 0.5.
    EXPECT_NEAR(hero->object().position().z, 0.5f, 0.05f);
}

TEST_F(PlayerMovementTest, DoorsOfALockedRoomHoldHim) {
    for (float z : {-5.f, 5.f}) {
        level->doorTFs.push_back(World::create("door"));
        level->doorTFs.back()->setPosition({0, 0, z});
    }
    hero->object().setPosition({0, 0, 9});
    frames(1);
    // He is set back to one unit inside the door at 5; once that door is inactive, he may stay at
    // 9.
    EXPECT_EQ(hero->object().position().z, 4);
    level->doorTFs[1]->setActive(false);
    hero->object().setPosition({0, 0, 9});
    frames(1);
    EXPECT_EQ(hero->object().position().z, 9);
}
