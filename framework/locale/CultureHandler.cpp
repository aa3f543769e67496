#include "framework/locale/CultureHandler.h"

#include "framework/logging/Log.h"

namespace Kwex::Tamber {

/// Only of numbers, money and dates: texts keep their encoding and their language.
static locale_t InvariantCulture()
{
    static const locale_t invariant
        = newlocale(LC_NUMERIC_MASK | LC_MONETARY_MASK | LC_TIME_MASK, "C", duplocale(uselocale(nullptr)));
    return invariant;
}

void CultureHandler::UseInvariantCulture(bool useInvariantCulture)
{
    if (useInvariantCulture && uselocale(InvariantCulture()) == InvariantCulture())
        Log::I(this, "CurrentCulture already InvariantCulture");
}

void CultureHandler::RestoreOriginalCulture()
{
    uselocale(Original);
}

} // namespace Kwex::Tamber
