/*
 * Shortens whole numbers for display. The class of the absolute amount decides whether it is
 * written plainly, with a group separator, or in hundredths of a million or billion with a letter.
 * The arithmetic stays in integers, so digits are cut and not rounded.
 */
#include "framework/utilities/NumberUtil.h"

#include "framework/utilities/CultureInfo.h"

#include <fmt/format.h>

#include <cstdlib>

namespace Kwex::Tamber::NumberUtil {

constexpr long long Thousand = 1000;
constexpr long long Million = Thousand * Thousand;
constexpr long long Billion = Thousand * Million;

static bool IsShortened(NumberClass size)
{
    return size >= NumberClass::Millions;
}

static long long UnitOf(NumberClass size)
{
    return size == NumberClass::Billions ? Billion : Million;
}

std::string_view OrdinalSuffix(int number)
{
    constexpr std::string_view Suffixes[] = {"th", "st", "nd", "rd"};
    const int last = number % 10;
    // A tens digit of 1 is the exception: 11 to 13 take "th", while 21 takes "st". A negative
    // number has no positive last digit and takes "th".
    return Suffixes[number / 10 % 10 != 1 && last >= 1 && last <= 3 ? last : 0];
}

NumberClass GetNumberClass(long long number)
{
    if (number >= Million)
        return number >= Billion ? NumberClass::Billions : NumberClass::Millions;
    return number >= Thousand ? NumberClass::Thousands : NumberClass::None;
}

std::string_view GetNumberExtension(NumberClass size)
{
    return size == NumberClass::Billions ? "B" : size == NumberClass::Millions ? "M" : "";
}

bool HasDecimalPart(int number, NumberClass size)
{
    // The bound itself doesn't count: 1,010,000 gives false and 1,010,001 true.
    return IsShortened(size) && number % UnitOf(size) > UnitOf(size) / 100;
}

std::string ToDisplayableValue(int value, std::string_view locale, bool showSign)
{
    const CultureInfo culture(locale);
    // Widened first, as the lowest int has no positive counterpart in int.
    const long long amount = std::llabs(value);
    const NumberClass size = GetNumberClass(amount);
    const std::string_view sign = showSign && value < 0 ? "-" : "";
    if (size == NumberClass::None)
        return fmt::format("{}{}", sign, amount);
    if (size == NumberClass::Thousands)
        return fmt::format("{}{}{}{:03}", sign, amount / Thousand, culture.GroupSeparator(), amount % Thousand);
    // 1,999,999 gives 199 hundredths, written "1.99M".
    const long long hundredths = amount * 100 / UnitOf(size);
    return fmt::format(
        "{}{}{}{:02}{}", sign, hundredths / 100, culture.DecimalSeparator(), hundredths % 100, GetNumberExtension(size));
}

} // namespace Kwex::Tamber::NumberUtil
