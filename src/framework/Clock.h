#pragma once
#include <compare>
#include <optional>
#include <string>
#include <string_view>

// A moment of the local calendar, to the second.
struct DateTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;

    int dayOfYear() const;                             // 1 to 366
    long secondsSince(const DateTime& earlier) const;  // below 0 when this is the earlier one
    DateTime plusSeconds(long seconds) const;
    std::string text() const;  // "2026-12-25 08:30:00"; saved dates are written so
    static std::optional<DateTime> parse(std::string_view text);
    static DateTime minimum() { return {}; }  // stands for "never"
    friend auto operator<=>(const DateTime&, const DateTime&) = default;
};

// The player's wall clock.
class Clock {
public:
    static DateTime now();
    // For tests: from now on the clock stands at this moment. None lets it run again.
    static void set(std::optional<DateTime> moment);
    // The rule of all daily resets: a later year, or a later day of the year.
    static bool isNewDay(const DateTime& last);
};
