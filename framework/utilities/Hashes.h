#pragma once
#include "framework/Tamber.h"

#include <string>
#include <string_view>

// For names and for formats that others have fixed. Neither hash protects anything.

namespace Kwex::Tamber {

/// The 20 bytes.
std::string Sha1Digest(std::string_view bytes);

namespace Md5 {

/// 32 lower-case hexadecimal digits.
std::string ComputeHash(std::string_view text);

} // namespace Md5

} // namespace Kwex::Tamber
