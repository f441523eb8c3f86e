/*
 * Checks the player's score, which starts at 200, falls when the player stays away and decides the
 * player type. scoreAt() sets the clock and starts a new manager, while the preferences stay, so
 * two calls in a row act like two starts of the game.
 */
#include "data/PlayerScoreManager.h"

#include <gmock/gmock.h>

#include "engine/services/Preferences.h"
#include "framework/Clock.h"

namespace {

class PlayerScoreManagerTest : public testing::Test {
protected:
    // Undoes the set clock, so that the tests after this one do not inherit the date.
    ~PlayerScoreManagerTest() override { Clock::set({}); }
    // Starts the game at that moment.
    static int scoreAt(const DateTime& moment) {
        // Set first, because the manager compares the dates when it starts.
        Clock::set(moment);
        World::reset();
        return World::create("score").add<PlayerScoreManager>().PlayerScore();
    }
};

TEST_F(PlayerScoreManagerTest, WholeDaysAwayCostPoints) {
    struct Case {
        DateTime last, now;
        int score;
    };
    // From the 10th at 20:00 to the 13th at 9:00 it is 61 hours, two whole days, which cost 100.
    // The 9 hours over midnight cost nothing, and after weeks the score stops at 0.
    const Case cases[] = {
        {{2026, 1, 10, 20}, {2026, 1, 13, 9}, 100},  {{2026, 1, 10, 23}, {2026, 1, 11, 8}, 200},
        {{2026, 12, 31, 12}, {2027, 1, 2, 13}, 100}, {{2026, 1, 10, 20}, {2026, 3, 1}, 0},
        {{2027, 1, 10}, {2026, 12, 1}, 200},  // the clock was set back
    };
    for (const Case& c : cases) {
        // Makes the next start a first one, with no date or score from the row before.
        Preferences::deleteAll();
        EXPECT_EQ(scoreAt(c.last), 200);
        EXPECT_EQ(scoreAt(c.now), c.score) << c.now.text();
        // The same absence must not be charged twice.
        EXPECT_EQ(scoreAt(c.now), c.score) << "the second start of " << c.now.text();
    }
}

TEST_F(PlayerScoreManagerTest, ADamagedDateCostsNothing) {
    Preferences::setText("curDayOfPlay", "yesterday");
    EXPECT_EQ(scoreAt({2026, 1, 10}), 200);
    // The start before has replaced the damaged date, so two days later the loss is counted as
    // usual.
    EXPECT_EQ(scoreAt({2026, 1, 12}), 100);
}

TEST_F(PlayerScoreManagerTest, TheFirstRangeThatHoldsTheScoreCounts) {
    scoreAt({2026, 1, 10});
    auto manager = PlayerScoreManager::instance;
    EXPECT_EQ(manager->GetPlayerType(), PlayerType::纯强弹用户);
    // Each row holds the upper bound, then the lower one, and the upper one is excluded: 200
    // belongs to the second row and 199 to the first.
    manager->typeInfos = {{PlayerType::广告用户, 200, 0}, {PlayerType::默认用户, 300, 200}};
    EXPECT_EQ(manager->GetPlayerType(), PlayerType::默认用户);
    manager->AddPlayerScore(-1);
    EXPECT_EQ(manager->GetPlayerType(), PlayerType::广告用户);
}

}  // namespace
