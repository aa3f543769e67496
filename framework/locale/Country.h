#pragma once
#include "framework/storage/IRoot.h"

namespace Kwex::Tamber {

class ICountry {
public:
    static void Describe(TypeBuilder<ICountry>& type);

    virtual ~ICountry() = default;
    virtual const std::string& Code() const = 0;
    virtual const std::string& Name() const = 0;

    /// The entry that stands for no country; its code and name are empty.
    virtual bool Default() const = 0;

    bool operator==(const ICountry& other) const { return Code() == other.Code(); }
};

class Country final : public Shared, public ICountry, public IValueObject {
public:
    static void Describe(TypeBuilder<Country>& type);

    Country() = default;

    /// Throws ArgumentError where either is absent, or the code has neither two letters nor none.
    Country(const std::optional<std::string>& code, const std::optional<std::string>& name, bool isDefault);

    const std::string& Code() const override { return CountryCode; }
    const std::string& Name() const override { return DisplayName; }
    bool Default() const override { return IsDefault; }

private:
    std::string CountryCode;
    std::string DisplayName;
    bool IsDefault = false;
};

} // namespace Kwex::Tamber
