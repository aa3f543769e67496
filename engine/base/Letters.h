#pragma once
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// Of any script, but not one that falls apart into a letter and an accent, as é and ñ do.
bool IsPlainLetterOrDigit(char32_t character);

} // namespace Kwex::Tamber
