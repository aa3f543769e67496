/*
 * Converts spans and dates to and from text, and dates to and from calendar fields. Each Parse
 * feeds its text through a TimeText, which takes pieces off the left and remembers a miss; what is
 * computed on the way counts only if IsSoundToTheEnd holds afterwards. Dates are reckoned in ticks
 * from UnixEpoch(), with std::chrono turning days into years and months and back.
 */
#include "engine/base/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <limits>
#include <utility>

namespace Orbis {

namespace {

/// Takes a date or span apart from the left. A miss spoils it for good, so that callers check once, at the end.
class TimeText {
public:
    explicit TimeText(std::string_view text) : Rest(text) {}

    bool Skip(char mark)
    {
        const bool isThere = Rest.starts_with(mark);
        Rest.remove_prefix(isThere ? 1 : 0);
        return isThere;
    }

    void Expect(char mark) { Require(Skip(mark)); }
    void Require(bool condition) { IsSound = IsSound && condition; }

    // Takes at most `mostDigits` digits and leaves the rest. A number that is too large spoils the
    // text but still comes back limited to `largest`, so callers can multiply before they check:
    // 99999999 days in ticks would overflow 64 bits.
    int Number(int fewestDigits, int mostDigits, int largest)
    {
        int number = 0;
        int digits = 0;
        for (; digits < mostDigits && IsAtDigit(); digits++)
            number = number * 10 + TakeDigit();
        Require(digits >= fewestDigits && number <= largest);
        return std::min(number, largest);
    }

    /// ":mm[:ss[.fffffff]]" in ticks.
    std::int64_t AfterHours()
    {
        Expect(':');
        std::int64_t ticks = Number(2, 2, 59) * TimeSpan::TicksPerMinute;
        if (Skip(':'))
            ticks += Number(2, 2, 59) * TimeSpan::TicksPerSecond;
        if (Skip('.')) {
            Require(IsAtDigit());
            // ".5" adds 5,000,000 ticks. Digits after the seventh are taken but add nothing, as
            // `worth` is 0 by then.
            for (std::int64_t worth = TimeSpan::TicksPerSecond / 10; IsAtDigit(); worth /= 10)
                ticks += TakeDigit() * worth;
        }
        return ticks;
    }

    bool IsSoundToTheEnd() const { return IsSound && Rest.empty(); }

private:
    bool IsAtDigit() const { return !Rest.empty() && Rest[0] >= '0' && Rest[0] <= '9'; }

    int TakeDigit()
    {
        const int digit = Rest[0] - '0';
        Rest.remove_prefix(1);
        return digit;
    }

    std::string_view Rest;
    bool IsSound = true;
};

std::chrono::year_month_day DayOf(const DateTime::Calendar& calendar)
{
    return std::chrono::year(calendar.Year) / calendar.Month / calendar.Day;
}

} // namespace

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text)
{
    // Stored records use the lowest span to say "none", so it must come back though it lies beyond the limit below.
    if (text == "-10675199.02:48:05.4775808")
        return TimeSpan{std::numeric_limits<std::int64_t>::min()};

    constexpr int MostDays = 5'000'000; // longer than the calendar, and still safe to add to any date
    TimeText reader(text);
    const bool isNegative = reader.Skip('-');
    int days = 0;
    // The first number counts as hours until a dot shows that it meant days: "1.02:03:04" starts
    // with hours = 1 and ends with days = 1 and hours = 2.
    int hours = reader.Number(1, 8, MostDays);
    if (reader.Skip('.'))
        days = std::exchange(hours, reader.Number(1, 2, 23));
    reader.Require(hours <= 23);
    const std::int64_t ticks = days * TicksPerDay + hours * TicksPerHour + reader.AfterHours();
    return reader.IsSoundToTheEnd() ? std::optional(TimeSpan{isNegative ? -ticks : ticks}) : std::nullopt;
}

