/*
 * Strikes the hero under many conditions and checks his hit points, his reaction and how he
 * recovers. The numbers start from 100 hit points, so what is left can be read as a percentage.
 * Shield, healing, debuffs and ice are built in the tests with small round values, and time is
 * stepped to just before and just after the moment when something should happen.
 */
#include "HeroFixture.h"
#include "pets/PetShield.h"

namespace {
using State = PlayerStateType;
class PlayerHitsTest : public HeroFixture {};
}  // namespace

TEST_F(PlayerHitsTest, HitsCostHitPointsUnlessSomethingKeepsThemOff) {
    struct Case {
        const char* name;
        std::function<void()> prepare;
        float left;  // of 100, after a hit of 30
        State state;
    };
    Player& h = *hero;
    auto in = [&](State state) { return [&h, state] { h.SetAnimation(state); }; };
    // The order matters for "the same, landed", which keeps the four stars of the case before it.
    // The two beginners differ in HP: 100 of 150 hit points are left untouched, 100 of 100 drop to
    // 70.
    const std::vector<Case> cases{
        {"standing", [] {}, 70, State::Hurt},
        {"in a skill", in(State::Skill), 70, State::Skill},
        {"in the finisher", in(State::FatalSkill), 100, State::FatalSkill},
        {"invincible", [&] { h.isInvincible = true, h.wuDiTime = 1; }, 100, State::Move},
        {"rolling in slow motion", [&] { h.isRollDrog = true; }, 100, State::Move},
        {"dodged by luck", [&] { h.DodgeRate = 1; }, 100, State::Move},
        {"air attack of a three-star hero", [&] { h.roleStageI = 3, h.SetAnimation(State::JumpAttack); }, 70,
         State::Hurt},
        {"air attack of a four-star hero",
         [&] { h.roleStageI = 4, h.isGround = false, h.SetAnimation(State::JumpAttack); }, 100,
         State::JumpAttack},
        {"the same, landed", [&] { h.isGround = true, h.SetAnimation(State::JumpAttack); }, 70, State::Hurt},
        {"a weak beginner", [&] { data->savePassChapterI = 1, h.HP = 150; }, 100, State::Hurt},
        {"a strong beginner", [&] { data->savePassChapterI = 1; }, 70, State::Hurt},
        {"level lost", [] { GameManager::gamestate = GameState::Failed; }, 100, State::Move},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        // Puts back what earlier cases changed, and has to come before prepare(), which sets up
        // the exception.
        h.stateType = State::Move;
        h.HP = h.curHp = 100;
        h.isInvincible = h.isRollDrog = false;
        h.DodgeRate = 0;
        data->savePassChapterI = 2;
        GameManager::gamestate = GameState::GameRun;
        one.prepare();
        strike(30);
        EXPECT_EQ(h.curHp, one.left);
        EXPECT_EQ(h.stateType, one.state);
    }
}

TEST_F(PlayerHitsTest, ShieldBreaksAndLetsTheRestThrough) {
    Object& bubble = World::createInactive("bubble", hero->object());
    PetShield& shield = bubble.add<PetShield>();
    // The first hit of 30 leaves the shield 10. The second uses these up and the other 20 reach
    // him: 100 - 20 = 80.
    shield.curLife = 40;
    shield.ShieldContinueTm = 20;
    bubble.setActive(true);
    strike(30);
    EXPECT_EQ(hero->curHp, 100);
    EXPECT_EQ(hero->stateType, State::Move);
    strike(30);
    EXPECT_EQ(hero->curHp, 80);
    EXPECT_FALSE(bubble.active());
    EXPECT_FALSE(hero->petShield);
}

TEST_F(PlayerHitsTest, ReactionPlaysWhereverTheAnimatorIs) {
    strike(10, HurtType::NormalHurt, {0, 0, -6});
    frames(2);
    EXPECT_EQ(playing(), "Hurt1");
    EXPECT_LT(hero->curForceZ, 0);
    // Right after a combo he is in Move already, and the animator not yet.
    hero->PlayAnimation("Attack0");
    frames(1);
    hero->stateType = State::Move;
    strike(10, HurtType::RotHurt);
    frames(1);
    EXPECT_EQ(playing(), "Hurt3");
}

TEST_F(PlayerHitsTest, ReactionForgetsWhatWasAskedFor) {
    hero->SetAttack();
    frames(2);
    hero->SetAttack();
    // Makes sure that a press is waiting, or its absence after the hit would prove nothing.
    ASSERT_TRUE(hero->willAttack);
    strike(10);
    EXPECT_EQ(hero->stateType, State::Hurt);
    EXPECT_FALSE(hero->willAttack);
}

