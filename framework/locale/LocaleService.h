#pragma once
#include "framework/locale/Locale.h"
#include "framework/services/BaseService.h"
#include "framework/utilities/CultureInfo.h"

namespace Kwex::Tamber {

using CountryList = std::vector<Ref<ICountry>>;
using LanguageList = std::vector<Ref<ILanguage>>;

/// Chooses the player's language and country, keeps them, and has the API caller send them.
class ILocaleService : public virtual IService {
public:
    /// Null until CreateOfflineLocale.
    virtual Ref<ILocale> Locale() const = 0;

    /// The stored locale, or else one with the device's language. Needs no network and stores nothing.
    virtual void CreateOfflineLocale() = 0;

    /// Settles it against the backend's lists and stores it. One that is settled already asks nothing.
    virtual Task<ServiceResponse> LoadOrCreatePlayerLocale() = 0;

    /// The backend's countries, and last the default one.
    virtual Task<ServiceResponseOf<CountryList>> GetCountries() = 0;

    /// Those that the program ships and the backend lists, in the program's order.
    virtual Task<ServiceResponseOf<LanguageList>> GetLanguages() = 0;

    // These store the choice and reset the application. Where it can't be stored they throw, and nothing has changed.
    virtual void ChangeCountry(Ref<ICountry> country) = 0;
    virtual void ChangeLanguage(Ref<ILanguage> language) = 0;

    virtual CultureInfo GetCultureInfo() const = 0;
};

class LocaleService final : public BaseService, public ILocaleService, public virtual IBootable {
public:
    /// One of the languages must be the default.
    LocaleService(const ServiceUtils& utils, std::vector<LanguageDefinition> localLanguages);

    Ref<ILocale> Locale() const override { return Current; }
    void CreateOfflineLocale() override;
    Task<ServiceResponse> LoadOrCreatePlayerLocale() override;
    Task<ServiceResponseOf<CountryList>> GetCountries() override;
    Task<ServiceResponseOf<LanguageList>> GetLanguages() override;
    void ChangeCountry(Ref<ICountry> country) override;
    void ChangeLanguage(Ref<ILanguage> language) override;
    CultureInfo GetCultureInfo() const override;

private:
    LanguageList GetLocalLanguages() const;
    void StoreAndReset(const Ref<Tamber::Locale>& changed);

    Ref<Tamber::Locale> Current;
    std::vector<LanguageDefinition> LocalLanguages;
};

} // namespace Kwex::Tamber