// Takes the absolute value of each part, not of the whole, as the lowest span has no positive
// counterpart in 64 bits. That span gives the very text that Parse looks for first.
std::string TimeSpan::ToString() const
{
    std::string text = Ticks < 0 ? "-" : "";
    if (Days() != 0)
        text += fmt::format("{}.", std::abs(Days()));
    text += fmt::format("{:02}:{:02}:{:02}", std::abs(Hours()), std::abs(Minutes()), std::abs(Seconds()));
    if (const std::int64_t fraction = Ticks % TicksPerSecond)
        text += fmt::format(".{:07}", std::abs(fraction));
    return text;
}

// Counts whole seconds, so a fraction has to be added by the caller, as Parse does. The date is
// not checked here.
DateTime DateTime::From(const Calendar& calendar)
{
    const std::int64_t days = std::chrono::sys_days(DayOf(calendar)).time_since_epoch().count();
    const std::int64_t seconds = ((days * 24 + calendar.Hour) * 60 + calendar.Minute) * 60 + calendar.Second;
    return UnixEpoch() + TimeSpan{seconds * TimeSpan::TicksPerSecond};
}

DateTime DateTime::SystemNow()
{
    const std::chrono::nanoseconds sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return UnixEpoch() + TimeSpan{sinceEpoch.count() / 100};
}

std::optional<DateTime> DateTime::Parse(std::string_view text)
{
    TimeText reader(text);
    Calendar calendar;
    calendar.Year = reader.Number(4, 4, 9999);
    reader.Expect('-');
    calendar.Month = reader.Number(2, 2, 12);
    reader.Expect('-');
    calendar.Day = reader.Number(2, 2, 31);
    std::int64_t ticks = 0;
    if (reader.Skip('T') || reader.Skip(' ')) {
        ticks = reader.Number(2, 2, 23) * TimeSpan::TicksPerHour;
        ticks += reader.AfterHours();
    }
    if (const int sign = reader.Skip('+') ? 1 : reader.Skip('-') ? -1 : 0) {
        // An offset says how far local time is ahead of UTC, so it is taken off: 12:00+02:00 is
        // 10:00. Its colon and minutes may be left out.
        ticks -= sign * reader.Number(2, 2, 14) * TimeSpan::TicksPerHour;
        reader.Skip(':');
        ticks -= sign * reader.Number(0, 2, 59) * TimeSpan::TicksPerMinute;
    } else {
        reader.Skip('Z');
    }
    // Number lets day 31 pass in any month; ok() refuses dates such as 02-30 before From uses
    // them.
    if (!reader.IsSoundToTheEnd() || calendar.Year < 1 || !DayOf(calendar).ok())
        return std::nullopt;
    // The offset can carry a time at the calendar's edge beyond it.
    return std::clamp(From(calendar) + TimeSpan{ticks}, Minimum(), Maximum());
}

std::string DateTime::ToString() const
{
    const auto [year, month, day, hour, minute, second] = ToCalendar();
    std::string text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", year, month, day, hour, minute, second);
    if (const std::int64_t fraction = Ticks % TimeSpan::TicksPerSecond) {
        text += fmt::format(".{:07}", fraction);
        // The fraction is not 0 here, so a digit always remains after the dot: ".5000000" becomes
        // ".5".
        text.erase(text.find_last_not_of('0') + 1);
    }
    return text + 'Z';
}

DateTime::Calendar DateTime::ToCalendar() const
{
    // Days() cuts toward zero, so noon on 1969-12-31, half a day before the epoch, would land on
    // 1970-01-01. Hence the day is counted from Date() and the time taken separately.
    const std::chrono::year_month_day day{std::chrono::sys_days(std::chrono::days((Date() - UnixEpoch()).Days()))};
    const TimeSpan time = TimeOfDay();
    return {static_cast<int>(day.year()), static_cast<int>(static_cast<unsigned>(day.month())),
        static_cast<int>(static_cast<unsigned>(day.day())), time.Hours(), time.Minutes(), time.Seconds()};
}

} // namespace Orbis
