/*
 * Checks how enemies approach, keep their distance, back off and avoid walls. Tests place an enemy
 * at a chosen z, set the rates that steer its choices, and step frames until the expected state or
 * movement shows. Some move the enemy or the hero by hand in between, to cross a distance limit
 * without waiting for the walk.
 */
#include "EnemyStateFixture.h"

using enum EnemyStateType;

class WalkTest : public EnemyStateFixture {};

TEST_F(WalkTest, OneThatComesRightBesideItsTargetLooksAlongTheLevel) {
    Ref<NormalEnemy> enemy = walkerAt(0);
    // Turned a quarter it looks across the level, with forward z near 0. Standing at its target it
    // gets no direction from the distance, and must still end up facing along z.
    enemy->object().setAngles({0, 90, 0});
    enemy->LookTarget();
    EXPECT_NEAR(std::abs(enemy->object().forward().z), 1, 0.001f);
}

// From far off it runs close, and only then strolls; too close, it may back off.
TEST_F(WalkTest, ComesNearAndKeepsItsDistance) {
    auto enemy = walkerAt(12);
    seconds(1);
    EXPECT_TRUE(enemy->isSearforPlayer);
    // The way covered in one second must match runSpeed, so it has to run from the start.
    EXPECT_NEAR(12 - enemy->object().position().z, enemy->runSpeed, 0.3f);

    enemy->object().setPosition({0, 0, 3.9f});
    frames(2);
    EXPECT_FALSE(enemy->isSearforPlayer);

    enemy->object().setPosition({0, 0, 0.9f});
    enemy->backRate = 1;
    EXPECT_TRUE(reaches(*enemy, Back, 0.1f));
    frames(2);
    float before = enemy->object().position().z;
    seconds(0.5f);
    EXPECT_GT(enemy->object().position().z, before);
    EXPECT_LT(enemy->object().forward().z, 0) << "with its eyes on the hero";
    EXPECT_TRUE(reaches(*enemy, Idle));
    EXPECT_TRUE(reaches(*enemy, Move, 0.5f));
}

// The hero falls, and gets up again.
TEST_F(WalkTest, GoesOnAfterAStepBackThatWasBrokenOff) {
    auto enemy = walkerAt(0.9f);
    enemy->backRate = 1;
    ASSERT_TRUE(reaches(*enemy, Back, 0.1f));
    enemy->isPlayerDead = true;
    // This ends Back before its time is up; whatever the broken step left behind must not keep the
    // enemy from walking later.
    enemy->ChangeState(Move);
    seconds(1);
    enemy->isPlayerDead = false;
    enemy->object().setPosition({0, 0, 3});
    const float before = enemy->object().position().z;
    seconds(6);
    // Either direction will do, as it only matters that it moves at all.
    EXPECT_GT(std::abs(enemy->object().position().z - before), 0.1f);
}

TEST_F(WalkTest, DecidesNothingInAPause) {
    auto enemy = walkerAt(0.8f);
    // With an even chance, deciding in each paused frame would almost surely have led out of Move
    // within the second.
    enemy->backRate = 0.5f;
    Time::setPaused(true);
    seconds(1);
    Time::setPaused(false);
    EXPECT_EQ(enemy->curStateType, Move);
}

TEST_F(WalkTest, StopsBackingOffWhenTheHeroHasPassedIt) {
    auto enemy = walkerAt(3);
    // The step back can't run out by itself, so only the hero's passing can end it.
    enemy->backTime = never;
    enemy->ChangeState(Back);
    frames(5);
    hero->object().setPosition(enemy->object().position() + vec3(0, 0, 0.5f));
    frames(2);
    EXPECT_EQ(enemy->curStateType, Back) << "it is not far enough past yet";
    // The enemy has moved on meanwhile, so the hero is placed anew from its current position. The
    // limit lies between 0.5 and 1.2 units past it.
    hero->object().setPosition(enemy->object().position() + vec3(0, 0, 1.2f));
    EXPECT_TRUE(reaches(*enemy, Idle, 0.1f));
}

TEST_F(WalkTest, TurnsAwayFromWallsForAWhile) {
    Object& wall = World::create("wall");
    wall.setLayer(ConstData::GroundLayer);
    wall.add<BoxCollider>().size = {4, 4, 1};
    // The wall is 1 deep around z = 5, so its far face is at 5.5, the limit for nearest below.
    wall.setPosition({0, 2, 5});
    auto enemy = walkerAt(12);  // the wall stands between it and the hero
    seconds(3);
    float nearest = 12;
    int turns = 0;
    bool wasRight = enemy->IsLookRight();
    for (int i = 0; i < 300; ++i) {
        Frame::step();
        nearest = std::min(nearest, enemy->object().position().z);
        turns += std::exchange(wasRight, enemy->IsLookRight()) != wasRight;
    }
    EXPECT_GT(nearest, 5.5f);
    EXPECT_GT(turns, 1);
    EXPECT_LT(turns, 8) << "it must not tremble at the wall";
}

// A boss that took another pattern shows that before it walks on.
TEST_F(WalkTest, ABossShowsItsNewPatternFirst) {
    auto boss = enemyAt<Boss>(5);
    boss->isChangePattern = true;
    boss->ChangeState(Move);
    EXPECT_TRUE(reaches(*boss, HpChange, 0.1f));
    // Reaching HpChange uses up the flag; if it stayed set, the next Move would lead back there.
    EXPECT_FALSE(boss->isChangePattern);
}
