/*
 * Settles the player's language and country and passes their codes to the API caller.
 * CreateOfflineLocale has to run first, since loading, changing and GetCultureInfo use Current
 * without a null check. LoadOrCreatePlayerLocale then completes that locale from the backend's
 * lists, or only hands its codes on if it is settled. A change by the player goes into a copy,
 * which replaces Current once it is stored and before the application resets.
 */
#include "framework/locale/LocaleService.h"

#include "engine/base/Checked.h"
#include "framework/api/IApiCaller.h"
#include "framework/device/DeviceInfo.h"
#include "framework/services/IBaseApplicationService.h"
#include "framework/services/TolvoServiceCode.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

namespace {

/// A language or country as it travels.
struct NamedCode {
    static void Describe(TypeBuilder<NamedCode>& type)
    {
        type.Name("Kwex.Tamber.Tolvo.Service.Model.NamedCode");
        type.Member("Code", &NamedCode::Code);
        type.Member("Name", &NamedCode::Name);
    }

    // GetLanguages passes over an entry without a code, because an empty optional equals no
    // shipped code.
    std::optional<std::string> Code;
    std::optional<std::string> Name;
};

struct CountriesList {
    static void Describe(TypeBuilder<CountriesList>& type)
    {
        type.Name("Kwex.Tamber.Tolvo.Service.Model.CountriesList");
        type.Member("Countries", &CountriesList::Countries);
    }

    std::vector<NamedCode> Countries;
};

struct LanguagesList {
    static void Describe(TypeBuilder<LanguagesList>& type)
    {
        type.Name("Kwex.Tamber.Tolvo.Service.Model.LanguagesList");
        type.Member("Languages", &LanguagesList::Languages);
    }

    std::vector<NamedCode> Languages;
};

/// The entry with this code, or else the default one.
template <class Entry>
Ref<Entry> Choose(const std::vector<Ref<Entry>>& entries, const std::string& code)
{
    // The first match wins if a code is listed twice. Where nothing matches, the entry flagged as
    // default is taken, so the list needs one: with en as the default beside de, a device set to
    // sv gets en.
    if (const auto* const match = FindFirst(entries, [&](const Ref<Entry>& entry) { return entry->Code() == code; }))
        return *match;
    return First(entries, [](const Ref<Entry>& entry) { return entry->Default(); });
}

} // namespace

LocaleService::LocaleService(const ServiceUtils& utils, std::vector<LanguageDefinition> localLanguages)
    : BaseService(utils), LocalLanguages(std::move(localLanguages))
{
}

LanguageList LocaleService::GetLocalLanguages() const
{
    LanguageList languages;
    // The native name comes from the culture data, so this works without a request. GetLanguages
    // keeps the code and the flag but takes the backend's name.
    for (const LanguageDefinition& shipped : LocalLanguages)
        languages.push_back(MakeRef<Language>(shipped.Code, CultureInfo(shipped.Code).NativeName(), shipped.Default));
    return languages;
}

void LocaleService::CreateOfflineLocale()
{
    Current = DatabaseManager->Load<Tamber::Locale>();
    // A locale made here has no country yet, so MustUpdate() holds and LoadOrCreatePlayerLocale
    // will ask for both lists.
    if (!Current)
        Current = MakeRef<Tamber::Locale>(Choose(GetLocalLanguages(), DeviceInfo->GetLanguage()));
    ApiCaller->SetupLanguage(Current->Language()->Code());
}

Task<ServiceResponse> LocaleService::LoadOrCreatePlayerLocale()
{
    const bool isNew = Current->MustUpdate();
    // Three cases: a settled locale returns here without a request, a stale country is looked up
    // again under its own code, and a new locale takes both choices from the device.
    if (!isNew && !Current->MustReloadCountry()) {
        ApiCaller->SetupLanguage(Current->Language()->Code());
        ApiCaller->SetupCountry(Current->Country()->Code());
        co_return ServiceResponse::CreateSuccessEmptyServiceResponse(TolvoServiceEndPointCode::Language_List);
    }

    const auto languages = co_await GetLanguages();
    if (languages.Fail())
        co_return languages;
    if (isNew)
        Current->SetLanguage(Choose(languages.Data, DeviceInfo->GetLanguage()));
    // Comes before GetCountries, so that the country names are asked for in the language just
    // chosen.
    ApiCaller->SetupLanguage(Current->Language()->Code());

    const auto countries = co_await GetCountries();
    // If this list fails, the country stays null or stale, so the next call tries again.
    if (countries.Ok) {
        Current->SetCountry(Choose(countries.Data, isNew ? DeviceInfo->GetCountry() : Current->Country()->Code()));
        ApiCaller->SetupCountry(Current->Country()->Code());
        DatabaseManager->StoreLater(Current);
    }
    co_return countries;
}

Task<ServiceResponseOf<CountryList>> LocaleService::GetCountries()
{
    const auto response = co_await ApiCaller->Call<CountriesList>(TolvoServiceEndPointCode::Country_List, WithToken::No);
    if (response.Fail())
        co_return {{}, response};
    CountryList countries;
    for (const NamedCode& listed : response.Record->Countries)
        countries.push_back(MakeRef<Country>(listed.Code, listed.Name, false));
    // The only entry flagged as default, which is what Choose falls back to when the wanted
    // country isn't in the backend's list.
    countries.push_back(MakeRef<Country>("", "", true));
    co_return {std::move(countries), response};
}

Task<ServiceResponseOf<LanguageList>> LocaleService::GetLanguages()
{
    const auto response = co_await ApiCaller->Call<LanguagesList>(TolvoServiceEndPointCode::Language_List, WithToken::No);
    if (response.Fail())
        co_return {{}, response};
    LanguageList languages;
    // Walking the shipped languages rather than the reply keeps the program's order. Shipped en,
    // de, fr against a reply of fr, it, en gives en, fr.
    for (const Ref<ILanguage>& shipped : GetLocalLanguages()) {
        const auto isSame = [&](const NamedCode& listed) { return listed.Code == shipped->Code(); };
        if (const NamedCode* const listed = FindFirst(response.Record->Languages, isSame))
            languages.push_back(MakeRef<Language>(shipped->Code(), listed->Name.value_or(""), shipped->Default()));
    }
    co_return {std::move(languages), response};
}

void LocaleService::ChangeCountry(Ref<ICountry> country)
{
    // A copy, with the same Id, so that Current is untouched if storing throws.
    const auto changed = MakeRef<Tamber::Locale>(*Current);
    changed->SetCountry(std::move(country));
    StoreAndReset(changed);
}

void LocaleService::ChangeLanguage(Ref<ILanguage> language)
{
    const auto changed = MakeRef<Tamber::Locale>(*Current);
    // The country's name is still in the former language after this. LoadOrCreatePlayerLocale
    // fetches it anew when MustReloadCountry() says so.
    changed->SetLanguage(std::move(language));
    StoreAndReset(changed);
}

void LocaleService::StoreAndReset(const Ref<Tamber::Locale>& changed)
{
    // Storing goes first because it may throw, and the reset goes last so that the application
    // finds the new locale in Current.
    DatabaseManager->Store(changed);
    Current = changed;
    ServiceProvider->GetService<IBaseApplicationService>()->ResetApp();
}

CultureInfo LocaleService::GetCultureInfo() const
{
    return CultureInfo::For(Current->Language()->Code(), Current->Country() ? Current->Country()->Code() : "");
}

} // namespace Kwex::Tamber
