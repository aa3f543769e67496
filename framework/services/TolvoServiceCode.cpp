#include "framework/services/TolvoServiceCode.h"

#include "engine/base/Type.h"

namespace Kwex::Tamber {

void Describe(TypeBuilder<TolvoServiceCode>& type)
{
    type.Name("Kwex.Tamber.Tolvo.Service.TolvoServiceCode");
    type.Value<TolvoServiceCode::Unknown>();
    type.Value<TolvoServiceCode::NoContent204>();
    type.Value<TolvoServiceCode::CountryList>();
    type.Value<TolvoServiceCode::LanguageList>();
}

UriCode TolvoServiceUriCode::GetNoContent204Url(const std::string& baseUrl)
{
    return ServiceUriCode(TolvoServiceCode::NoContent204, baseUrl + "/generate_204");
}

} // namespace Kwex::Tamber
