/*
 * Drives a hero frame by frame through blows, jumps, rolls, hits and death, and checks the states,
 * clips and places he gets to. HeroStage hands over a hero who already stands in Move; a test
 * starts an action and statesUntil() steps on, collecting clip names without repeats until the
 * wanted one plays or 600 frames are over. Since it looks first after one frame, a clip that was
 * already playing can open the list. Tests that need another hero destroy the first one and set
 * the member hero anew, because the helpers work on that.
 */
#include "enemies/Enemy.h"
#include "HeroStage.h"

namespace {

using State = PlayerStateType;

class HeroStatesTest : public HeroStage {};

}  // namespace

TEST_F(HeroStatesTest, EachActionEndsAsItShould) {
    // SetAttack goes on to the blow after CurJumpAttack, so the index is set one lower: for 2 it
    // is 1, and JumpAttack2 plays. Height 4 and two frames in Jump make it an attack in the air.
    auto jumpAttack = [&](int number) {
        hero->object().setPosition({0, 4, 0});
        hero->SetAnimation(State::Jump);
        frames(2);
        hero->CurJumpAttack = number - 1;
        hero->curJumpAtkTime = number;
        hero->SetAttack();
    };
    struct Case {
        const char* name;
        std::function<void()> act;
        std::vector<std::string> states;
    };
    // The cases share one hero, so each has to leave him in Move, with no jump counted, for the
    // next.
    for (auto& [name, act, states] : std::vector<Case>{
             {"blow", [&] { hero->SetAttack(); }, {"Attack0", "Move"}},
             {"staged skill", [&] { hero->SetSkill(1); }, {"Skill1Pre", "Skill1Middle", "Skill1End", "Move"}},
             {"finisher", [&] { hero->SetFatalSkill(); }, {"FatalSkill", "Move"}},
             {"air attack", [&] { jumpAttack(0); }, {"JumpAttack0", "JumpFly0", "JumpDown", "Move"}},
             {"last air attack", [&] { jumpAttack(2); }, {"JumpAttack2", "JumpAttackDown", "Move"}},
             {"flinch", [&] { strike(1, HurtType::NormalHurt); }, {"Hurt1", "Move"}},
             {"knocked down", [&] { strike(1, HurtType::FlyHurt); }, {"Hurt2", "WakeUp", "Move"}},
         }) {
        act();
        // An action that was refused would give a list with nothing but Move.
        EXPECT_EQ(statesUntil("Move"), states) << name;
        EXPECT_EQ(hero->stateType, State::Move) << name;
        EXPECT_EQ(hero->jumpCount, 0) << name;
        frames(2);
    }
}

TEST_F(HeroStatesTest, EnemiesActAlsoWhenHeCutsHisEntranceShort) {
    // The fixture has already waited for the end of the first entrance, so a second hero is needed
    // to catch one under way.
    hero->object().destroy();
    LevelManger::Instance->isPlayerCome = false;
    hero = enter();
    frames(5);
    EXPECT_FALSE(LevelManger::Instance->isPlayerCome);
    hero->SetFatalSkill();
    frames(2);
    EXPECT_EQ(hero->stateType, State::FatalSkill);
    EXPECT_TRUE(LevelManger::Instance->isPlayerCome);
}

TEST_F(HeroStatesTest, AHitAtTheEndOfARollPushesHimNoFurtherThanAnother) {
    // Returns how far he gets from the moment of the hit. The place is taken right before the
    // strike, so the way rolled until then does not count, and 30 more frames let the rest of the
    // push run out.
    auto pushOf = [&](int frame) {
        hero->object().setPosition(vec3(0));
        hero->startRoll();
        for (int i = 0; i < frame; ++i)
            frames(1);
        float before = hero->object().position().z;
        strike(1, HurtType::NormalHurt);
        statesUntil("Move");
        frames(30);
        return hero->object().position().z - before;
    };
    // Measures the roll in frames first. If it took 40, the hits would come after 38, 39, 40 and
    // 41 frames: shortly before its end, at it and just behind it.
    int length = 0;
    hero->startRoll();
    for (; hero->stateType == State::RushAttack; ++length)
        frames(1);
    frames(60);
    for (int frame = length - 2; frame <= length + 1; ++frame)
        EXPECT_LT(pushOf(frame), 1) << frame << " of " << length;
}

