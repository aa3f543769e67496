/*
 * Describes countries for storage and checks the values a new one is made from. The default
 * constructor does none of these checks.
 */
#include "framework/locale/Country.h"

#include "engine/base/Text.h"

namespace Kwex::Tamber {

void ICountry::Describe(TypeBuilder<ICountry>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Interface.ICountry");
}

void Country::Describe(TypeBuilder<Country>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Country");
    type.Base<ICountry>();
    type.Base<IValueObject>();
    type.Member("Code", &Country::CountryCode);
    type.Member("Name", &Country::DisplayName);
    type.Member("Default", &Country::IsDefault);
}
LIST_TYPE(Country);

Country::Country(const std::optional<std::string>& code, const std::optional<std::string>& name, bool isDefault)
    : IsDefault(isDefault)
{
    if (!code)
        throw ArgumentError("O código do país não pode ser nulo");
    // An empty code is let through for the entry that stands for no country. Otherwise "br" passes
    // and "bra" throws. The case is kept as given.
    if (!code->empty() && Utf16Length(*code) != 2)
        throw ArgumentError("Invalid codigo Length");
    if (!name)
        throw ArgumentError("O nome do país não pode ser nulo");
    CountryCode = *code;
    DisplayName = *name;
}

} // namespace Kwex::Tamber
