/*
 * Lets hits meet a hero who rolls or jumps and checks his hit points, the slow motion and the
 * gauge. In a roll the time of the hit decides: after 0.2 seconds it costs nothing and slows time,
 * after 0.5 it hurts. The jump test calls the dodge methods in the order of a real attack:
 * announced, jump, landing, withdrawn, result.
 */
#include "HeroFixture.h"

namespace {

class PlayerDodgeTest : public HeroFixture {};

}  // namespace

TEST_F(PlayerDodgeTest, EarlyHitInARollStartsSlowMotion) {
    hero->startRoll();
    seconds(0.2f);
    strike(30);
    EXPECT_EQ(hero->curHp, 100);
    frames(1);
    EXPECT_FLOAT_EQ(Time::scale(), 0.6f);
    seconds(0.5f);
    strike(30);  // nothing reaches him now
    EXPECT_EQ(hero->curHp, 100);

    // The roll keeps real time, but not through a pause.
    Time::setPaused(true);
    seconds(1);
    EXPECT_EQ(Time::scale(), 0);
    EXPECT_TRUE(hero->isRollDrog);
    Time::setPaused(false);
    // Without the pause the roll has now lasted about 0.2 + 0.5 + 0.15 = 0.85 seconds; the paused
    // second does not count.
    seconds(0.15f);
    EXPECT_FALSE(hero->isStartRoll);
    EXPECT_EQ(Time::scale(), 1);
}

TEST_F(PlayerDodgeTest, LateHitInARollCountsAndIsCountered) {
    hero->startRoll();
    seconds(0.5f);
    strike(30);
    EXPECT_EQ(hero->curHp, 70);
    frames(1);
    EXPECT_TRUE(hero->isRollDrog);
}

TEST_F(PlayerDodgeTest, RollRightAfterAHitCountersIt) {
    // Half a second lies between the two waits: a roll 0.4 seconds after the hit still counters
    // it, one after 0.6 does not.
    for (auto [wait, counters] : {std::pair{0.4f, true}, {0.6f, false}}) {
        strike(10);
        seconds(wait);
        hero->startRoll();
        frames(1);
        EXPECT_EQ(hero->isRollDrog, counters) << wait;
        hero->CloseRoll();
        hero->SetAnimation(PlayerStateType::Move);
    }
}

// An enemy winds up, the hero jumps and lands somewhere, then the blow is over.
TEST_F(PlayerDodgeTest, JumpOutOfReachFillsTheGauge) {
    struct Case {
        const char* name;
        float enemyZ;  // it looks to +z, the hero jumps at 0
        float landsAt;
        bool isMissed;
        float gauge;
    };
    hero->DodgeBonus = 10;
    // The reach is 4. From -2 the enemy has him at distance 2, and landing at 3 makes it 5, which
    // counts; landing at 0 leaves it at 2. At -6 he was out of reach before he jumped.
    for (const Case& one : {Case{"out of reach", -2, 3, true, 10}, Case{"hit", -2, 3, false, 0},
                            Case{"stays near", -2, 0, true, 0}, Case{"behind the enemy", 2, 9, true, 0},
                            Case{"too far already", -6, 3, true, 0}}) {
        SCOPED_TRACE(one.name);
        Object& object = World::createInactive("enemy");
        object.setPosition({0, 0, one.enemyZ});
        auto& enemy = object.add<Dummy<Enemy>>();
        level->CurDodgeRate = 0;
        hero->SetDodge(true, enemy, 4);
        hero->SetDodgeAction();
        hero->object().setPosition({0, 0, one.landsAt});
        hero->SetDodgeActionEnd();
        hero->SetDodge(false, enemy, 4);
        // The result comes after the attack was withdrawn, so the jump must be remembered until
        // then and forgotten afterwards.
        hero->SetDodgeSuccess(one.isMissed, enemy);
        EXPECT_EQ(level->CurDodgeRate, one.gauge);
        EXPECT_TRUE(hero->CurDodgeEnemyInfos.empty());
        hero->object().setPosition(vec3(0));
        object.destroy();
    }
}
