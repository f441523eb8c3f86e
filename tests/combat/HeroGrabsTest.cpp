/*
 * Checks what can hold the hero: stun, ice, a dog's bite, a boss's mouth, bonds, black holes and a
 * pull. A grab goes in through seize or through the hero's own methods; taps, time, distance or
 * death end it. statesUntil lets the game run until a state is reached and returns those passed,
 * beginning with the present one, so whole paths can be compared. Rounds of a test share one hero:
 * many bring him back to Move first, and cases that leave him dead or winning come last.
 */
#include "battle_ui/TimeReduce.h"
#include "combat/BlackHole.h"
#include "combat/Strike.h"
#include "CombatFixture.h"
#include "enemies/bosses/Ombrekk.h"
#include "enemies/troops/Dog.h"
#include "HeroStage.h"

namespace {

using State = PlayerStateType;

class HeroGrabsTest : public HeroStage {
protected:
    HeroGrabsTest() {
        hero->DodgeRate = hero->CritRate = 0;  // a hole strikes him with his own chance
        hero->HP = hero->curHp = 100;
    }

    static std::shared_ptr<SpecialAttack> grab(SpecialType type, float seconds, Ref<Object> by = {}) {
        auto grab = std::make_shared<SpecialAttack>();
        grab->type = type;
        grab->continueTm = seconds;
        // Three taps free him, so tap(2) is one too few.
        grab->maxClickNum = 3;
        grab->divorceMinTm = 0.5f;
        grab->specialObj = by;
        return grab;
    }
    // The blow itself is empty: what counts is the grab that comes with it.
    void seize(const SpecialAttackPtr& grab) { hero->ReceiveAttack(AttackParam(), grab); }
    void tap(int times) {
        for (int i = 0; i < times; ++i)
            hero->QuickClick();
    }
    // Whoever holds him says how much time is left: only then taps free him.
    void showTimeLeft() {
        hero->SpawnTimeReduce();
        hero->tr = data->timeReduceObj.create()->get<TimeReduce>();
    }
    template <class Kind>
    static Ref<Dummy<Kind>> holder(float z) {
        Object& object = World::createInactive("holder");
        object.setPosition({0, 0, z});
        auto& kind = object.add<Dummy<Kind>>();
        // The two states that the bite test looks for in curStateType.
        kind.allTypes = {EnemyStateType::BiteOver, EnemyStateType::BiteHurt};
        object.setActive(true);
        return kind;
    }
};

}  // namespace

TEST_F(HeroGrabsTest, StunLastsItsTimeAndNothingWorksMeanwhile) {
    seize(grab(SpecialType::Stun, 1));
    hero->SetAttack();
    hero->SetJump();
    EXPECT_FALSE(hero->SetSkill(0));
    seconds(0.9f);
    // At 0.9 of 1 second he is still stunned, and the attack, jump and skill asked for before have
    // changed nothing.
    EXPECT_EQ(hero->stateType, State::Stun);
    EXPECT_TRUE(hero->isHeld());
    statesUntil("Move");
    EXPECT_FALSE(hero->isHeld());
    frames(2);
    hero->SetAttack();
    EXPECT_EQ(hero->stateType, State::Attack);

    // Only a heavy blow wakes him, however strong its striker is.
    hero->HP = hero->curHp = 1e6f;
    Ref<Enemy> striker = holder<Enemy>(3);
    for (int attack : {10, 10000})
        for (bool isHeavy : {false, true}) {
            striker->AttackBase = attack;
            seize(grab(SpecialType::Stun, 9));
            AnimaPoint blow;
            // The argument decides, not the damage: 10000 * 1.2 = 12000 leaves him stunned, while
            // a heavy blow from a striker with 10 wakes him.
            blow.AttackArgument = isHeavy ? hero->FlyRollHurtForce : 1.2f;
            hero->ReceiveAttack(Strike::of(*striker, blow));
            EXPECT_EQ(hero->stateType, isHeavy ? State::Hurt : State::Stun) << attack;
        }
}

TEST_F(HeroGrabsTest, WhateverTakesHimAwayBreaksTheIce) {
    for (bool isWon : {false, true}) {
        seize(grab(SpecialType::Ice, 1));
        EXPECT_TRUE(hero->IceBody[0]->active());
        if (isWon)
            hero->SetAnimation(State::Win);
        else
            EXPECT_TRUE(hero->OmbrekkSetPlayerStopMoving());
        EXPECT_FALSE(hero->IceBody[0]->active());
        EXPECT_EQ(hero->curGravity, hero->gravity);
        // Longer than the ice would have lasted: the end of its time mustn't pull him out of the
        // new state.
        seconds(2);
        EXPECT_EQ(hero->stateType, isWon ? State::Win : State::Bind);
        statesUntil(isWon ? "Win0" : "Move");
    }
}