TEST_F(HeroStatesTest, HeRollsWhereADirectionIsHeldAlsoOutOfABlow) {
    for (bool isLesson : {false, true})
        for (int side : {-1, 0, 1}) {
            hero->object().setPosition(vec3(0));
            hero->ChangeRotation(true);
            hero->SetAttack();
            // Lets the blow get under way, so that the roll has to break it off.
            frames(8);
            hero->SetMove(float(side));
            hero->SetMoveControlDir(side > 0, side < 0);
            hero->startRoll(isLesson);
            frames(20);
            // The sign turns a roll to the left into a positive way. With no direction held (0) he
            // must roll the way he looks, to +z.
            EXPECT_GT(hero->object().position().z * (side < 0 ? -1.f : 1.f), 1) << side;
            hero->StopMove();
            statesUntil("Move");
            // Clears the roll before the next round, which starts with a blow from the same place.
            hero->CloseRoll();
        }
}

TEST_F(HeroStatesTest, NoBlowCarriesHimThroughAnEnemyOrOverAnEdge) {
    // Presses attack in 240 frames in a row, so the lunges of many blows add up, and returns where
    // they have brought him.
    auto strikesFrom = [&](float z) {
        hero->object().setPosition({0, 0, z});
        for (int i = 0; i < 240; ++i) {
            hero->SetAttack();
            frames(1);
        }
        return hero->object().position().z;
    };
    // He starts one unit before the end of the floor, and the blows together must not bring him to
    // 50.
    constexpr float edge = 50;
    EXPECT_LT(strikesFrom(edge - 1), edge);
    EXPECT_TRUE(hero->isGround);

    Ref<Enemy> arm = Template("Prefab/Enemies/Tentacle").createAt({0, 0, 11})->get<Enemy>();
    // The enemy must be a mere obstacle: its animation stands still and its hit points outlast all
    // blows. He starts one unit before it and may neither pass 10.5 nor be pushed back behind 9.9.
    arm->animator->setSpeed(0);
    arm->isBorned = true;
    arm->HP = arm->curHp = 1e6;
    EXPECT_GT(strikesFrom(10), 9.9f);
    EXPECT_LT(hero->object().position().z, 10.5f);
}

TEST_F(HeroStatesTest, AJumpBrokenOffLeavesNothingBehind) {
    hero->SetJump();
    frames(3);
    EXPECT_NE(hero->curGravity, hero->gravity);
    strike(1, HurtType::NormalHurt);
    // No frame lies between the hit and this check: gravity has to be back within the call,
    // whatever state comes next.
    EXPECT_EQ(hero->curGravity, hero->gravity);
}

TEST_F(HeroStatesTest, ABlowInTheAirEndsWithItsState) {
    hero->object().setPosition({0, 4, 0});
    hero->SetAnimation(State::Jump);
    frames(2);
    hero->SetAttack();
    frames(5);
    EXPECT_TRUE(hero->Jumpattacks[0]->object().active());
    // Built by hand, because strike() passes no force.
    AttackParam hit;
    hit.hurtType = HurtType::NormalHurt;
    hit.force = {0, 0, -9};
    hero->ReceiveAttack(hit);
    EXPECT_FALSE(hero->Jumpattacks[0]->object().active());
    EXPECT_EQ(hero->curForceZ, -9);  // its lunge has not taken the push
}

TEST_F(HeroStatesTest, ASlowRollThatIsCutOffSlowsNoOtherClip) {
    hero->startRoll(true);
    frames(4);
    EXPECT_LT(hero->animator->speed(), 1);
    hero->SetAnimation(State::RollLoop);  // a spring takes him
    // The speed belongs to the animator and not to the clip, so the slow roll's value would stay
    // on in RollLoop if leaving the roll did not put it back.
    frames(2);
    EXPECT_EQ(hero->animator->speed(), 1);
}

