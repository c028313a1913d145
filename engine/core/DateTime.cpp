/*
 * Turns ticks into calendar days and back, moves dates between UTC and the local time zone, and
 * gives the current time. The calendar and the system's clock count from 1970 and the ticks from
 * the year 1, so the conversions pass through the constants below. The clock can be held at a
 * fixed time, which is shared by the whole process.
 */
#include "DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>

namespace {

// From the first day of the year 1 to that of 1970, from where the system counts.
constexpr int64_t UNIX_EPOCH_DAYS = 719'162;
constexpr int64_t UNIX_EPOCH_TICKS = UNIX_EPOCH_DAYS * TimeSpan::TICKS_PER_DAY;

std::chrono::year_month_day CalendarDay(int64_t ticks) {
    // The division drops the time of day, which leaves whole days.
    return std::chrono::sys_days(std::chrono::days(ticks / TimeSpan::TICKS_PER_DAY - UNIX_EPOCH_DAYS));
}

int64_t DaysBefore(int year, int month, int day) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(day))};
    return std::chrono::sys_days(date).time_since_epoch().count() + UNIX_EPOCH_DAYS;
}

int64_t LocalOffsetTicks(int64_t utcTicks) {
    const std::time_t seconds = (utcTicks - UNIX_EPOCH_TICKS) / TimeSpan::TICKS_PER_SECOND;
    std::tm local{};
    // The offset holds for that moment, summer time included, and is in seconds east of UTC. It is
    // 0 when the system can't convert the time.
    return localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::TICKS_PER_SECOND : 0;
}

std::optional<DateTime> fixedTime;

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind)
    : ticks(DaysBefore(year, month, day) * TimeSpan::TICKS_PER_DAY +
            (int64_t{hour} * 3600 + minute * 60 + second) * TimeSpan::TICKS_PER_SECOND),
      kind(kind) {}

std::optional<DateTime> DateTime::FromIso(const std::string& text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    const int count =
        std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d", &year, &month, &day, &hour, &minute, &second);
    // All six numbers have to be there. What follows the seconds is not read.
    if (count < 6 || year < 1 || month < 1 || month > 12 || day < 1 || day > 31) {
        return std::nullopt;
    }
    return DateTime(year, month, day, hour, minute, second, Kind::Utc);
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks).day())); }

double DateTime::UnixSeconds() const {
    return static_cast<double>(ToUtc().ticks - UNIX_EPOCH_TICKS) / TimeSpan::TICKS_PER_SECOND;
}

// A date of unspecified kind counts as local here, but as UTC in ToLocal.
DateTime DateTime::ToUtc() const {
    if (kind == Kind::Utc) {
        return *this;
    }
    // The offset is looked up by UTC, which is not known yet, so a first guess finds the moment to
    // ask for. If the offset goes from one hour to two at 01:00 UTC, 01:30 local is first taken
    // for 23:30 UTC; the offset there is one hour, which gives the right 00:30.
    const int64_t guess = ticks - LocalOffsetTicks(ticks);
    return {std::clamp(ticks - LocalOffsetTicks(guess), int64_t{0}, Max().ticks), Kind::Utc};
}

DateTime DateTime::ToLocal() const {
    if (kind == Kind::Local) {
        return *this;
    }
    return {std::clamp(ticks + LocalOffsetTicks(ticks), int64_t{0}, Max().ticks), Kind::Local};
}

DateTime operator+(DateTime date, TimeSpan span) {
    int64_t sum;
    // Ticks of a date lie near or above zero, so on overflow the sign of the span tells which end
    // was passed.
    if (__builtin_add_overflow(date.Ticks(), span.ticks, &sum)) {
        sum = span.ticks < 0 ? 0 : DateTime::Max().Ticks();
    }
    return {std::clamp(sum, int64_t{0}, DateTime::Max().Ticks()), date.GetKind()};
}

DateTime Clock::UtcNow() {
    if (fixedTime) {
        return *fixedTime;
    }
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TICKS_PER_SECOND>>;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return {UNIX_EPOCH_TICKS + std::chrono::duration_cast<Ticks>(now).count(), DateTime::Kind::Utc};
}

// Stored in UTC, so that UtcNow gives a date of that kind whatever was handed in.
void Clock::Set(std::optional<DateTime> utc) { fixedTime = utc ? std::optional(utc->ToUtc()) : std::nullopt; }
