#pragma once
#include "framework/Tamber.h"

#include <optional>
#include <string>
#include <string_view>

namespace Kwex::Tamber {

/// As the backend and the logs spell a flag.
constexpr std::string_view FlagText(bool flag)
{
    return flag ? "True" : "False";
}

/// Percent-encodes every byte that may not stand in one component of an address.
std::string EscapeUriData(std::string_view text);

/// Two lower-case digits a byte.
std::string ToHex(std::string_view bytes);

/// The standard alphabet, with padding and without line breaks.
std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

namespace ByteExtension {

/// The text of a file or body: without a byte-order mark, and with what is not UTF-8 replaced.
std::string EncodeUTF8(std::string bytes);

} // namespace ByteExtension

} // namespace Kwex::Tamber
