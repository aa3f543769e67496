#pragma once
#include "framework/http/ServiceCode.h"

#include <string_view>

namespace Kwex::Tamber {

enum class PluralVariant { Unknown, One, Other, Few, Many };

/// What follows a text's key in the tables: "one", "other".
std::string_view TableNameOf(PluralVariant variant);

/// A language's rule for which form of a text goes with a count.
using PluralVariationResolver = PluralVariant (*)(int count);

namespace PluralVariationResolverFactory {

/// For two lower-case letters. Throws ArgumentError for a language without a rule.
PluralVariationResolver CreateResolver(std::string_view languageCode);

} // namespace PluralVariationResolverFactory

enum class StringsFetcherServiceCode { Unknown = 20000, Strings = 20101 };

void Describe(TypeBuilder<StringsFetcherServiceCode>& type);

struct StringsFetcherServiceUriCode {
    static UriCode Strings(std::string path) { return ServiceUriCode(StringsFetcherServiceCode::Strings, std::move(path)); }
};

} // namespace Kwex::Tamber
