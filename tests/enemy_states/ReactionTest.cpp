/*
 * Checks how enemies react to fear, suction, throws, a black hole and a bitten hero. Each test
 * triggers the reaction through a state change or a setter, then moves the hero, the pet or the
 * hole and watches the states follow one another. Distances along z decide most of the outcomes.
 */
#include "EnemyStateFixture.h"

using enum EnemyStateType;

class EnemyReactionTest : public EnemyStateFixture {};

TEST_F(EnemyReactionTest, AFrightenedEnemyCowersAndRunsFromTheHero) {
    auto enemy = walkerAt(3.5f);
    enemy->fearTm = 3;
    enemy->ChangeState(Fear);
    seconds(0.5f);
    EXPECT_EQ(enemy->curStateType, Fear);

    // This brings the hero to about 2.5 units from the enemy (3.5 - 1), near enough to turn
    // cowering into flight.
    hero->object().setPosition({0, 0, 1});
    EXPECT_TRUE(reaches(*enemy, Escape, 0.1f));
    seconds(0.1f);
    EXPECT_TRUE(enemy->IsLookRight()) << "it turns its back on him";
    EXPECT_TRUE(reaches(*enemy, Fear, 2));
    EXPECT_GT(enemy->object().position().z, 5);
    EXPECT_TRUE(reaches(*enemy, Move, 3));
}

TEST_F(EnemyReactionTest, SuctionTakesTheSameTimeFromAnywhere) {
    Object& point = World::create("point");
    point.setPosition({0, 0, 1});
    for (float z : {2.f, 6.f}) {
        auto enemy = walkerAt(z);
        enemy->SetAdsorption(true, point);
        seconds(0.4f);
        // From 2 the way is 1 unit, from 6 it is 5, yet both must arrive within 0.4 s, so the pull
        // has to be faster from farther off.
        EXPECT_NEAR(enemy->object().position().z, 1, 0.4f);
        EXPECT_EQ(enemy->curStateType, Adsorption);
        enemy->object().destroy();
    }
}

// The pet that throws it clings to it, and is its target.
TEST_F(EnemyReactionTest, ThrownAgainAndAgainItStaysOnItsLane) {
    auto enemy = walkerAt(3), pet = walkerAt(3);
    enemy->behindLane = 0.8f;
    for (int i = 0; i < 5; ++i) {
        enemy->target = pet;
        enemy->SetTriggerAdsorption(false, {0, 10, 10}, true);
        // Moving the pet along keeps the target right at the enemy for each new throw.
        pet->object().setPosition(enemy->object().position());
    }
    EXPECT_TRUE(enemy->GetIsOnTrack());
}

TEST_F(EnemyReactionTest, ABlackHoleSwallowsWhoComesNear) {
    Object& hole = World::create("hole");
    hole.setPosition({0, 1, 8});
    auto enemy = walkerAt(3);
    enemy->SetAttract(hole, true, 1, 6);
    seconds(0.5f);
    EXPECT_EQ(enemy->curStateType, Holdout);

    // The hole is placed relative to the enemy, which has been moving: 0.9 units are near enough
    // to be swallowed.
    hole.setPosition({0, 1, enemy->object().position().z + 0.9f});
    EXPECT_TRUE(reaches(*enemy, Follow, 0.1f));
    hole.setPosition({0, 3, 2});
    frames(2);
    // Once swallowed it takes the hole's exact position, height included, so the comparison needs
    // no tolerance.
    EXPECT_EQ(enemy->object().position(), hole.position());
}

TEST_F(EnemyReactionTest, EnemiesLeaveABittenHeroAndTaunt) {
    auto enemy = walkerAt(2);
    enemy->ChangeState(GoAway);
    EXPECT_TRUE(reaches(*enemy, Provoke, 2.2f));
    EXPECT_GT(enemy->object().position().z, 3.5f);
    frames(2);
    EXPECT_FALSE(enemy->IsLookRight());
    EXPECT_TRUE(reaches(*enemy, Move));
}
