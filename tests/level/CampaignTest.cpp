#include "../GameRun.h"
#include "playtest/Visit.h"

// One level of each chapter, from its start to its end, by keys. How hard the levels are ./playtest tells.
class Campaign : public GameRun, public testing::WithParamInterface<int> {};

TEST_P(Campaign, its_levels_can_be_won) {
    Visit visit;
    visit.index = GetParam();
    visit.isImmortal = true;
    const Visit::Result result = visit.play();
    EXPECT_TRUE(result.isWon) << "up to " << result.place << ", " << result.seconds << " s";
}

INSTANTIATE_TEST_SUITE_P(Levels, Campaign, testing::Values(1, 9, 10, 15, 20, 25, 31, 37));
