#pragma once
#include <string>
#include <string_view>

namespace Kwex::Tamber::NumberUtil {

enum class NumberClass { None, Thousands, Millions, Billions };

/// "st", "nd", "rd" or "th".
std::string_view OrdinalSuffix(int number);

NumberClass GetNumberClass(long long number);

/// "M", "B" or nothing.
std::string_view GetNumberExtension(NumberClass size);

/// Whether more than a hundredth of a million or billion is left over.
bool HasDecimalPart(int number, NumberClass size);

/// "999,999", "1.99M", "1.23B": cut, never rounded up, with the separators of the named culture.
std::string ToDisplayableValue(int value, std::string_view locale = "en", bool showSign = true);

} // namespace Kwex::Tamber::NumberUtil
