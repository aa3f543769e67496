/*
 * Holds the chosen language and country, and tracks whether the country still belongs to the
 * language: a new language makes it stale, a new country clears that.
 */
#include "framework/locale/Locale.h"

namespace Kwex::Tamber {

void Locale::Describe(TypeBuilder<Locale>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Locale");
    type.Base<IRoot>();
    type.Member("Id", &Locale::Id);
    type.Member("Language", &Locale::ChosenLanguage);
    type.Member("Country", &Locale::ChosenCountry);
    type.Member("MustReloadCountry", &Locale::IsCountryStale);
}
LIST_TYPE(Locale);

Locale::Locale(Ref<ILanguage> language)
{
    SetLanguage(std::move(language));
    // SetLanguage has just set the flag, but at the start there is no earlier country to reload.
    IsCountryStale = false;
}

void Locale::SetCountry(Ref<ICountry> country)
{
    // Checked before anything changes, so a failed call leaves the old country and flag.
    if (!country)
        throw ArgumentError("Country can't be null");
    ChosenCountry = std::move(country);
    IsCountryStale = false;
}

void Locale::SetLanguage(Ref<ILanguage> language)
{
    if (!language)
        throw ArgumentError("Language can't be null");
    ChosenLanguage = std::move(language);
    IsCountryStale = true;
}

} // namespace Kwex::Tamber
