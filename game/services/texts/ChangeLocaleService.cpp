#include "game/services/texts/ChangeLocaleService.h"

#include "framework/locale/LocaleService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void ChangeLocaleService::Change(const Ref<Tamber::ICountry>& country)
{
    const auto locales = GetService<Tamber::ILocaleService>();
    const Ref<Tamber::ICountry> former = locales->Locale()->Country();
    locales->ChangeCountry(country);
    GetService<IValdorAnalyticsService>()->CountryChanged(*former, *country);
}

void ChangeLocaleService::Change(const Ref<Tamber::ILanguage>& language)
{
    const auto locales = GetService<Tamber::ILocaleService>();
    const Ref<Tamber::ILanguage> former = locales->Locale()->Language();
    locales->ChangeLanguage(language);
    GetService<IValdorAnalyticsService>()->LanguageChanged(*former, *language);
}

} // namespace Kwex::Valdor