TEST_F(PlayerHitsTest, DiesAtNoHitPointsAndComesBackSafe) {
    strike(100);
    EXPECT_EQ(hero->curHp, 0);
    EXPECT_EQ(hero->stateType, State::Dead);
    frames(1);
    EXPECT_EQ(playing(), "Dead2");
    EXPECT_EQ(GameManager::gamestate, GameState::Failed);
    // Neither a change of state nor healing brings a dead hero back; SetRelive does.
    hero->SetAnimation(State::Move);
    EXPECT_EQ(hero->stateType, State::Dead);
    hero->SetAddHp(50);
    EXPECT_EQ(hero->curHp, 0);

    hero->SetRelive(true);
    EXPECT_EQ(GameManager::gamestate, GameState::GameRun);
    EXPECT_EQ(level->curReviveNum, 1);
    hero->SetAnimation(State::Move);
    EXPECT_GT(hero->curHp, 100);  // as the tables say
    float full = hero->curHp;
    // The protection after a revival is tried from both sides: 4.9 seconds later a hit costs
    // nothing, at 5.1 it costs its full 30.
    seconds(4.9f);
    strike(30);
    EXPECT_EQ(hero->curHp, full);
    seconds(0.2f);
    strike(30);
    EXPECT_EQ(hero->curHp, full - 30);
}

TEST_F(PlayerHitsTest, HealingCountsOnceAndNotForTheDead) {
    hero->curHp = 50;
    Ref<Object> healing =
        Template::define("healing", R"(<object><AddHp addHp="0.2"/></object>)").create(hero->object());
    // 0.2 is a share of the full 100, so 50 becomes 70. Switching him off and on must not add
    // another 20.
    EXPECT_EQ(hero->curHp, 70);
    // He leaves the field and comes back.
    hero->object().setActive(false);
    hero->object().setActive(true);
    EXPECT_EQ(hero->curHp, 70);

    hero->curHp = 0;
    // Both ways of healing are tried on a hero with 0 hit points.
    healing->setActive(true);
    hero->SetAddHp(20);
    EXPECT_EQ(hero->curHp, 0);
}

TEST_F(PlayerHitsTest, DebuffsTickAndEnd) {
    BuffEffect fire, slow;
    fire.attackBuff = AttackBuff::AttackFire;
    fire.debuffTm = 2.5f;
    fire.intervalTm = 1;
    // At level 2 a tick costs 10 + 2 * 5 = 20. Within 2.5 seconds there are two ticks, after 1 and
    // 2 seconds, which take him from 100 to 60.
    fire.numBase = 10;
    fire.numAddWithLevel = 5;
    slow.attackBuff = AttackBuff::AttackSlowDown;
    slow.debuffTm = 1;
    slow.numBase = 0.5f;
    hero->thisDebuffEffects = {fire, slow};
    hero->setDebuff(2, AttackBuff::AttackFire);
    seconds(0.5f);
    hero->setDebuff(2, AttackBuff::AttackFire);  // starts over
    // 1.4 seconds after the first call its tick would be due already; the second call, at 0.5, has
    // moved it to 1.5.
    seconds(0.9f);
    EXPECT_EQ(hero->curHp, 100);
    seconds(0.2f);
    EXPECT_EQ(hero->curHp, 80);
    seconds(3);
    EXPECT_EQ(hero->curHp, 60);
    EXPECT_TRUE(hero->CurPlayerDeBuff.empty());

    // The last tick kills, also at exactly 0.
    hero->curHp = 20;
    hero->setDebuff(2, AttackBuff::AttackFire);
    seconds(1.1f);
    EXPECT_EQ(hero->curHp, 0);
    EXPECT_EQ(hero->stateType, State::Dead);
}

TEST_F(PlayerHitsTest, TapsBreakTheIce) {
    auto ice = std::make_shared<SpecialAttack>();
    ice->type = SpecialType::Ice;
    // Far longer than the test takes, so it must be the taps that free him.
    ice->continueTm = 5;
    ice->maxClickNum = 3;
    AttackParam hit;
    hit.damage = 10;
    hero->ReceiveAttack(hit, ice);
    EXPECT_EQ(hero->curSpecialType, SpecialType::Ice);
    EXPECT_EQ(hero->animator->speed(), 0);
    // A frozen hero takes no order to attack and stays in Move.
    hero->SetAttack();
    EXPECT_EQ(hero->stateType, State::Move);
    for (int tap = 0; tap < 3; ++tap) {
        frames(2);
        // Checked before each tap, so the ice is seen to hold after none, one and two taps; the
        // third one breaks it.
        EXPECT_EQ(hero->curSpecialType, SpecialType::Ice);
        hero->QuickClick();
    }
    frames(2);
    EXPECT_EQ(hero->curSpecialType, SpecialType::None);
    EXPECT_EQ(hero->animator->speed(), 1);
}
