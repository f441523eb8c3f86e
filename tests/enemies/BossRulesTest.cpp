/*
 * Bosses are made from the game's own prefabs and brought through their entrance, then struck,
 * stunned or pushed into a state by hand. Their own attacks are put off for good, so what follows
 * comes from the rule under test. Blows are given as shares of full hit points, which makes the
 * borders between patterns easy to cross on purpose. Most checks then let time run and ask whether
 * a state is reached, or whether it held.
 */
#include "../enemy_states/EnemyStateFixture.h"
#include "combat/Strike.h"
#include "enemies/bosses/CatchingBoss.h"
#include "enemies/bosses/Durmoth.h"
#include "enemies/bosses/Nethrax.h"
#include "enemies/bosses/Ombrekk.h"
#include "enemies/bosses/Voltrassa.h"

// Bosses of the game's content against a hero who only stands there.
class BossRules : public EnemyStateFixture {
protected:
    template <class Kind>
    Ref<Kind> enter(const char* name) {
        Ref<Kind> boss = Template(name).createAt({0, 0, 8})->get<Kind>();
        // Two patterns are asked for, so a boss has a second one to change to when its hit points
        // fall.
        EnemyClass entry;
        entry.parttenCount = 2;
        boss->SpawnInit(entry);
        // At most 600 frames, so a boss who never finishes his entrance fails the test instead of
        // hanging it.
        for (int left = 600; left > 0 && !boss->isBorned; --left)
            Frame::step();
        // A function that returns a value can't use ASSERT, so a failed entrance is noted and the
        // test goes on.
        EXPECT_TRUE(boss->isBorned);
        boss->attackCD = boss->curAttackCD = boss->curSkillCD = never;  // it has time for all else
        return boss;
    }
    static void strike(Enemy& boss, float share) {
        // The share is of the full hit points, not of those left: two blows of 0.6 are more than
        // any boss has.
        boss.ReceiveAttack(Strike::plain(boss.HP * share, HurtType::None));
    }
};

TEST_F(BossRules, NothingButTheFallFollowsTheBlowsOfAQte) {
    Ref<Boss> boss = enter<Boss>("Prefab/Bosses/DarkGorrel");
    boss->isQteRun = true;
    // The first blow calls for the second pattern, but during the QTE it only waits: index stays 0
    // and waitingPattern holds 1. The second blow takes the rest, and still he may not die until
    // the flag is cleared.
    strike(*boss, 0.6f);
    EXPECT_EQ(boss->index, 0);
    EXPECT_EQ(boss->waitingPattern, 1);
    strike(*boss, 0.6f);
    seconds(1);
    EXPECT_NE(boss->curStateType, StateType::Dead);  // high in the sky
    boss->isQteRun = false;
    EXPECT_TRUE(reaches(*boss, StateType::Dead, 1));
}

TEST_F(BossRules, ABossFallsInThePatternThatHeFoughtIn) {
    Ref<Boss> boss = enter<Boss>("Prefab/Bosses/DarkGorrel");
    // This blow crosses the border to the second pattern and takes the last hit points at once.
    // Death goes first: the index stays at 0.
    strike(*boss, 1);
    EXPECT_EQ(boss->index, 0);
    EXPECT_TRUE(reaches(*boss, StateType::Dead, 1));
}

// One that doesn't hangs there as long as it wants to go on.
TEST_F(BossRules, BossesFeelTheDoorsThatHoldThem) {
    const Ref<Object> near = Template("Level/Doors/LightDoor").createAt({0, 0, -10}),
                      far = Template("Level/Doors/LightDoor").createAt({0, 0, 20});
    for (const Ref<Object>& door : {near, far})
        door->setActive(true);
    for (const char* name : {"Prefab/Bosses/SkravikBoss", "Prefab/Bosses/Quellox", "Prefab/Bosses/Nethrax"}) {
        Ref<Enemy> boss = enter<Enemy>(name);
        boss->doorTFs = {near, far};
        // Half a unit before the far door at z 20. Its height is kept, since some of these bosses
        // fly.
        boss->object().setPosition({0, boss->object().position().y, 19.5f});
        boss->CheckOutOfRoom();
        frames(1);
        EXPECT_TRUE(boss->isCollideWall) << name;
        // All three enter at the same place, so each is gone before the next one comes.
        boss->object().destroy();
        frames(1);
    }
}

TEST_F(BossRules, WeaknessEndsInTimeWhateverTheBossDoes) {
    Ref<Boss> boss = enter<Boss>("Prefab/Bosses/HolvarenBoss");
    boss->SetWeak();
    // The attack takes it out of the weak state, so the flag can't count on that state's end to be
    // cleared.
    boss->ChangeState(StateType::Attack);
    seconds(boss->weakTmAfterAnger + 0.1f);
    EXPECT_FALSE(boss->isWeak);
}

