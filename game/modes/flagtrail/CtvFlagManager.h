#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Sprite;
}

namespace Kwex::Valdor {

class FlagConfig;
class FlagConfigManager;

/// Finds countries by their ISO codes, and loads their flags.
class CtvFlagManager final : public Component {
public:
    static void Describe(TypeBuilder<CtvFlagManager>& type);

    /// In any case of letters. Throws ArgumentError for a code that isn't listed.
    Ref<FlagConfig> GetFlagConfig(std::string_view isoCode) const;

    static Task<Ref<Sprite>> GetFlag(Ref<FlagConfig> config);

private:
    AssetRef<Valdor::FlagConfigManager> FlagConfigManager;
};

} // namespace Kwex::Valdor