TEST_F(HeroGrabsTest, ABiteEndsByTapsByTimeOrByDeath) {
    struct Case {
        const char* name;
        std::function<void()> act;
        std::vector<std::string> states;
        EnemyStateType dog;
    };
    for (auto& [name, act, states, dogs] : std::vector<Case>{
             {"breaks free",
              [&] { tap(3); },
              {"Struggle", "StruggleDivorce", "Move"},
              EnemyStateType::BiteHurt},
             {"too few taps",
              [&] { tap(2); },
              {"Struggle", "StruggleOver", "Move"},
              EnemyStateType::BiteOver},
             {"dies",
              [&] { hero->curHp = 0; },
              {"Struggle", "StruggleDead", "WillDead"},
              EnemyStateType::BiteOver},
         }) {
        SCOPED_TRACE(name);
        Ref<Dummy<Dog>> dog = holder<Dog>(4);
        seize(grab(SpecialType::BeBitten, 2, dog->object()));
        frames(3);
        EXPECT_EQ(hero->animator->state().name, "BittenStart");
        // Until now the dog was 4 away and he stayed in BittenStart. Only when it is brought to
        // him does the struggle begin.
        dog->object().setPosition(hero->object().position());
        frames(2);
        showTimeLeft();
        act();
        EXPECT_EQ(statesUntil(states.back()), states);
        EXPECT_EQ(dog->curStateType, dogs);
        EXPECT_EQ(hero->curSpecialType, SpecialType::None);
    }
    // The last case let him die, which fails the level.
    EXPECT_EQ(GameManager::gamestate, GameState::Failed);
}

TEST_F(HeroGrabsTest, WhoeverIsKilledWhileADogLetsHimGoFallsAfterwards) {
    for (std::string moment : {"BittenStart", "StruggleDivorce", "StruggleOver"}) {
        SCOPED_TRACE(moment);
        const bool isHeld = moment != "BittenStart";  // else the dog never gets to him
        Ref<Dummy<Dog>> dog = holder<Dog>(isHeld ? 0 : 9);
        seize(grab(SpecialType::BeBitten, 1, dog->object()));
        if (isHeld) statesUntil("Struggle");
        showTimeLeft();
        // Without taps the grab's one second runs out, which leads to StruggleOver instead.
        if (moment == "StruggleDivorce") tap(3);
        statesUntil(moment);
        // Far more than his 100 hit points, so it kills him in whichever state he is; the fall
        // itself may come some states later.
        strike(1e6f, HurtType::NormalHurt);
        EXPECT_EQ(statesUntil("WillDead").back(), "WillDead");
        hero->SetRelive(true);
        // Otherwise the blow of the next round might not hurt the revived hero.
        hero->isInvincible = false;
        statesUntil("Move");
    }
}

TEST_F(HeroGrabsTest, ABiteThatMissesLetsHimGo) {
    Ref<Dummy<Dog>> dog = holder<Dog>(4);
    // The dog stays 4 away, so no struggle comes, and BittenStart leads straight back to Move
    // although the grab is given 20 seconds.
    seize(grab(SpecialType::BeBitten, 20, dog->object()));
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"BittenStart", "Move"}));
}

TEST_F(HeroGrabsTest, TheMouthHoldsHimAndDropsHimWhereHeWasCaught) {
    struct Case {
        const char* name;
        std::function<void()> act;
        std::string end;
    };
    for (auto& [name, act, end] : std::vector<Case>{
             {"taps", [&] { tap(3); }, "BindDivorce"},
             {"waits", [] {}, "BindOver"},
             {"dies", [&] { hero->curHp = 0; }, "Dead2"},
         }) {
        SCOPED_TRACE(name);
        Ref<Dummy<Ombrekk>> boss = holder<Ombrekk>(9);
        boss->object().setPosition({-2, 4, 9});
        hero->object().setPosition({0, 0, 3});
        frames(2);
        // The steps follow one another as in a whole attack: he is stopped, then drawn towards the
        // mouth, and seized while he flies. The drawing is switched off once the grab has him.
        ASSERT_TRUE(hero->OmbrekkSetPlayerStopMoving());
        frames(3);
        EXPECT_EQ(hero->animator->state().name, "BindStart");
        hero->SetPlayerMoveToMonsterMouth(true, boss->object());
        statesUntil("BindFlyState");
        seconds(0.5f);
        seize(grab(SpecialType::Bind, 1.5f, boss->object()));
        hero->SetPlayerMoveToMonsterMouth(false, {});
        statesUntil("Binding");
        frames(2);
        // Exactly where the boss is: 4 up and 2 beside his lane.
        EXPECT_EQ(hero->object().position(), vec3(-2, 4, 9));
        showTimeLeft();
        act();
        EXPECT_EQ(statesUntil(end), (std::vector<std::string>{"Binding", "BindDrop", end}));
        // Back in his lane at x 0 and down on the ground, though he was held at x -2.
        EXPECT_NEAR(hero->object().position().x, 0, 0.01f);
        EXPECT_LT(hero->object().position().y, 0.2f);
        EXPECT_EQ(boss->hits.size(), end == "BindDivorce" ? 3u : 0u);  // the boss feels each tap
        if (end != "Dead2") statesUntil("Move");
        EXPECT_EQ(hero->curSpecialType, SpecialType::None);
    }
}

