#include "game/services/skins/SkinDefinition.h"

#include "engine/base/TypeBuilder.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"

namespace Kwex::Valdor {

void SkinDefinition::Describe(TypeBuilder<SkinDefinition>& type)
{
    type.Name("Kwex.Valdor.SkinDefinition");
    type.Member("Number", &SkinDefinition::Number);
    type.Member("InternalName", &SkinDefinition::InternalName);
    type.Member("PrefabAssetReference", &SkinDefinition::PrefabAssetReference);
    type.Member("SpriteAssetReference", &SkinDefinition::SpriteAssetReference);
    type.Member("CanChangeSkinColor", &SkinDefinition::CanChangeSkinColor);
    type.Member("NewSkinStructure", &SkinDefinition::NewSkinStructure);
    type.Member("Hero", &SkinDefinition::Hero);
    type.Member("Feminine", &SkinDefinition::Feminine);
    type.Member("DefaultSkinColor", &SkinDefinition::DefaultSkinColor);
    type.Member("Id", &SkinDefinition::Id);
    type.Member("Rarity", &SkinDefinition::Rarity);
}

void SkinDefinition::UpdateSkin(const ICharacterSkin& skin)
{
    Id = skin.Id;
    Rarity = skin.Rarity;
}

} // namespace Kwex::Valdor
