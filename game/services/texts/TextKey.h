#pragma once

#include "framework/utilities/StableHash.h"

namespace Orbis {
template <class T>
class TypeBuilder;
}

namespace Kwex::Valdor {

/// The number that stands for a key's name in stored data.
constexpr std::int32_t HashTextKeyName(const char* name)
{
    return Tamber::StableHash(name);
}

/// A text of the tables in content/strings, where it stands under the member's name (`or_` under "or").
enum class TextKey : std::int32_t {
    unknown = 0,
#define VALDOR_TEXT_KEY_NAMED(member, name) member = HashTextKeyName(name),
#include "game/services/texts/TextKeys.inc"
#undef VALDOR_TEXT_KEY_NAMED
};

/// A text that depends on a count. The tables hold one entry for each plural form: "NAME-one", "NAME-other".
enum class PluralVariationTextKey : std::int32_t {
    unknown = 0,
    qualification_count = HashTextKeyName("qualification_count"),
};

/// A numbered list of texts: "NAME-list-1", "NAME-list-2" and so on. The game has none so far.
enum class ListTextKey : std::int32_t {
    unknown = 0,
};

void Describe(Orbis::TypeBuilder<TextKey>& type);
void Describe(Orbis::TypeBuilder<PluralVariationTextKey>& type);
void Describe(Orbis::TypeBuilder<ListTextKey>& type);

} // namespace Kwex::Valdor
