/*
 * Asks the locale service for the culture on each call, so nothing is cached when the language
 * changes.
 */
#include "game/widgets/AsPlayerWrites.h"

#include "framework/application/Lookups.h"
#include "framework/locale/LocaleService.h"
#include "framework/utilities/CultureInfo.h"

namespace Kwex::Valdor {

std::string AsPlayerWrites(float number)
{
    return GetService<ILocaleService>()->GetCultureInfo().FormatNumber(number);
}

} // namespace Kwex::Valdor
