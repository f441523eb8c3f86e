#include "LevelRun.h"

// The road with one of each mechanism, from its start to its end.
TEST_F(LevelRun, all_mechanisms) {
    endProgram();
    Scenes::load("PracticeWorld");
    playUntil("the hero", 5,
              [] { return Player::Instance && Player::Instance->stateType == PlayerStateType::Move; });
    Fighter fighter;
    std::set<std::string_view> shown;
    float lastZ = 0;
    playUntil("the end of the road", 90, [&] {
        fighter.play();
        const Player& hero = *Player::Instance;
        for (auto [name, isNow] : {std::pair("push", hero.stateType == PlayerStateType::Sokoban),
                                   std::pair("climb", hero.stateType == PlayerStateType::ClimbWall),
                                   std::pair("fly", hero.stateType == PlayerStateType::RollLoop),
                                   std::pair("lever", hero.stateType == PlayerStateType::OpenDoor),
                                   std::pair("ride", bool(hero.movePlaneTF))})
            if (isNow && shown.insert(name).second && Pictures::wanted()) run(0.25f), picture(name);
        lastZ = hero.object().position().z;
        return lastZ > World::find("end")->position().z;
    });
    EXPECT_THAT(shown, testing::ElementsAre("climb", "fly", "lever", "push", "ride")) << "up to " << lastZ;
    EXPECT_FALSE(Player::Instance->movePlaneTF);
    EXPECT_TRUE(Player::Instance->isGravity);
}