TEST_F(HeroGrabsTest, NobodyStaysSeizedWhenTheTentacleIsGone) {
    // Nobody seizes him after this, so BindStart has to end by itself.
    ASSERT_TRUE(hero->OmbrekkSetPlayerStopMoving());
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"BindStart", "Move"}));
    hero->SetBind(true, 0.5f);
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"BindStart", "Hurt1", "Move"}));

    // Hits free nobody who is bound for a time.
    hero->SetBind(true, 0.5f);
    frames(5);
    strike(1, HurtType::FlyHurt);
    // Five frames and these 0.3 seconds are still within the 0.5 of the bond, so the blow has had
    // time to free him if it could.
    seconds(0.3f);
    EXPECT_EQ(hero->stateType, State::Bind);
    statesUntil("Move");
}

TEST_F(HeroGrabsTest, AnEnemysHoleDrawsHimInAndHisLegsTakeHimOut) {
    // Opens an enemy's hole in his lane. It draws from up to 4 away, has a radius of 0.6 itself,
    // and takes 1 hit point every 0.5 seconds without a hurt state.
    auto open = [&](float z) {
        Object& hole = World::createInactive("hole");
        hole.setPosition({0, 0, z});
        BlackHole& black = hole.add<BlackHole>();
        black.selfType = SelfType::Enemy;
        black.attractRadius = 4;
        black.holeRadius = 0.6f;
        black.MiddleCenterTF = World::create("middle", hole);
        black.MiddleCenterTF->setLocalPosition({0, 1, 0});
        black.specialAttack = grab(SpecialType::Attract, 2, hole);
        black.specialAttack->damageIntervalTm = 0.5f;
        black.damagePoint->Value = 1;
        black.damagePoint->hurtType = HurtType::None;
        hole.setActive(true);
        return Ref<Object>(hole);
    };
    Ref<Object> hole = open(3);
    open(30);  // too far away to do anything
    EXPECT_EQ(statesUntil("WindMiddle"), (std::vector<std::string>{"WindIdle", "WindMiddle"}));
    frames(2);
    // The hole's place plus its middle: (0, 0, 3) + (0, 1, 0). Just one beat has struck by now,
    // hence 99 hit points.
    EXPECT_EQ(hero->object().position(), vec3(0, 1, 3));
    EXPECT_EQ(hero->curHp, 99);
    statesUntil("Move");
    EXPECT_FALSE(hole->active());
    EXPECT_EQ(hero->attractSpeedRate, 0);
    EXPECT_NEAR(hero->object().position().z, 3, 0.1f);

    // Out of its reach he is free, and stays where he is.
    hole = open(hero->object().position().z - 3.5f);
    frames(3);
    EXPECT_EQ(hero->stateType, State::WindAttract);
    hero->object().setPosition({0, 0, 9});
    statesUntil("Move");
    EXPECT_NEAR(hero->object().position().z, 9, 0.2f);
    hole->setActive(false);

    // Nobody whirls around in one that has closed.
    hole = open(9);
    statesUntil("WindMiddle");
    hole->setActive(false);
    frames(2);
    EXPECT_EQ(hero->stateType, State::Move);

    // One whom it can't seize isn't struck in every frame, nor lost where he stands right in it, and keeps
    // his lane.
    level->CurIsUsePet = true;
    hero->curHp = 100;
    hole = open(9);
    // Half a unit beside his lane, so a pull towards it would show as a change of x.
    hole->setPosition({-0.5f, 0, 9});
    seconds(1.2f);
    // Beats at 0, 0.5 and 1 second take 1 each, which leaves 97. A strike in every frame would
    // take far more.
    EXPECT_GE(hero->curHp, 97);
    // Along his lane the way to the hole has hardly any length here. Normalising a way of length
    // zero would give NaN, and his place would be lost.
    EXPECT_TRUE(std::isfinite(hero->object().position().z));
    EXPECT_EQ(hero->object().position().x, 0);
}

TEST_F(HeroGrabsTest, APulledHeroIsFreeAgainHoweverItEnds) {
    Object& there = World::create("there");
    there.setPosition({0, 0, 5});
    // SetAdsorption isn't called with false afterwards: the pull has to end by itself and give
    // beMove back to him.
    hero->SetAdsorption(true, there);
    seconds(0.9f);
    EXPECT_NEAR(hero->object().position().z, 5, 0.2f);
    EXPECT_FALSE(hero->beMove);
    EXPECT_EQ(statesUntil("Move"), (std::vector<std::string>{"Adsorption", "WakeUp", "Move"}));
    EXPECT_TRUE(hero->beMove);
}
