#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"
#include "game/domain/abilities/AbilityName.h"
#include "game/services/texts/TextKey.h"

#include <vector>

namespace Kwex::Valdor {

struct AbilityAttributeConfig {
    static void Describe(TypeBuilder<AbilityAttributeConfig>& type);

    ModifierType Attribute = ModifierType::Unknown;
    TextKey Description{};
};

/// What the ability cards call each attribute: the asset "abilities/Attributes.json".
class AbilityAttributeConfigManager final : public Shared {
public:
    static void Describe(TypeBuilder<AbilityAttributeConfigManager>& type);

    /// Throws for one that isn't listed.
    const AbilityAttributeConfig& GetConfig(ModifierType attribute) const;

    std::vector<AbilityAttributeConfig> Attributes;
};

} // namespace Kwex::Valdor
