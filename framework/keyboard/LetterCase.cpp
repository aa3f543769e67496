/*
 * Changes the case of single code points by a fixed distance, with one table of small letters
 * serving both directions.
 */
#include "framework/keyboard/LetterCase.h"

#include <algorithm>
#include <utility>

namespace Kwex::Tamber {

namespace {

// 32, which is also the distance between the cases in the accented and Cyrillic ranges below.
constexpr char32_t Step = U'a' - U'A';

bool IsSmall(char32_t letter)
{
    // The gap between ö and ø leaves out the division sign, which would otherwise turn into a
    // multiplication sign.
    constexpr std::pair<char32_t, char32_t> ranges[] = {{U'a', U'z'}, {U'à', U'ö'}, {U'ø', U'þ'}, {U'а', U'я'}};
    return std::ranges::any_of(ranges, [=](const auto& range) { return letter >= range.first && letter <= range.second; });
}

} // namespace

char32_t CapitalOf(char32_t letter)
{
    return IsSmall(letter) ? letter - Step : letter;
}

char32_t SmallOf(char32_t letter)
{
    return IsSmall(letter + Step) && !IsSmall(letter) ? letter + Step : letter;
}

} // namespace Kwex::Tamber
