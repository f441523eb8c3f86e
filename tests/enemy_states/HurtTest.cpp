/*
 * Knocks enemies about and checks which state they reach and where they end up. Each test sets up
 * a walker, forces a state or a push on it, lets simulated frames pass and then compares state,
 * height or z. Most go through hit(), which skips the damage of a real blow; one sends an
 * AttackParam through ReceiveAttack. Time spans matter here, as many checks hold only while a
 * clip, a flight or a debuff is still running.
 */
#include "EnemyStateFixture.h"
#include "engine/draw/Camera.h"

using enum EnemyStateType;

class EnemyHurtTest : public EnemyStateFixture {
protected:
    // Kind and push are set before ChangeState, so both are in place when Hurt is entered. It
    // takes no hp, so curHp stays what the test made it.
    static void hit(Enemy& enemy, HurtType kind, vec3 force = vec3(0)) {
        enemy.CurHurtType = kind;
        enemy.AddForce(force);
        enemy.ChangeState(Hurt);
    }
};

// Each hit starts the hurt anew, also within the same clip.
TEST_F(EnemyHurtTest, EveryHitCountsForTheCombo) {
    auto enemy = walkerAt(3);
    for (int i = 0; i < 3; ++i) {
        hit(*enemy, HurtType::NormalHurt);
        // The short gap lets the next hit arrive while the enemy is still in Hurt, so entering the
        // same state again has to count.
        frames(3);
    }
    EXPECT_EQ(level->curPlayerCombo, 3);
    EXPECT_TRUE(reaches(*enemy, Move));
}

TEST_F(EnemyHurtTest, APushOutlastsTheLungeThatItEnds) {
    auto enemy = walkerAt(3);
    enemy->defenseRate = 0;
    Template::define("lunge", R"(<object><SkillMove movePoint="true, 0 0 4"/></object>)")
        .create(enemy->attacks[0]->object());
    enemy->ChangeState(Attack);
    frames(3);
    AttackParam blow;
    blow.damage = 1;
    blow.hurtType = HurtType::FlyHurt;
    blow.force = {0, 12, 5};
    enemy->ReceiveAttack(blow);
    frames(6);
    EXPECT_EQ(enemy->curStateType, Hurt);
    // The lunge moves along z only, so height can come from nothing but the 12 upwards in the
    // blow. Were the push dropped together with the lunge, the enemy would still be on the ground.
    EXPECT_GT(enemy->object().position().y, 0.5f);
}

struct Fall {
    HurtType hurt;
    float hp;
    EnemyStateType next;  // None: it is gone
};

TEST_F(EnemyHurtTest, WhatFollowsWaitsForTheGround) {
    constexpr float up = 25;  // units a second: a second in the air, longer than any clip
    for (Fall fall : {Fall{HurtType::NormalHurt, 50, Move}, Fall{HurtType::NormalHurt, 0, Dead},
                      Fall{HurtType::FlyHurt, 50, WakeUp}, Fall{HurtType::RotHurt, 0, None}}) {
        auto enemy = walkerAt(3);
        enemy->curHp = fall.hp;
        hit(*enemy, fall.hurt, {0, up, 0});
        // At 0.8 s the clip is over but the flight is not, so only the missing ground can still
        // hold it in Hurt. The further 0.5 s below reach past the landing.
        seconds(0.8f);
        EXPECT_FALSE(enemy->isGround);
        EXPECT_EQ(enemy->curStateType, Hurt);
        if (fall.next == None) {
            seconds(0.5f);
            EXPECT_FALSE(enemy->object().active());
        } else {
            EXPECT_TRUE(reaches(*enemy, fall.next, 0.5f)) << enumName(fall.next);
        }
        enemy->object().destroy();
    }
}

TEST_F(EnemyHurtTest, TheEdgeOfThePictureThrowsItBackAndADoorBeforeIt) {
    Object& eye = World::create("Main Camera");
    eye.add<Camera>();
    // The camera stands 10 units to the side and is turned a quarter, so z runs across its
    // picture.
    eye.setPosition({10, 1, 0});
    eye.setAngles({0, -90, 0});
    const float edge = 10.5f;
    // With the door at 100 the edge of the picture at 10.5 is the limit; with the door at 9.8 the
    // door comes first.
    for (float last : {100.f, 9.8f}) {
        Object &first = World::create("first"), &door = World::create("door");
        first.setPosition({0, 0, -100});
        door.setPosition({0, 0, last});
        auto enemy = walkerAt(8);
        level->doorTFs = {first, door};
        enemy->isBoundced = true;
        enemy->Bounce = 1;
        hit(*enemy, HurtType::FlyHurt, {0, 10, 15});
        float farthest = 0;
        for (int i = 0; i < 25; ++i) {
            Frame::step();
            // The turning point lies somewhere within the 25 frames, so the maximum is kept and
            // the end position compared with it.
            farthest = std::max(farthest, enemy->object().position().z);
        }
        EXPECT_LT(farthest, std::min(edge, last));
        EXPECT_LT(enemy->object().position().z, farthest - 0.3f);
        enemy->object().destroy();
    }
}

TEST_F(EnemyHurtTest, ADeadEnemyGoesAfterItsClip) {
    auto enemy = walkerAt(3);
    enemy->curHp = 0;
    enemy->ChangeState(Dead);
    frames(10);
    EXPECT_TRUE(enemy->object().active());
    // Dead can't be left: this request must have no effect.
    enemy->ChangeState(Move);
    EXPECT_EQ(enemy->curStateType, Dead);
    seconds(2);
    EXPECT_FALSE(enemy->object().active());
}

TEST_F(EnemyHurtTest, ABlockPushesItBack) {
    auto enemy = walkerAt(3);
    enemy->ChangeState(Defense);
    seconds(0.2f);
    EXPECT_GT(enemy->object().position().z, 3.3f);
    EXPECT_TRUE(reaches(*enemy, Move));
    // Its death, soon or late, has no part in that push.
    const float place = enemy->object().position().z;
    enemy->ChangeState(Dead);
    seconds(0.3f);
    EXPECT_NEAR(enemy->object().position().z, place, 0.1f);
}

// It drifts with the push, and decides nothing until the ice is gone.
TEST_F(EnemyHurtTest, IceHoldsAnEnemyInTheMiddleOfABlow) {
    auto enemy = walkerAt(3);
    enemy->ChangeState(Attack);
    frames(5);
    // Debuff and stopped animator are both set by hand here, to put the enemy on ice without a
    // real ice attack.
    enemy->curEnemyDeBuff[AttackBuff::AttackIce] = {.ab = AttackBuff::AttackIce, .DebuffTm = 1};
    enemy->animator->setSpeed(0);
    enemy->ChangeState(Idle);
    frames(2);
    EXPECT_FALSE(enemy->attacks[0]->object().active());
    EXPECT_EQ(enemy->animator->speed(), 0);

    enemy->AddForce({0, 0, 10});
    // 0.9 stays below the DebuffTm of 1, so the ice still holds when the state is checked.
    seconds(0.9f);
    EXPECT_EQ(enemy->curStateType, Idle);
    EXPECT_GT(enemy->object().position().z, 3.5f);
    enemy->RemoveBuff(AttackBuff::AttackIce);
    EXPECT_TRUE(reaches(*enemy, Move, 0.5f));
    // The test itself set the speed to 0, so a 1 here shows that the thaw gave it back.
    EXPECT_EQ(enemy->animator->speed(), 1);
}
