#pragma once
#include <string>
#include <string_view>

namespace Kwex::Backend {

/// In capitals, as any keyboard can type it: without accents, blanks and punctuation, and with SS for ß.
std::string PlainSpelling(std::string_view text);

/// Whether one letter that is wrong, missing, added or swapped with the next is all that parts them, if anything does.
bool DifferByOneSlip(std::string_view one, std::string_view other);

} // namespace Kwex::Backend
