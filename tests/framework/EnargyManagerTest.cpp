/*
 * Checks a store of points that fills up by the clock, also for the time between two runs of the
 * game. Each case writes the saved values first, then builds a new world whose store reads them
 * against a clock fixed at noon. Without the fixed clock the points regained would depend on when
 * the test runs.
 */
#include "framework/EnargyManager.h"

#include <gtest/gtest.h>

#include "engine/services/Preferences.h"

namespace {

class EnargyManagerTest : public testing::Test {
protected:
    static constexpr DateTime noon{2026, 5, 4, 12, 0, 0};

    void SetUp() override { Clock::set(noon); }
    void TearDown() override { Clock::set({}); }
    // The game with a store of this cap, started and run for a frame.
    static EnargyManager& start(int cap) {
        // The old store goes with its world, so the new one knows only what the Preferences hold.
        // The cap is set before the frame in which the store starts.
        World::reset();
        auto& store = World::create("stamina").add<EnargyManager>();
        store.MAX_NUM = cap;
        frame();
        return store;
    }
    static void frame() {
        World::runFirstFrames();
        World::runFrames();
    }
    static void save(int count, const std::string& start) {
        Preferences::setInt("curEnargy", count);
        Preferences::setText("startEnargyTime", start);
        Preferences::setText("beEnaryTime", "1");
    }
};

TEST_F(EnargyManagerTest, ComesBackByTheClockAlsoWhileTheGameIsClosed) {
    struct Case {
        const char* name;
        std::string start;
        int count, shown;
        const char* left;
    };
    // A point takes five minutes: from 11:48:20 to noon are 700 s, which gives two points and
    // leaves 200 s of the third, or 03:20. The night would bring 120 points but stops at the cap
    // of 20. A start in the future or an unreadable one brings nothing, and a full wait begins.
    for (const Case& c : {Case{"two points and a part", "2026-05-04 11:48:20", 5, 7, "03:20"},
                          Case{"a night", "2026-05-04 02:00:00", 3, 20, "05:00"},
                          Case{"a clock set back", "2026-05-05 12:00:00", 3, 3, "05:00"},
                          Case{"a start that can't be read", "yesterday", 3, 3, "05:00"}}) {
        save(c.count, c.start);
        EnargyManager& store = start(20);
        EXPECT_EQ(store.CurEnargy(), c.shown) << c.name;
        EXPECT_EQ(store.getSubTime(), c.left) << c.name;
    }
}

TEST_F(EnargyManagerTest, StartsFullAndStopsAtNothing) {
    EnargyManager& store = start(1);
    EXPECT_TRUE(store.updateEnargy(-1));
    // Spending from an empty store is refused and leaves the count at 0.
    EXPECT_FALSE(store.updateEnargy(-1));
    EXPECT_EQ(store.CurEnargy(), 0);
    store.AddEnargy(950);
    store.AddEnargy(100);
    // The cap of 1 does not hold back points that are given; the sum of 1050 is cut at 999.
    EXPECT_EQ(store.CurEnargy(), 999);
    EXPECT_EQ(start(1).CurEnargy(), 999) << "read back at the next start";
}

}  // namespace
