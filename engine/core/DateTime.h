#pragma once

#include <cstdint>
#include <optional>
#include <string>

// A length of time in ticks of 100 nanoseconds.
struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t TICKS_PER_SECOND = 10'000'000;
    static constexpr int64_t TICKS_PER_DAY = 86400 * TICKS_PER_SECOND;
    static TimeSpan FromSeconds(double seconds) { return {static_cast<int64_t>(seconds * TICKS_PER_SECOND)}; }
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / TICKS_PER_SECOND; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }

    auto operator<=>(const TimeSpan&) const = default;
};

inline TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
inline TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }
inline TimeSpan operator-(TimeSpan a) { return {-a.ticks}; }

// A date and time of day: ticks since the first midnight of the year 1, in local time or in UTC.
class DateTime {
public:
    enum class Kind { Unspecified, Utc, Local };

    DateTime() = default;
    DateTime(int64_t ticks, Kind kind) : ticks(ticks), kind(kind) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);

    static DateTime Min() { return {}; }
    static DateTime Max() { return {3'155'378'975'999'999'999, Kind::Unspecified}; }
    // In UTC, from a text such as "2020-01-02T03:04:05Z".
    static std::optional<DateTime> FromIso(const std::string& text);

    int64_t Ticks() const { return ticks; }
    Kind GetKind() const { return kind; }
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(SecondOfDay() / 3600); }
    int Minute() const { return static_cast<int>(SecondOfDay() / 60 % 60); }
    int Second() const { return static_cast<int>(SecondOfDay() % 60); }
    double UnixSeconds() const;

    DateTime ToUtc() const;
    DateTime ToLocal() const;

    // Compares the clock's hands, whatever the kind.
    bool operator==(const DateTime& other) const { return ticks == other.ticks; }
    auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }

private:
    int64_t SecondOfDay() const { return ticks % TimeSpan::TICKS_PER_DAY / TimeSpan::TICKS_PER_SECOND; }

    int64_t ticks = 0;
    Kind kind = Kind::Unspecified;
};

// Held to the first and the last possible date.
DateTime operator+(DateTime date, TimeSpan span);
inline DateTime operator-(DateTime date, TimeSpan span) { return date + -span; }
inline TimeSpan operator-(DateTime a, DateTime b) { return {a.Ticks() - b.Ticks()}; }

// The one source of dates.
class Clock {
public:
    static DateTime UtcNow();
    static DateTime Now() { return UtcNow().ToLocal(); }
    // Tests and replays give the time; it stands still until it is set again. None returns to the real clock.
    static void Set(std::optional<DateTime> utc);
};
