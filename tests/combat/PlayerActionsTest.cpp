/*
 * Presses the hero's buttons and checks what is accepted at once, what is kept for later and what
 * is refused. The tests write fields such as stateType, CurAttack or curatkTime to get into a
 * situation, and call nextAttack() themselves to pass from one blow to the next. willAttack tells
 * whether a press is still waiting.
 */
#include "HeroFixture.h"

namespace {
using State = PlayerStateType;
class PlayerActionsTest : public HeroFixture {};
}  // namespace

TEST_F(PlayerActionsTest, PressesDuringABlowGoOnWithTheCombo) {
    hero->SetAttack();
    frames(2);
    EXPECT_EQ(playing(), "Attack0");
    hero->SetAttack();
    hero->SetAttack();
    std::vector<int> blows;
    // Two presses wait during blow 0, so the loop runs twice and gives 1 and 2. The press after
    // that begins again at 0, as the combo has three blows.
    while (hero->willAttack) {
        hero->nextAttack();
        blows.push_back(hero->CurAttack);
    }
    EXPECT_THAT(blows, testing::ElementsAre(1, 2));
    hero->SetAttack();
    hero->nextAttack();
    EXPECT_EQ(hero->CurAttack, 0);
}

TEST_F(PlayerActionsTest, PressesCountInAComboThatIsTakenUpAgain) {
    // One more blow gives the combo room. The first press takes it up at blow 1, nextAttack() uses
    // the second, and the third must still be waiting.
    hero->attacks.push_back(hero->attacks.back());
    hero->curatkTime = hero->AttackBreakTime;
    for (int press = 0; press < 3; ++press)
        hero->SetAttack();
    EXPECT_EQ(hero->CurAttack, 1);
    hero->nextAttack();
    EXPECT_TRUE(hero->willAttack);
}

TEST_F(PlayerActionsTest, ComboBreaksOffAfterAWhile) {
    // The break lies between the two pauses: after 0.3 seconds blow 1 follows blow 0, after 0.7
    // the combo starts over.
    for (auto [pause, blow] : {std::pair{0.3f, 1}, {0.7f, 0}}) {
        hero->CurAttack = 0;
        hero->curatkTime = hero->AttackBreakTime;
        seconds(pause);
        hero->SetAttack();
        EXPECT_EQ(hero->CurAttack, blow) << pause;
        hero->SetAnimation(State::Move);
        frames(2);
    }
}

TEST_F(PlayerActionsTest, OppositeDirectionTurnsTheNextBlow) {
    hero->SetAttack();
    hero->SetMove(-1.f);
    // The blow under way keeps its direction; the turn comes with the next one.
    EXPECT_TRUE(hero->isLookRight);
    hero->SetAttack();
    hero->nextAttack();
    EXPECT_FALSE(hero->isLookRight);
}

TEST_F(PlayerActionsTest, SkillButtonsWorkInTheirStates) {
    struct Case {
        State state;
        int button;
        bool accepted;
    };
    for (auto [state, button, accepted] : {Case{State::Move, 1, true},
                                           {State::Attack, 0, true},
                                           {State::Jump, 0, true},
                                           {State::Hurt, 0, true},
                                           {State::Skill, 0, false},
                                           {State::RushAttack, 1, false},
                                           {State::WillDead, 0, false}}) {
        // Set anew for each case, because an accepted skill changes the state.
        hero->stateType = state;
        EXPECT_EQ(hero->SetSkill(button), accepted) << int(state);
    }
}

TEST_F(PlayerActionsTest, SecondJumpNeedsHeightInAFall) {
    hero->SetJump();
    frames(2);
    EXPECT_EQ(playing(), "JumpUp1");
    hero->SetJump();
    EXPECT_TRUE(hero->isNextJump);
    for (auto [height, accepted] : {std::pair{0.5f, false}, {3.f, true}}) {
        // Cleared so that the answer belongs to the press in this round: refused at height 0.5,
        // accepted at 3.
        hero->isNextJump = false;
        hero->PlayAnimation("JumpFly0");
        hero->object().setPosition({0, height, 0});
        frames(2);
        hero->SetJump();
        EXPECT_EQ(hero->isNextJump, accepted) << height;
    }
}

TEST_F(PlayerActionsTest, FinisherNeedsAndEmptiesTheGauge) {
    EXPECT_FALSE(hero->BeCanUseFatalSkill());
    World::create("panel").add<GamePanel>();
    hero->DodgeAddAttackCnt = 2;
    hero->attackDodgeAddNum = 60;
    // Even if two hits were needed for one gain of 60, four would give 120, so the gauge has to
    // stop at 100.
    for (int hit = 0; hit < 4; ++hit)
        hero->SetAddDodge();
    EXPECT_EQ(level->CurDodgeRate, 100);
    EXPECT_TRUE(hero->BeCanUseFatalSkill());
    hero->SetFatalSkill();
    EXPECT_EQ(hero->stateType, State::FatalSkill);
    EXPECT_EQ(level->CurDodgeRate, 0);
    EXPECT_EQ(level->KOCounts, 1);
}
