#pragma once
#include "framework/http/ServiceCode.h"

namespace Kwex::Tamber {

/// The codes of the base services: locale and internet probe.
enum class TolvoServiceCode { Unknown = 10000, NoContent204 = 10001, CountryList = 10101, LanguageList = 10201 };

void Describe(TypeBuilder<TolvoServiceCode>& type);

struct TolvoServiceEndPointCode {
    static constexpr ServiceEndPointCode Country_List{TolvoServiceCode::CountryList, "country/list"};
    static constexpr ServiceEndPointCode Language_List{TolvoServiceCode::LanguageList, "language/list"};
};

struct TolvoServiceUriCode {
    static UriCode GetNoContent204Url(const std::string& baseUrl);
};

} // namespace Kwex::Tamber