TEST_F(BossRules, AFifthOfItsHitPointsTakesVoltrassaUpAndAnotherDown) {
    Ref<Voltrassa> boss = enter<Voltrassa>("Prefab/Bosses/Voltrassa");
    // A tenth isn't enough; the second makes 0.1 + 0.1 = 0.2, the fifth that sends it up.
    strike(*boss, 0.1f);
    EXPECT_FALSE(boss->isCanSetFly);
    strike(*boss, 0.1f);
    EXPECT_TRUE(reaches(*boss, StateType::Fly, 10));
    seconds(1);
    EXPECT_GT(boss->object().position().y, 1);
    EXPECT_NEAR(boss->object().forward().x, 1, 0.01f);  // at who sits before the picture
    for (int blows = 0; blows < 10; ++blows) {          // from below: it stays in the picture
        // Each blow throws it upward again before it can settle, so ten in a row would carry it
        // away if nothing held it below its ceiling.
        boss->ReceiveAttack(Strike::plain(1, HurtType::FlyHurt, {0, 12, 0}));
        seconds(0.2f);
        EXPECT_LT(boss->object().position().y, boss->ceiling + 0.5f);
    }
    // Stuns, one that ends while it falls and one of the dazed, cut nothing short.
    AttackParam stun = Strike::plain(1, HurtType::NormalHurt);
    stun.attackbuff = AttackBuff::Dizziness;
    boss->ReceiveAttack(stun);
    seconds(2.3f);
    // Another fifth, with a little to spare, while the first stun is still in its blood: it has to
    // fall all the same.
    strike(*boss, 0.21f);
    EXPECT_EQ(boss->curStateType, StateType::HurtDown);
    EXPECT_TRUE(reaches(*boss, StateType::DownDizziness));
    boss->ReceiveAttack(stun);
    // Long enough for the second stun to run out. Its end mustn't lift the boss out of the daze on
    // the ground.
    seconds(3);
    EXPECT_EQ(boss->curStateType, StateType::DownDizziness);
    EXPECT_TRUE(boss->isGround);
}

TEST_F(BossRules, NethraxHoversWhereItIsReachedHoweverHighTheHeroJumpsAsItComes) {
    // The hero is in the air for the whole entrance, so a hovering height measured from him would
    // come out too high.
    hero->object().setPosition({0, 4, 0});
    Ref<Nethrax> boss = enter<Nethrax>("Prefab/Bosses/Nethrax");
    EXPECT_NEAR(boss->normalHeight, boss->normalH, 0.1f);
    EXPECT_TRUE(reaches(*boss, StateType::Fly));
}

TEST_F(BossRules, NethraxGoesOnToItsLaneAfterIce) {
    Ref<Boss> boss = enter<Boss>("Prefab/Bosses/Nethrax");
    // The lane has to be set before the change of state, which sends the boss there. The ice
    // strikes a tenth of a second later, while it is still on its way.
    boss->trackX = 1.5f;
    boss->ChangeState(StateType::MoveToTrack);
    seconds(0.1f);
    AttackParam ice = Strike::plain();
    ice.attackbuff = AttackBuff::AttackIce;
    boss->ReceiveAttack(ice);
    // If the ice didn't stop it here, the return to MoveToTrack below would prove nothing.
    ASSERT_EQ(boss->curStateType, StateType::Idle);
    EXPECT_TRUE(reaches(*boss, StateType::MoveToTrack));
    EXPECT_TRUE(reaches(*boss, StateType::Fly));
    EXPECT_NEAR(boss->object().position().x, 1.5f, 0.1f);
}

TEST_F(BossRules, OmbrekkKeepsTheHeroWhateverBefallsIt) {
    Ref<Ombrekk> boss = enter<Ombrekk>("Prefab/Bosses/Ombrekk");
    // Puts the hero in the state of one who was caught: bound, by an attack whose holder is this
    // boss. That alone has to lead to the swallowing.
    SpecialAttack hold;
    hold.specialObj = boss->object();
    hero->curSpecialAttack = std::make_shared<SpecialAttack>(hold);
    hero->curSpecialType = SpecialType::Bind;
    EXPECT_TRUE(reaches(*boss, StateType::Swallow));
    boss->target = enemyAt(4);  // a pet has struck him: he bites whom he has in his mouth
    // Emptied after he is caught, so a hit found later can only come from the bite, though the
    // boss's target is now someone else.
    hero->hits.clear();
    seconds(1.2f);
    EXPECT_FALSE(hero->hits.empty());
    strike(*boss, 0.6f);  // a pet's: it takes its second pattern
    // The pattern's number changes at once, but its entrance mustn't break off the swallowing.
    EXPECT_EQ(boss->index, 1);
    seconds(0.1f);
    EXPECT_EQ(boss->curStateType, StateType::Swallow);
    // Only the hero's release ends it, and then the boss is weak and its hit points count for the
    // QTE.
    hero->curSpecialType = SpecialType::None;
    EXPECT_TRUE(reaches(*boss, StateType::Weak));
    EXPECT_TRUE(boss->isCanCheckQteHp);
}

