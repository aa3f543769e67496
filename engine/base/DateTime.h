#pragma once
#include "engine/base/TimeSpan.h"

namespace Orbis {

/// A moment in UTC, in ticks of 100 ns since the year 1 began. The game asks the engine's Clock for the present one.
struct DateTime {
    struct Calendar {
        int Year = 1;
        int Month = 1;
        int Day = 1;
        int Hour = 0;
        int Minute = 0;
        int Second = 0;
    };

    static void Describe(TypeBuilder<DateTime>& type);

    std::int64_t Ticks = 0;

    static constexpr DateTime Minimum() { return {0}; }
    static constexpr DateTime Maximum() { return {3'155'378'975'999'999'999}; }
    static constexpr DateTime UnixEpoch() { return {621'355'968'000'000'000}; }
    static DateTime From(const Calendar& calendar);

    /// The machine's own clock, which no test can step: for hosts and servers.
    static DateTime SystemNow();

    /// ISO 8601: a date, or a date and time with any decimals and "Z", an offset or no zone, which counts as UTC.
    static std::optional<DateTime> Parse(std::string_view text);

    /// "2026-03-01T12:30:00.25Z", with the decimals that it takes to read the same ticks back.
    std::string ToString() const;

    Calendar ToCalendar() const;
    constexpr DateTime Date() const { return {Ticks - TimeOfDay().Ticks}; }
    constexpr TimeSpan TimeOfDay() const { return {Ticks % TimeSpan::TicksPerDay}; }
    constexpr int DayOfWeek() const { return static_cast<int>((Ticks / TimeSpan::TicksPerDay + 1) % 7); } // 0 is Sunday

    constexpr DateTime operator+(TimeSpan span) const { return {Ticks + span.Ticks}; }
    constexpr DateTime operator-(TimeSpan span) const { return {Ticks - span.Ticks}; }
    constexpr TimeSpan operator-(DateTime earlier) const { return {Ticks - earlier.Ticks}; }
    constexpr auto operator<=>(const DateTime&) const = default;
};

} // namespace Orbis
