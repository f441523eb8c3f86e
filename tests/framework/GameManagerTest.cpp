/*
 * Checks when the login reward is due and which day of the week of rewards it is, from the saved
 * count and the saved day. The cases run on one GameManager, each after writing its own two
 * values.
 */
#include "framework/start/GameManager.h"

#include <gtest/gtest.h>

#include "engine/services/Preferences.h"
#include "framework/Clock.h"

namespace {

TEST(GameManagerTest, AskForTheLoginRewardOnceADay) {
    // 10 May is day 130 of 2026: 120 days up to the end of April, and 10.
    constexpr int today = 130;
    Clock::set(DateTime{2026, 5, 10, 12});
    struct {
        int taken, day;  // as saved
        bool isDue;
        int current;
    } cases[] = {
        {0, 0, true, 1},      // the first start
        {0, today, true, 0},  // nothing taken yet
        {3, today, false, 3}, {3, today - 1, true, 4}, {6, today - 1, true, 7},
        {7, today, false, 7}, {7, today - 1, true, 1},  // the next week
    };
    GameManager& game = World::create("GameManager").add<GameManager>();
    // With a reward taken yesterday the next is due, so 3 leads to 4, and 7 starts again at 1.
    // With one taken today the number stays.
    for (auto& [taken, day, isDue, current] : cases) {
        Preferences::setInt("testA", taken);
        Preferences::setInt("saveGetLoginRewardDay", day);
        EXPECT_EQ(game.showSevenLogin(), isDue) << taken << " " << day;
        EXPECT_EQ(game.curRewardDayNum, current) << taken << " " << day;
    }
    // The last case was saved with 7 taken, so the new week has set the saved count back to 0.
    EXPECT_EQ(Preferences::getInt("testA"), 0);
    EXPECT_TRUE(game.beGetFirstSevenDay);
    Clock::set({});
}

}  // namespace