TEST_F(BossRules, DurmothLeapsBackFromBlowsToHisFrontOnly) {
    Ref<Durmoth> boss = enter<Durmoth>("Prefab/Bosses/Durmoth");
    // A rate of 1 takes chance out of the leap, so a missing one is a fault in the rule.
    boss->backJumpRate = 1;
    boss->ChangeState(StateType::Move);
    boss->object().setAngles({0, 0, 0});  // his back to the hero
    strike(*boss, 0.01f);
    EXPECT_LT(boss->curHp, boss->HP);
    // What is left after the blow from behind, which has to hurt. The one from the front must take
    // nothing more, as he leaps back instead.
    float left = boss->curHp;
    boss->LookTarget();
    strike(*boss, 0.01f);
    EXPECT_EQ(boss->curHp, left);
    EXPECT_EQ(boss->curStateType, StateType::BackJump);
}

TEST_F(BossRules, AnEntranceThatIsBrokenOffGivesTheCameraBack) {
    Ref<Boss> boss = enter<Boss>("Prefab/Bosses/HolvarenBoss");
    // The new pattern brings its own entrance with a camera. Weakness then breaks it off midway,
    // so the entrance can't reach its usual end and the camera has to be given back on another
    // way.
    boss->ChangePattern(1, true);
    ASSERT_TRUE(reaches(*boss, StateType::HpChange));
    seconds(0.2f);
    // Without this the last check would also pass if the camera had never been switched on.
    ASSERT_TRUE(boss->comeCamera->active());
    boss->SetWeak();
    seconds(0.2f);
    EXPECT_FALSE(boss->comeCamera->active());
}

TEST_F(BossRules, TheDragonComesBackFromABlackHoleAndShowsItsNextPatternAtOnce) {
    Ref<IceDragon> boss = enter<IceDragon>("Prefab/Bosses/IceDragon");
    Object& hole = World::create("hole");
    // The hole opens where the boss stands, so while it follows it shouldn't leave the middle of
    // the lane.
    hole.setPosition({0, 0, 8});
    boss->SetAttract(hole, true, 5, 8);
    ASSERT_TRUE(reaches(*boss, StateType::Follow));
    seconds(0.1f);
    EXPECT_NEAR(boss->object().position().x, 0, 0.01);
    // Letting go has to bring it back onto its track and turn it along x again, or the next
    // pattern would start from the wrong place.
    boss->SetAttract(hole, false, 0, 0);
    seconds(0.1f);
    EXPECT_TRUE(boss->GetIsOnTrack());
    EXPECT_NEAR(boss->object().forward().x, 1, 0.01);  // toward us
    boss->ChangePattern(1, true);
    // The short limit is the point: a dragon still busy with its return would show the pattern too
    // late.
    EXPECT_TRUE(reaches(*boss, StateType::HpChange, 0.5f));
}

// A fling ends the dizziness of all who fly by it. He doesn't.
TEST_F(BossRules, ADizzyBossWhoIsFlungGoesOnFighting) {
    for (const char* name : {"Prefab/Bosses/SkravikBoss", "Prefab/Bosses/HolvarenBoss"}) {
        Ref<Enemy> boss = enter<Enemy>(name);
        AttackParam stun = Strike::plain(1, HurtType::NormalHurt);
        stun.attackbuff = AttackBuff::Dizziness;
        boss->ReceiveAttack(stun);
        // Ends the whole test if the stun didn't take, since leaving a dizziness that never began
        // would prove nothing.
        ASSERT_EQ(boss->curStateType, StateType::Dizziness) << name;
        seconds(0.2f);
        boss->ReceiveAttack(Strike::plain(1, HurtType::FlyHurt, {0, 10, 5}));
        // Leaving the dizziness isn't enough. He also has to come down and move again, or he would
        // be stuck after the fling.
        seconds(0.1f);
        EXPECT_NE(boss->curStateType, StateType::Dizziness) << name;
        EXPECT_TRUE(reaches(*boss, StateType::Move)) << name;
        boss->object().destroy();
        frames(1);
    }
}