TEST_F(HeroStatesTest, HeCriesAsItHurts) {
    // The first kind comes again at the end, which shows that the value follows the latest hit in
    // both directions.
    for (HurtType hurt : {HurtType::NormalHurt, HurtType::FlyHurt, HurtType::NormalHurt}) {
        strike(1, hurt);
        frames(2);
        EXPECT_EQ(hero->CurHurtType, hurt);
        statesUntil("Move");
        frames(2);
    }
}

// The stages are checked in the order of the flight: hovering, rising, falling, standing. A list
// begins with the clip at which the one before stopped, which is why JumpUp2 and JumpFly1 occur
// twice.
TEST_F(HeroStatesTest, ASecondJumpGoesForwardUntilHeLands) {
    hero->SetJump();
    frames(5);
    hero->SetJump();
    EXPECT_EQ(statesUntil("JumpUp2"), (std::vector<std::string>{"JumpUp1", "JumpUp2"}));
    vec3 before = hero->object().position();
    frames(3);  // he hovers
    EXPECT_NEAR(hero->object().position().y, before.y, 0.01f);
    EXPECT_GT(hero->object().position().z, before.z + 0.2f);
    EXPECT_EQ(statesUntil("JumpFly1"), (std::vector<std::string>{"JumpUp2", "JumpFly1"}));
    EXPECT_GT(hero->object().position().y, before.y + 2);
    float top = hero->object().position().z;
    EXPECT_GT(top, 1);
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"JumpFly1", "JumpDown", "Move"}));
    float landed = hero->object().position().z;
    EXPECT_GT(landed, top + 1);
    frames(10);
    // Compared exactly: after landing nothing of the forward motion may be left.
    EXPECT_EQ(hero->object().position().z, landed);
}

TEST_F(HeroStatesTest, DeathEndsASkillAndLeadsOnlyToRelive) {
    hero->SetSkill(0);
    frames(12);
    Object& skill = hero->skills[0].MidSkill->object();
    EXPECT_TRUE(skill.active());
    // Damage as large as his full hit points kills him in one hit, here in the middle of a skill.
    strike(hero->HP, HurtType::NormalHurt);
    EXPECT_EQ(statesUntil("WillDead"), (std::vector<std::string>{"Dead2", "WillDead"}));
    EXPECT_FALSE(skill.active());
    // A second chance for him to leave WillDead by himself; he has to stay there until SetRelive.
    frames(60);
    EXPECT_EQ(hero->stateType, State::WillDead);
    hero->SetRelive(true);
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"Relive", "Move"}));
    EXPECT_TRUE(hero->beMove);
}

TEST_F(HeroStatesTest, WhoDiesAsHeRunsLiesWhereHeFell) {
    hero->SetMove(1.f);
    frames(10);
    // The direction is still held when he dies, since StopMove is not called. Being allowed to
    // move again must not make a dead hero run on.
    strike(hero->HP, HurtType::None);
    statesUntil("WillDead");
    const float fell = hero->object().position().z;
    hero->SetMove(true);  // a pit has put him back, and lets him go
    seconds(1);
    EXPECT_EQ(hero->object().position().z, fell);
}

TEST_F(HeroStatesTest, IceStopsASkillOnItsWay) {
    auto ice = std::make_shared<SpecialAttack>();
    ice->type = SpecialType::Ice;
    ice->continueTm = 1;
    // Nobody taps here, so the ice ends by its time of 1. The 50 frames below have to fit into
    // that.
    ice->maxClickNum = 9;
    hero->DodgeRate = 0;
    hero->SetSkill(0);
    frames(5);
    hero->ReceiveAttack(AttackParam(), ice);
    float reached = hero->animator->state().time;
    frames(50);
    EXPECT_EQ(hero->animator->state().time, reached);
    // The list starts with Skill0: after the thaw the interrupted clip goes on to its end instead
    // of being dropped.
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"Skill0", "Move"}));
}

