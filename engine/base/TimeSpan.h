/*
 * Holds a length of time as one signed 64-bit count of ticks, on which all arithmetic and
 * comparison work. The From functions take fractional amounts and pass through Rounded, which
 * limits them; the Total functions give the whole span in one unit, while Days to Milliseconds
 * split it into places. Sums and differences are not checked for overflow.
 */
#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Orbis {

template <class T>
class TypeBuilder;

/// A length of time in ticks of 100 ns.
struct TimeSpan {
    // These are 64 bits wide, so an int multiplied by one of them is widened first.
    static constexpr std::int64_t TicksPerMillisecond = 10'000;
    static constexpr std::int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr std::int64_t TicksPerDay = 24 * TicksPerHour;

    static void Describe(TypeBuilder<TimeSpan>& type);

    std::int64_t Ticks = 0;

    static constexpr TimeSpan FromMilliseconds(double count) { return Rounded(count * TicksPerMillisecond); }
    static constexpr TimeSpan FromSeconds(double count) { return Rounded(count * TicksPerSecond); }
    static constexpr TimeSpan FromMinutes(double count) { return Rounded(count * TicksPerMinute); }
    static constexpr TimeSpan FromHours(double count) { return Rounded(count * TicksPerHour); }
    static constexpr TimeSpan FromDays(double count) { return Rounded(count * TicksPerDay); }

    /// "[-][d.]hh:mm:ss[.fffffff]"
    static std::optional<TimeSpan> Parse(std::string_view text);
    std::string ToString() const;

    // Unlike the places below, this covers the whole span: 90 minutes have TotalHours 1.5, but
    // Hours 1 and Minutes 30.
    constexpr double TotalMilliseconds() const { return static_cast<double>(Ticks) / TicksPerMillisecond; }
    constexpr double TotalSeconds() const { return static_cast<double>(Ticks) / TicksPerSecond; }
    constexpr double TotalHours() const { return static_cast<double>(Ticks) / TicksPerHour; }
    constexpr double TotalDays() const { return static_cast<double>(Ticks) / TicksPerDay; }

    // The places of a clock's face; negative for a negative span.
    constexpr int Days() const { return static_cast<int>(Ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(Ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(Ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(Ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(Ticks / TicksPerMillisecond % 1000); }

    constexpr TimeSpan operator+(TimeSpan other) const { return {Ticks + other.Ticks}; }
    constexpr TimeSpan operator-(TimeSpan other) const { return {Ticks - other.Ticks}; }
    // The lowest span has no opposite in 64 bits and must not be negated.
    constexpr TimeSpan operator-() const { return {-Ticks}; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    /// Stops well inside 64 bits, so that a wild number from outside can still be added to a date.
    static constexpr TimeSpan Rounded(double ticks)
    {
        constexpr double Longest = 4e18;
        // NaN fails the first comparison and becomes -Longest, so the cast below always gets a
        // number that it can hold.
        const double limited = ticks > -Longest ? (ticks < Longest ? ticks : Longest) : -Longest;
        // The cast cuts toward zero, so half a tick is added away from zero first: -1.5 becomes
        // -2.
        return {static_cast<std::int64_t>(limited < 0 ? limited - 0.5 : limited + 0.5)};
    }
};

} // namespace Orbis
