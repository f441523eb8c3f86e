#include "../GameRun.h"
#include "playtest/Visit.h"

// At least one level of each chapter, and those in which new troops are met, from start to end, by keys. How
// hard the levels are ./playtest tells.
class Campaign : public GameRun, public testing::WithParamInterface<int> {};

TEST_P(Campaign, its_levels_can_be_won) {
    Visit visit;
    visit.index = GetParam();
    visit.isImmortal = true;
    const Visit::Result result = visit.play();
    EXPECT_TRUE(result.isWon) << "up to " << result.place << ", " << result.seconds << " s";
}

INSTANTIATE_TEST_SUITE_P(Levels, Campaign,
                         testing::Values(1, 2, 6, 7, 8, 9, 10, 13, 15, 16, 18, 20, 21, 25, 31, 37));
