#pragma once

namespace Orbis {

/// Of any script, but not one that falls apart into a letter and an accent, as é and ñ do.
bool IsPlainLetterOrDigit(char32_t character);

} // namespace Orbis
