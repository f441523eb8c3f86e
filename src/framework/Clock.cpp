/*
 * Gives the local time as plain calendar fields and calculates with them. The sums go through
 * chrono's count of days, which knows month lengths and leap years but no time zone, so each day
 * has 86400 seconds. A moment in `fixed` replaces the system's time for `now`, and so for
 * `isNewDay` too.
 */
#include "framework/Clock.h"

#include <fmt/format.h>

#include <chrono>
#include <ctime>

#include "engine/core/Fields.h"

namespace {

using std::chrono::sys_days;

std::optional<DateTime> fixed;

std::chrono::year_month_day calendarDay(const DateTime& date) {
    return std::chrono::year(date.year) / std::chrono::month(unsigned(date.month)) /
           std::chrono::day(unsigned(date.day));
}

}  // namespace

int DateTime::dayOfYear() const {
    sys_days first(std::chrono::year(year) / std::chrono::January / 1);
    // The difference is 0 on January 1, hence the 1 added.
    return int((sys_days(calendarDay(*this)) - first).count()) + 1;
}

long DateTime::secondsSince(const DateTime& earlier) const {
    auto seconds = [](const DateTime& d) {
        return sys_days(calendarDay(d)).time_since_epoch().count() * 86400L + d.hour * 3600 + d.minute * 60 +
               d.second;
    };
    return seconds(*this) - seconds(earlier);
}

DateTime DateTime::plusSeconds(long seconds) const {
    auto moment = sys_days(calendarDay(*this)) + std::chrono::hours(hour) + std::chrono::minutes(minute) +
                  std::chrono::seconds(second + seconds);
    // Floor goes to the earlier midnight for moments before 1970 too, so the time of day is never
    // negative. 2026-01-01 00:00:10 plus -20 seconds gives 2025-12-31 23:59:50.
    auto midnight = std::chrono::floor<std::chrono::days>(moment);
    std::chrono::year_month_day date(midnight);
    std::chrono::hh_mm_ss time(moment - midnight);
    return {int(date.year()),          int(unsigned(date.month())), int(unsigned(date.day())),
            int(time.hours().count()), int(time.minutes().count()), int(time.seconds().count())};
}

std::string DateTime::text() const {
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", year, month, day, hour, minute, second);
}

// Checks length and separators, then each part's range, then the whole date: 2026-02-30 passes the
// ranges but is no day of the calendar. Failures there give none instead of throwing.
std::optional<DateTime> DateTime::parse(std::string_view text) {
    if (text.size() != 19 || text[4] != '-' || text[7] != '-' || text[10] != ' ' || text[13] != ':' ||
        text[16] != ':')
        return {};
    try {
        auto part = [&](size_t from, size_t length, int lowest, int highest) {
            return int(engine::readInteger(text.substr(from, length), lowest, highest));
        };
        DateTime date{part(0, 4, 1, 9999), part(5, 2, 1, 12),  part(8, 2, 1, 31),
                      part(11, 2, 0, 23),  part(14, 2, 0, 59), part(17, 2, 0, 59)};
        if (!calendarDay(date).ok()) return {};
        return date;
    } catch (const engine::FieldError&) {
        return {};
    }
}

DateTime Clock::now() {
    if (fixed) return *fixed;
    std::time_t moment = std::time(nullptr);
    std::tm local{};
    localtime_r(&moment, &local);
    // The system counts years from 1900 and months from 0. A leap second may come as 60, which
    // `parse` wouldn't read back, so it is held at 59.
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday,
            local.tm_hour,        local.tm_min,     std::min(local.tm_sec, 59)};
}

void Clock::set(std::optional<DateTime> moment) {
    fixed = moment;
}

bool Clock::isNewDay(const DateTime& last) {
    DateTime now = Clock::now();
    // At New Year the day falls from 365 to 1, so the year has to be asked too.
    return now.year > last.year || now.dayOfYear() > last.dayOfYear();
}
