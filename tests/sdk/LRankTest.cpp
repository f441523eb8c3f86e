/*
 * Checks how the best score and distance of a day are kept, and how a rank reply becomes rows to
 * show. The first test sets the clock itself and plays its cases in order, each one starting from
 * what those before it have stored.
 */
#include "sdk/LRank.h"

#include <gmock/gmock.h>

#include "data/LPlayerUtils.h"
#include "framework/Clock.h"

TEST(LRankTest, TheBestOfTheDayBeginsAnewOnAnotherDay) {
    struct Case {
        DateTime now;
        int before, score, distance;  // the best score as the game starts, and what is played then
        bool isBestScore, isBestDistance;
    };
    // The second case finds 900 from the first, as the day is the same; the third finds 0. The
    // last is a month after the fourth but also on a 7th, so the distance of 1 still stands and
    // isn't beaten by another 1.
    const Case cases[] = {
        {{2026, 5, 5}, 0, 900, 70, true, true}, {{2026, 5, 5}, 900, 800, 70, false, false},
        {{2026, 5, 6}, 0, 100, 90, true, true}, {{2026, 5, 7}, 0, 0, 1, false, true},
        {{2026, 6, 7}, 0, 5, 1, true, false},  // only the day of the month counts
    };
    for (const Case& c : cases) {
        Clock::set(c.now);
        LRank::Initialize();
        EXPECT_EQ(LRank::highestScore, c.before) << c.now.text();
        EXPECT_EQ(LRank::SaveScore(c.score), c.isBestScore) << c.now.text();
        EXPECT_EQ(LRank::SaveDistance(c.distance), c.isBestDistance) << c.now.text();
    }
    Clock::set({});
    // These bests outlast the change of day: 900 is from the first day, 90 from the second.
    EXPECT_EQ(LPlayerUtils::GetInt("highestScore_keep", 0), 900);
    EXPECT_EQ(LPlayerUtils::GetInt("highestDistance_keep", 0), 90);
}

TEST(LRankTest, RanksShowThePlayerAsHimself) {
    std::vector<std::string> rows;
    LRank::OnGotRankDataCB = [&](const LRankData& data) {
        rows = {data.overTime, data.userCount};
        for (const LRankUser& user : data.rankUsers)
            rows.push_back(fmt::format("{} {} {}", user.rank, user.nickName, user.score));
    };
    LRank::OnGotRankData("rubbish");
    EXPECT_TRUE(rows.empty());
    // 93780 seconds are 86400 + 7200 + 180, so one day, two hours and three minutes. The count is
    // shown as 100000+ from a limit on. The second row has the player's own uid, 7, and is named
    // "我" (me) without needing a nickname.
    LRank::OnGotRankData(R"({"status": 1, "data": {"time": 93780, "count": 200000, "myrank": {"uid": 7},
        "ranks": [{"rank": 1, "score": 90, "uid": 3, "nickname": "Ann"}, {"rank": 2, "score": 80, "uid": 7}]}})");
    // The callback is static and writes into a local list, so it must not stay behind.
    LRank::OnGotRankDataCB = nullptr;
    EXPECT_THAT(rows, testing::ElementsAre("1天2时3分", "100000+", "1 Ann 90", "2 我 80"));
}
