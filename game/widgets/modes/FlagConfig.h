#pragma once
#include "engine/assets/AssetRef.h"
#include "game/Valdor.h"
#include "game/services/texts/TextKey.h"

#include <vector>

namespace Orbis {
class Texture;
}

namespace Kwex::Valdor {

/// A country, as the rounds about flags show it.
class FlagConfig final : public Shared {
public:
    static void Describe(TypeBuilder<FlagConfig>& type);

    AssetRef<Texture> Image;
    std::string Code; ///< as the server sends it
    TextKey CountryName{};
};

class FlagConfigManager final : public Shared {
public:
    static void Describe(TypeBuilder<FlagConfigManager>& type);

    /// In any case of letters. Null for a code that it doesn't know.
    Ref<FlagConfig> GetFlagConfig(std::string_view flagCode) const;

    std::vector<Ref<FlagConfig>> FlagConfigList;
};

} // namespace Kwex::Valdor
