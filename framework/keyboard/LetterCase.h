#pragma once

namespace Kwex::Tamber {

// In the alphabets that there are keyboards for. Anything else stays as it is.
char32_t CapitalOf(char32_t letter);
char32_t SmallOf(char32_t letter);

} // namespace Kwex::Tamber
