/*
 * Puts a hero into a pit and checks the harm it does, which moves it interrupts, and how he gets
 * out or is put back on the road. The pit is a trigger, so contact shows only after frames have
 * run; moving the hero and stepping go together. Tests that need a GameSceneManager set its
 * Instance by hand, as its object stays inactive.
 */
#include "level/road/GroundBoard.h"

#include "../combat/HeroFixture.h"
#include "level/road/JumpBoard.h"

// A hero beside a pit of fire between z 5 and 9.
class BottomTile : public HeroFixture {
protected:
    GroundBoard& pit(bool isReset) {
        // Created inactive, so that the collider and all fields are set before the board wakes.
        Object& object = World::createInactive("pit");
        object.setPosition({0, 0.5f, 7});
        // A length of 4 around z 7 reaches from 5 to 9.
        object.setLocalScale({4, 1, 4});
        object.add<BoxCollider>().isTrigger = true;
        auto& board = object.add<GroundBoard>();
        board.isBottom = true;
        board.isReset = isReset;
        board.damageNum = 10;
        object.setActive(true);
        return board;
    }
    void standAt(float z) {
        hero->object().setPosition({0, 0.1f, z});
        frames(2);
    }
};

TEST_F(BottomTile, HurtsAtOnceAndThenAtItsInterval) {
    pit(false);
    standAt(7);
    EXPECT_FLOAT_EQ(hero->curHp, 90);
    // No second hit after 1.8 s, but one by 2.2 s: the interval lies between.
    seconds(1.8f);
    EXPECT_FLOAT_EQ(hero->curHp, 90);
    seconds(0.4f);
    EXPECT_FLOAT_EQ(hero->curHp, 80);

    standAt(0);
    seconds(3);
    EXPECT_FLOAT_EQ(hero->curHp, 80);
    // Coming back hurts at once; he doesn't wait out what was left of the interval.
    standAt(7);
    EXPECT_FLOAT_EQ(hero->curHp, 70);
}

TEST_F(BottomTile, StopsARollButNoSkill) {
    pit(false);
    // The state he enters with and the one he must have afterwards: the roll is cut off, the skill
    // goes on.
    for (const auto& [doing, then] : {std::pair(PlayerStateType::RushAttack, PlayerStateType::Move),
                                      {PlayerStateType::Skill, PlayerStateType::Skill}}) {
        standAt(0);
        hero->SetAnimation(doing);
        standAt(7);
        EXPECT_EQ(hero->stateType, then);
    }
}

// He leaves the field, is thrown out by a spring, or it is switched off.
TEST_F(BottomTile, LetsHimGoHoweverHeLeaves) {
    auto& scene = World::createInactive("scene").add<GameSceneManager>();
    GameSceneManager::Instance = scene;
    GroundBoard& mud = pit(false);
    // Each way is called with true to leave and with false to undo it.
    for (const std::function<void(bool)>& leaves : {
             std::function([&](bool is) { hero->object().setActive(!is); }),
             std::function([&](bool is) { hero->moveControl->setEnabled(!is); }),
             std::function([&](bool is) { mud.object().setActive(!is); }),
         }) {
        standAt(7);
        EXPECT_TRUE(scene.isStayhurt);
        leaves(true);
        frames(1);
        EXPECT_FALSE(scene.isStayhurt);
        const float left = hero->curHp;
        // Longer than the interval, so a contact that wasn't ended would cost him health.
        seconds(3);
        EXPECT_EQ(hero->curHp, left);
        // Moved out before the way is undone, or he would be back in the pit.
        hero->object().setPosition(vec3(0));
        leaves(false);
        frames(2);
    }
}

TEST_F(BottomTile, PutsAFallenHeroBackOntoTheRoad) {
    auto& scene = World::createInactive("scene").add<GameSceneManager>();
    Object& point = World::create("point");
    point.setPosition({0, 0.1f, 3});
    scene.listReBirthPos = {point};
    GameSceneManager::Instance = scene;
    pit(true);
    hero->DodgeRate = 1;  // luck keeps nobody from a fall
    // He falls in the middle of a jump, which must end too, or the jump further down would fail.
    hero->SetJump();
    standAt(7);
    EXPECT_FLOAT_EQ(hero->object().position().z, 3);
    hero->SetMove(1.f);  // he still holds the key that led him there
    EXPECT_EQ(hero->curSpeedZ, 0);
    seconds(3);
    hero->SetMove(1.f);
    EXPECT_GT(hero->curSpeedZ, 0);
    // The fall has cost him damageNum once, 100 - 10, and nothing during the three seconds since.
    EXPECT_FLOAT_EQ(hero->curHp, 90);
    hero->SetJump();
    EXPECT_EQ(hero->stateType, PlayerStateType::Jump);

    seconds(2);
    standAt(7);
    // Switched off while he still can't move after the fall; that must not outlast his absence.
    hero->object().setActive(false);  // his partner takes over at once
    seconds(1);
    hero->object().setActive(true);
    EXPECT_TRUE(hero->beMove);
}

TEST(JumpBoard, TheFirstOneNumbersItsChain) {
    std::vector<JumpBoard*> boards;
    for (int i = 0; i < 3; ++i)
        boards.push_back(&World::createInactive("board").add<JumpBoard>());
    // The links are complete before any board wakes, so the first can number all from 1 to 3.
    for (size_t i = 1; i < boards.size(); ++i) {
        boards[i]->left = boards[i - 1];
        boards[i - 1]->right = boards[i];
    }
    for (JumpBoard* board : boards)
        board->object().setActive(true);
    EXPECT_EQ(boards[0]->index, 1);
    EXPECT_EQ(boards[2]->index, 3);
}
