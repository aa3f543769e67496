/*
 * Describes languages for storage and makes them from a checked code and name. The code is stored
 * in lower case, so "PT" and "pt" give languages that compare equal.
 */
#include "framework/locale/Language.h"

#include "engine/base/Text.h"

namespace Kwex::Tamber {

void ILanguage::Describe(TypeBuilder<ILanguage>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Interface.ILanguage");
}

void Language::Describe(TypeBuilder<Language>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Domain.Language");
    type.Base<ILanguage>();
    type.Base<IValueObject>();
    type.Member("Code", &Language::LanguageCode);
    type.Member("Name", &Language::DisplayName);
    type.Member("Default", &Language::IsDefault);
}
LIST_TYPE(Language);

Language::Language(std::string_view code, std::string name, bool isDefault)
    : LanguageCode(ToLowerAscii(code)), DisplayName(std::move(name)), IsDefault(isDefault)
{
    if (IsBlank(code))
        throw ArgumentError("locale do language invalido");
    if (Utf16Length(code) != 2)
        throw ArgumentError("locale.length do language invalido");
    // Tests the member, because the parameter has been moved from by now.
    if (IsBlank(DisplayName))
        throw ArgumentError("name do language invalido");
}

} // namespace Kwex::Tamber