TEST_F(HeroStatesTest, OnlyToesOnALedgeBringHimOntoIt) {
    constexpr float edge = 10, height = 2;
    // The block's top is at 2 and it begins at z 10. From 9.8 his toes touch it and he is moved on
    // to 10.3; over the middle (12) and far away (0) he comes down where he was.
    floor({20, height, 6}, {0, height / 2, edge + 3});
    for (auto [z, landsAt] : {std::pair{edge - 0.2f, edge + 0.3f}, {edge + 2, edge + 2}, {0.f, 0.f}}) {
        hero->object().setPosition({0, height + 1, z});
        hero->SetAnimation(State::Jump);
        statesUntil("JumpDown");
        EXPECT_NEAR(hero->object().position().z, landsAt, 0.01f) << z;
        statesUntil("Move");
    }
}

TEST_F(HeroStatesTest, RennoxFallsLikeARockFromHisLastBlowInTheAir) {
    hero->object().destroy();
    Template("Heroes/GoldKeldran0").createAt({0, 4, 0});
    hero = Player::Instance;
    hero->SetAnimation(State::Jump);
    frames(2);
    // The next blow is number 2. Where the first hero goes on with JumpAttackDown, this one has
    // JumpDownGround.
    hero->CurJumpAttack = 1;
    hero->curJumpAtkTime = 1;
    hero->SetAttack();
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"JumpAttack2", "JumpDownGround", "Move"}));
    EXPECT_EQ(hero->stateType, State::Move);
    EXPECT_LT(hero->object().position().y, 0.1f);
}

TEST_F(HeroStatesTest, RennoxLeavesHisSunlightBehindWithTheField) {
    hero->object().destroy();
    hero = Template("Heroes/GoldKeldran0").createAt(vec3(0))->get<Player>();
    statesUntil("Move");
    hero->CurSkill = 2;
    hero->curHp = 10;
    hero->object().child("Sunlight")->setActive(true);
    frames(2);
    // Taken once the healing has begun. The exact comparison two seconds later allows not a single
    // further gain after he was switched off and on.
    const float healed = hero->curHp;
    EXPECT_GT(healed, 10);
    hero->object().setActive(false);
    hero->object().setActive(true);
    seconds(2);
    EXPECT_EQ(hero->curHp, healed);
}

TEST_F(HeroStatesTest, TolvanesChargeComesBackUnlessADirectionIsHeld) {
    hero->object().destroy();
    hero = Template("Heroes/AnYingFelqua0").createAt(vec3(0))->get<Player>();
    statesUntil("Move");
    for (bool isHeld : {false, true}) {
        hero->object().setPosition(vec3(0));
        hero->ChangeRotation(true);
        frames(2);
        hero->SetSkill(1);
        while (hero->stateType == State::Skill) {
            // The direction is given anew in every frame of the skill.
            if (isHeld) hero->SetMove(1.f);
            frames(1);
        }
        // One check for both rounds: beyond 4 when the direction is held, at most 4 when he comes
        // back.
        EXPECT_EQ(hero->object().position().z > 4, isHeld);
        EXPECT_TRUE(hero->isLookRight) << "to those he struck, or where it is held";
        statesUntil("Move");
        frames(2);
    }
}

TEST_F(HeroStatesTest, HeroWhoIsNotInControlDecidesNothing) {
    strike(1, HurtType::NormalHurt);
    frames(2);
    // The new hero takes over Player::Instance, while the member hero still names the first one.
    // He stays in Hurt for 60 frames and gets out of it within three once he is the instance
    // again.
    enter({0, 0, 5});
    frames(60);
    EXPECT_EQ(hero->stateType, State::Hurt);
    Player::Instance = hero;
    frames(3);
    EXPECT_EQ(hero->stateType, State::Move);
}
