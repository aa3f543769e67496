/*
 * Holds a list of flags, each with an image, a code and a country name, and finds one by its code.
 */
#include "game/widgets/modes/FlagConfig.h"

#include "engine/base/Text.h"
#include "engine/graphics/Texture.h"

namespace Kwex::Valdor {

void FlagConfig::Describe(TypeBuilder<FlagConfig>& type)
{
    type.Name("Kwex.Valdor.FlagConfig");
    type.Member("Image", &FlagConfig::Image);
    type.Required("Code", &FlagConfig::Code);
    type.Member("CountryName", &FlagConfig::CountryName);
}
LIST_TYPE(FlagConfig);

void FlagConfigManager::Describe(TypeBuilder<FlagConfigManager>& type)
{
    type.Name("Kwex.Valdor.FlagConfigManager");
    type.Member("FlagConfigList", &FlagConfigManager::FlagConfigList);
}
LIST_TYPE(FlagConfigManager);

Ref<FlagConfig> FlagConfigManager::GetFlagConfig(std::string_view flagCode) const
{
    // The list is searched in order, so of two entries whose codes differ only in case the first
    // wins. Entries must not be null, as each is dereferenced until one matches.
    for (const Ref<FlagConfig>& flag : FlagConfigList)
        if (EqualIgnoringCase(flag->Code, flagCode))
            return flag;
    return nullptr;
}

} // namespace Kwex::Valdor
