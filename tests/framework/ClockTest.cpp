/*
 * Checks the arithmetic and the text form of dates, the question whether a new day has begun, and
 * how pauses combine with the time scales. Clock and TimeScale are called without an object, so
 * what one test sets would still stand in the next; the clock is therefore set to an empty date at
 * the end.
 */
#include "framework/Clock.h"

#include <gtest/gtest.h>

#include "engine/core/Time.h"
#include "framework/TimeScale.h"

TEST(ClockTest, DatesKeepTheirTextAndCountDays) {
    DateTime newYearsEve{2028, 12, 31, 23, 59, 30};
    EXPECT_EQ(newYearsEve.dayOfYear(), 366);
    EXPECT_EQ(newYearsEve.plusSeconds(60).text(), "2029-01-01 00:00:30");
    EXPECT_EQ(DateTime::parse(newYearsEve.text()), newYearsEve);
    EXPECT_EQ(newYearsEve.plusSeconds(60).secondsSince(newYearsEve), 60);
    for (const char* text :
         {"", "yesterday", "2026-02-30 00:00:00", "2026-13-01 00:00:00", "2026-01-01 24:00:00"})
        EXPECT_FALSE(DateTime::parse(text)) << text;
}

TEST(ClockTest, ANewDayIsALaterDayOrYear) {
    Clock::set(DateTime{2027, 1, 1, 8, 0, 0});
    EXPECT_TRUE(Clock::isNewDay({2026, 12, 31, 23, 0, 0}));
    EXPECT_TRUE(Clock::isNewDay(DateTime::minimum()));
    EXPECT_FALSE(Clock::isNewDay({2027, 1, 1, 0, 0, 0}));
    Clock::set({});
}

TEST(TimeScaleTest, PausesNestAndNoSlowMotionEndsThem) {
    TimeScale::SetPause(true);
    TimeScale::SetPause(true);
    TimeScale::SetNormalTimeScale(0.5f);
    TimeScale::SetPause(false);
    engine::Time::setSlowMotion(0.5f);
    // Two pauses and one release leave one pause, and neither the new normal scale nor the slow
    // motion set meanwhile may end it.
    EXPECT_EQ(engine::Time::scale(), 0);
    TimeScale::SetPause(false);
    // One release more than there were pauses is ignored: the scale is then 0.5 normal times 0.5
    // slow motion, 0.25.
    TimeScale::SetPause(false);
    EXPECT_EQ(engine::Time::scale(), 0.25f);
    TimeScale::SetNormalTimeScale(1);
}
