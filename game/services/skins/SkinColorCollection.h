#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/base/Colour.h"
#include "game/domain/Record.h"

namespace Orbis {
class Texture;
}

namespace Kwex::Valdor {

struct SkinColorDefinition {
    static void Describe(TypeBuilder<SkinColorDefinition>& type);

    int Id = 0;
    Colour Color; // of the swatch, and the tint of a figure

    // For models that are textured instead of tinted.
    AssetRef<Texture> DiffuseOpacityAssetReference;
    AssetRef<Texture> MetallicRoughAssetReference;
    AssetRef<Texture> NormalAssetReference;
    AssetRef<Texture> CustomizableSkinColorAssetReference;
};

/// Every colour that a skin can take; at least one, and each id once.
class SkinColorCollection final : public Shared {
public:
    static void Describe(TypeBuilder<SkinColorCollection>& type);

    int Count() const { return static_cast<int>(SkinColors.size()); }

    /// The first stands in for one that is missing.
    const SkinColorDefinition& GetById(int id) const;

    std::vector<SkinColorDefinition> SkinColors;
};

} // namespace Kwex::Valdor
