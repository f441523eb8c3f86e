/*
 * Puts an enemy into Attack or Skill by hand and checks which part is switched on, which clip
 * plays and at what speed, and how long the next attack or skill is delayed. Each test starts from
 * walkerAt() and steps the frames itself. Some let the act end by itself, others break it off with
 * hit() and look for leftovers.
 */
#include "EnemyStateFixture.h"

using enum EnemyStateType;

class EnemyAttackTest : public EnemyStateFixture {
protected:
    static bool isOn(const Ref<NormalSkill>& skill) { return skill->object().active(); }
    // The kind of hurt is set before the change of state, so that Hurt finds it on entry. The two
    // frames let the change take effect.
    static void hit(Enemy& enemy) {
        enemy.CurHurtType = HurtType::NormalHurt;
        enemy.ChangeState(Hurt);
        frames(2);
    }
};

TEST_F(EnemyAttackTest, AnAttackPlaysAtItsOwnSpeedAndDelaysTheNextSkill) {
    auto enemy = walkerAt(3);
    // At half speed the clip of 0.5 seconds lasts a full second, so at 0.9 it is still in Attack
    // and by 1.2 it must have left.
    enemy->attacks[0]->SkillAnimSpeed = Curve({{0, 0.5f}, {1, 0.5f}});
    enemy->curSkillCD = 10;
    enemy->ChangeState(Attack);
    frames(2);
    EXPECT_TRUE(isOn(enemy->attacks[0]));
    EXPECT_FLOAT_EQ(enemy->animator->speed(), 0.5f);
    seconds(clipLength * 1.8f);
    EXPECT_EQ(enemy->curStateType, Attack);
    EXPECT_TRUE(reaches(*enemy, Move, 0.3f));
    frames(2);
    EXPECT_FALSE(isOn(enemy->attacks[0]));
    EXPECT_FLOAT_EQ(enemy->animator->speed(), 1);
    // One second of attack takes the delay from 10 to 9 and the attack adds 2, which makes 11.
    EXPECT_NEAR(enemy->curSkillCD, 10 - clipLength * 2 + 2, 0.15f);
}

TEST_F(EnemyAttackTest, AfterAnAttackAtCloseQuartersItStepsBack) {
    // At 0.8 it stands within its mutexDistance of 1.
    auto enemy = walkerAt(0.8f);
    enemy->ChangeState(Attack);
    EXPECT_TRUE(reaches(*enemy, Back));
}

// A hit ends it: nothing of it goes on, and no other clip takes over its speed.
TEST_F(EnemyAttackTest, AnAttackCutShortLeavesNothing) {
    auto enemy = walkerAt(3);
    enemy->attacks[0]->SkillAnimSpeed = Curve({{0, 0.2f}, {1, 0.2f}});
    enemy->curSkillCD = 10;
    enemy->ChangeState(Attack);
    frames(5);
    hit(*enemy);
    EXPECT_FALSE(isOn(enemy->attacks[0]));
    EXPECT_FLOAT_EQ(enemy->animator->speed(), 1);
    // An attack played to its end would have added 2; one cut short leaves the delay just running
    // down.
    EXPECT_LT(enemy->curSkillCD, 10);
}

TEST_F(EnemyAttackTest, AnAnnouncedSkillFlowsIntoItsMainStageEachTime) {
    auto enemy = walkerAt(3);
    // The copy refers to the same two parts, so it shows what the enemy switches on and off.
    CommonSkill skill = enemy->skills[0];
    for (int visit = 0; visit < 2; ++visit) {
        enemy->CurSkill = 0;
        enemy->ChangeState(Skill);
        frames(3);
        EXPECT_EQ(clip(*enemy), "SkillPre0");
        EXPECT_TRUE(isOn(skill.PreSkill));
        EXPECT_FALSE(isOn(skill.MidSkill));
        seconds(clipLength + 0.1f);
        EXPECT_EQ(clip(*enemy), "Skill0");
        EXPECT_TRUE(isOn(skill.MidSkill)) << "visit " << visit;
        // Set to 0 so that the 2 found afterwards must come from this skill.
        enemy->curAttackCD = 0;
        EXPECT_TRUE(reaches(*enemy, Move, clipLength));
        EXPECT_NEAR(enemy->curAttackCD, 2, 0.1f);
        frames(2);
        EXPECT_FALSE(isOn(skill.MidSkill));
    }
}

TEST_F(EnemyAttackTest, AHitWhileASkillIsAnnouncedEndsIt) {
    auto enemy = walkerAt(3);
    CommonSkill skill = enemy->skills[0];
    enemy->CurSkill = 0;
    enemy->ChangeState(Skill);
    frames(5);
    hit(*enemy);
    EXPECT_FALSE(isOn(skill.PreSkill));
    // 0.7 seconds take it past the moment at which the main stage would have begun.
    seconds(clipLength + 0.2f);
    EXPECT_FALSE(isOn(skill.MidSkill));
}

TEST_F(EnemyAttackTest, ASkillWithoutWarningStartsAtOnce) {
    auto enemy = walkerAt(3);
    enemy->CurSkill = 1;
    enemy->ChangeState(Skill);
    frames(3);
    EXPECT_EQ(clip(*enemy), "Skill1");
    EXPECT_TRUE(isOn(enemy->skills[1].MidSkill));
    // The hero never moves, so the point can be compared exactly.
    EXPECT_EQ(enemy->attackPoint, hero->object().position());
    EXPECT_TRUE(reaches(*enemy, Move));
}
