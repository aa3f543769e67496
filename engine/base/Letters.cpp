/*
 * Asks ICU whether a character is a letter or digit whose canonical decomposition holds no
 * non-spacing mark.
 */
#include "engine/base/Letters.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>

namespace Orbis {

bool IsPlainLetterOrDigit(char32_t character)
{
    const auto code = static_cast<UChar32>(character);
    UErrorCode status = U_ZERO_ERROR;
    const icu::Normalizer2* const formD = icu::Normalizer2::getNFDInstance(status);
    if (U_FAILURE(status) || !u_isalnum(code))
        return false;
    // Stays empty for a character that does not decompose, which then passes the loop.
    icu::UnicodeString parts;
    formD->getDecomposition(code, parts);
    for (int place = 0; place < parts.length(); place = parts.moveIndex32(place, 1))
        if (u_charType(parts.char32At(place)) == U_NON_SPACING_MARK)
            return false;
    return true;
}

} // namespace Orbis
