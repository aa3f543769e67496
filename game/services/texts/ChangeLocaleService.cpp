#include "game/services/texts/ChangeLocaleService.h"

#include "framework/locale/LocaleService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"

namespace Kwex::Valdor {

void ChangeLocaleService::Change(const Ref<Tamber::ICountry>& country)
{
    const auto locales = GetService<Tamber::ILocaleService>();
    GetService<IValdorAnalyticsService>()->CountryChanged(*locales->Locale()->Country(), *country);
    locales->ChangeCountry(country);
}

void ChangeLocaleService::Change(const Ref<Tamber::ILanguage>& language)
{
    const auto locales = GetService<Tamber::ILocaleService>();
    GetService<IValdorAnalyticsService>()->LanguageChanged(*locales->Locale()->Language(), *language);
    locales->ChangeLanguage(language);
}

} // namespace Kwex::Valdor
