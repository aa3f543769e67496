#pragma once
#include "framework/Tamber.h"

#include <span>
#include <string>
#include <string_view>

namespace Kwex::Tamber {

/// Fills the places of a text of the tables: "{0}" is the first argument, "{1,5}" the second padded on the left to five
/// characters ("-5": on the right), "{{" and "}}" are braces. The arguments are texts already, so what follows a colon in a
/// place changes nothing. Throws FormatError for a stray brace or a place without an argument.
std::string CompositeFormat(std::string_view text, std::span<const std::string> arguments);

} // namespace Kwex::Tamber
