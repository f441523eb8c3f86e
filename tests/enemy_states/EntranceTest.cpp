/*
 * Follows enemies from their entrance to their first walk: on the lane, beside it, frozen on the
 * way, waiting, taunting, and as a boss. Each test sets trackX or a flag, starts a state by hand
 * and checks the order of the states that follow.
 */
#include "EnemyStateFixture.h"

using enum EnemyStateType;

class EntranceTest : public EnemyStateFixture {};

TEST_F(EntranceTest, AnEnemyIsBornOnItsLane) {
    // Both start at x = 0, so the one with trackX 1.5 has to go sideways.
    auto onLane = enemyAt(5), beside = enemyAt(5);
    beside->trackX = 1.5f;
    for (auto& enemy : {onLane, beside})
        enemy->ChangeState(Come);
    frames(2);
    EXPECT_TRUE(onLane->isBorned);
    EXPECT_FALSE(beside->isBorned) << "it has to walk there first";

    EXPECT_TRUE(reaches(*onLane, Move));
    EXPECT_TRUE(reaches(*beside, MoveToTrack));
    EXPECT_FALSE(beside->isBorned);
    EXPECT_TRUE(reaches(*beside, Move));
    EXPECT_TRUE(beside->isBorned);
    EXPECT_NEAR(beside->object().position().x, 1.5f, 0.1f);
    // The hero lies towards -z; the bound allows about 8 degrees to either side of that.
    EXPECT_LT(beside->object().forward().z, -0.99f) << "it looks at the hero again";
}

TEST_F(EntranceTest, OneThatIsFrozenOnTheWayToItsLaneGoesOnThere) {
    for (bool isIgnoreCd : {false, true}) {
        auto enemy = enemyAt(5);
        enemy->isBorned = true;
        enemy->isIgnoreCd = isIgnoreCd;
        enemy->trackX = 3;
        enemy->BuffEffects = {{.attackBuff = AttackBuff::AttackIce, .debuffTm = 0.5f}};
        enemy->ChangeState(MoveToTrack);
        // Long enough to set out, too short to arrive, so the ice meets it on its way.
        seconds(0.2f);
        AttackParam ice;
        ice.attackbuff = AttackBuff::AttackIce;
        enemy->ReceiveAttack(ice);
        // Read before another frame passes: the ice has to stop it at once.
        ASSERT_EQ(enemy->curStateType, Idle);
        EXPECT_TRUE(reaches(*enemy, MoveToTrack, 2));
        EXPECT_TRUE(reaches(*enemy, Move));
        EXPECT_NEAR(enemy->object().position().x, 3, 0.1f);
        // Removed, so that the second round has a single enemy again.
        enemy->object().destroy();
    }
}

TEST_F(EntranceTest, OneThatWaitsWakesOnceForAHeroWhoIsInTheLevel) {
    level->isPlayerCome = false;
    // 2 is below the minSearchTargetDistance of 4 and the one at 6 further down is beyond it, so
    // distance holds that one back although the hero has come.
    auto enemy = enemyAt(2);  // near enough
    enemy->ChangeState(ComeIdle);
    seconds(1);
    EXPECT_EQ(enemy->curStateType, ComeIdle);

    level->isPlayerCome = true;
    EXPECT_TRUE(reaches(*enemy, MoveToTrack));

    auto far = enemyAt(6);
    far->ChangeState(ComeIdle);
    seconds(1);
    EXPECT_EQ(far->curStateType, ComeIdle);
}

TEST_F(EntranceTest, OneThatTauntsDoesSoOnItsLaneAndInView) {
    // Its lane is at x = 1, so it has to walk before it may taunt.
    auto enemy = enemyAt(5);
    enemy->trackX = 1;
    enemy->isNeedProvoke = true;
    enemy->ChangeState(MoveToTrack);
    EXPECT_TRUE(reaches(*enemy, ComeProvoke));
    EXPECT_TRUE(reaches(*enemy, Provoke));
    EXPECT_TRUE(reaches(*enemy, Move));
}

TEST_F(EntranceTest, ABossStandsStillWhileItsNameShows) {
    auto boss = enemyAt<Boss>(5);
    boss->ChangeState(Come);
    // The clip ends after 0.5 seconds, yet at 1.4 the boss must still be in Come, and by 1.7 it
    // must walk.
    seconds(clipLength + 0.9f);
    EXPECT_EQ(boss->curStateType, Come);
    EXPECT_TRUE(reaches(*boss, Move, 0.3f));
    EXPECT_TRUE(boss->isBorned);
}
