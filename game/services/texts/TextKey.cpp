#include "game/services/texts/TextKey.h"

#include "engine/base/TypeBuilder.h"

#include <string_view>

namespace Kwex::Valdor {

namespace {

struct NamedKey {
    std::string_view Name;
    TextKey Key;
};

// A table and a loop: one call for each key would make a huge function that is slow to compile.
constexpr NamedKey NamedKeys[] = {
    {"unknown", TextKey::unknown},
#define VALDOR_TEXT_KEY_NAMED(member, name) {name, TextKey::member},
#include "game/services/texts/TextKeys.inc"
#undef VALDOR_TEXT_KEY_NAMED
};

} // namespace

void Describe(Orbis::TypeBuilder<TextKey>& type)
{
    type.Name("Kwex.Valdor.Service.Interface.TextKey");
    for (const auto& [name, key] : NamedKeys)
        type.Value(name, key);
}

void Describe(Orbis::TypeBuilder<PluralVariationTextKey>& type)
{
    type.Name("Kwex.Valdor.Service.Interface.PluralVariationTextKey");
    type.Value<PluralVariationTextKey::unknown>();
    type.Value<PluralVariationTextKey::qualification_count>();
}

void Describe(Orbis::TypeBuilder<ListTextKey>& type)
{
    type.Name("Kwex.Valdor.Service.Interface.ListTextKey");
    type.Value<ListTextKey::unknown>();
}

} // namespace Kwex::Valdor
