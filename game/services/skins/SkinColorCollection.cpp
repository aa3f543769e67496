#include "game/services/skins/SkinColorCollection.h"

#include "engine/base/Checked.h"
#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Texture.h"

namespace Kwex::Valdor {

void SkinColorDefinition::Describe(TypeBuilder<SkinColorDefinition>& type)
{
    type.Name("Kwex.Valdor.SkinColorDefinition");
    type.Member("Id", &SkinColorDefinition::Id);
    type.Member("Color", &SkinColorDefinition::Color);
    type.Member("DiffuseOpacityAssetReference", &SkinColorDefinition::DiffuseOpacityAssetReference);
    type.Member("MetallicRoughAssetReference", &SkinColorDefinition::MetallicRoughAssetReference);
    type.Member("NormalAssetReference", &SkinColorDefinition::NormalAssetReference);
    type.Member("CustomizableSkinColorAssetReference", &SkinColorDefinition::CustomizableSkinColorAssetReference);
}

void SkinColorCollection::Describe(TypeBuilder<SkinColorCollection>& type)
{
    type.Name("Kwex.Valdor.SkinColorCollection");
    type.Member("SkinColors", &SkinColorCollection::SkinColors);
}

const SkinColorDefinition& SkinColorCollection::GetById(int id) const
{
    const auto* const found = FindSingle(SkinColors, [&](const SkinColorDefinition& colour) { return colour.Id == id; });
    return found ? *found : First(SkinColors);
}

} // namespace Kwex::Valdor
