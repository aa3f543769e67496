#pragma once
#include "framework/locale/Country.h"
#include "framework/locale/Language.h"

namespace Kwex::Tamber {

/// The player's language and country.
class ILocale {
public:
    virtual ~ILocale() = default;
    virtual Ref<ILanguage> Language() const = 0;

    /// Null until the backend's list has been seen.
    virtual Ref<ICountry> Country() const = 0;
    bool MustUpdate() const { return !Country(); }

    /// The country's name is still that of the former language.
    virtual bool MustReloadCountry() const = 0;

    virtual void SetCountry(Ref<ICountry> country) = 0;
    virtual void SetLanguage(Ref<ILanguage> language) = 0;
};

class Locale final : public Shared, public ILocale, public IRoot {
public:
    static void Describe(TypeBuilder<Locale>& type);

    Locale() = default;
    explicit Locale(Ref<ILanguage> language);

    Guid GetId() const override { return Id; }
    Ref<ILanguage> Language() const override { return ChosenLanguage; }
    Ref<ICountry> Country() const override { return ChosenCountry; }
    bool MustReloadCountry() const override { return IsCountryStale; }
    void SetCountry(Ref<ICountry> country) override;
    void SetLanguage(Ref<ILanguage> language) override;

private:
    Guid Id = Guid::New();
    Ref<ILanguage> ChosenLanguage;
    Ref<ICountry> ChosenCountry;
    bool IsCountryStale = false;
};

} // namespace Kwex::Tamber
