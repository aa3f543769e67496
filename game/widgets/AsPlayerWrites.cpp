#include "game/widgets/AsPlayerWrites.h"

#include "framework/application/Lookups.h"
#include "framework/locale/CultureInfo.h"
#include "framework/locale/LocaleService.h"

namespace Kwex::Valdor {

std::string AsPlayerWrites(float number)
{
    return GetService<ILocaleService>()->GetCultureInfo().FormatNumber(number);
}

} // namespace Kwex::Valdor
