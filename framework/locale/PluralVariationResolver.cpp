/*
 * Maps a count to the plural form of a text, with one function for each group of languages that
 * share a rule. CreateResolver picks the function by language code and returns its address, so a
 * resolver has no state and nobody needs to free it. TableNameOf turns the resulting form into the
 * word used in the tables.
 */
#include "framework/locale/PluralVariationResolver.h"

#include "engine/base/Checked.h"
#include "engine/base/Type.h"

namespace Kwex::Tamber {

namespace {

using enum PluralVariant;

PluralVariant OnlyOneReturnsOne(int count)
{
    return count == 1 ? One : Other;
}

PluralVariant ZeroAndOneReturnsOne(int count)
{
    return count == 0 || count == 1 ? One : Other;
}

PluralVariant OtherOnly(int)
{
    return Other;
}

PluralVariant Russian(int count)
{
    // 21 gives One, 22 Few and 25 Many. 12 and 112 are teens, as 112 % 100 / 10 is 1, and give
    // Many whatever their last digit.
    const int last = count % 10;
    const bool isTeen = count % 100 / 10 == 1;
    if (isTeen || last < 1 || last > 4)
        return Many;
    return last == 1 ? One : Few;
}

} // namespace

std::string_view TableNameOf(PluralVariant variant)
{
    // In the order of the enum, whose number is the index.
    static constexpr std::string_view Names[] = {"unknown", "one", "other", "few", "many"};
    return At(Names, static_cast<int>(variant));
}

PluralVariationResolver PluralVariationResolverFactory::CreateResolver(std::string_view languageCode)
{
    const auto isAmong = [&](std::initializer_list<std::string_view> codes) { return Contains(codes, languageCode); };
    if (isAmong({"en", "de", "nl", "es", "it", "tr"}))
        return &OnlyOneReturnsOne;
    if (isAmong({"fr", "pt"}))
        return &ZeroAndOneReturnsOne;
    if (isAmong({"ja", "ko"}))
        return &OtherOnly;
    if (isAmong({"ru"}))
        return &Russian;
    throw ArgumentError("Plural variation resolver not implemented for language " + std::string(languageCode));
}

void Describe(TypeBuilder<StringsFetcherServiceCode>& type)
{
    type.Name("Kwex.Tamber.StringsFetcher.Service.StringsFetcherServiceCode");
    type.Value<StringsFetcherServiceCode::Unknown>();
    type.Value<StringsFetcherServiceCode::Strings>();
}

} // namespace Kwex::Tamber
