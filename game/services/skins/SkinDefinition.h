#pragma once
#include "engine/assets/AssetRef.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Orbis {
class SceneObject;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

/// How the game draws one skin.
class SkinDefinition final : public Shared {
public:
    static void Describe(TypeBuilder<SkinDefinition>& type);

    /// Takes what only the backend knows.
    void UpdateSkin(const ICharacterSkin& skin);

    int Number = 0; // by which looks name it
    std::string InternalName;
    AssetRef<SceneObject> PrefabAssetReference;
    AssetRef<Sprite> SpriteAssetReference; // for cards and lists
    bool CanChangeSkinColor = true;
    bool NewSkinStructure = false; // a textured model takes a colour's customizable texture instead of its diffuse one

    // Notes of the artists.
    bool Hero = false;
    bool Feminine = false;
    int DefaultSkinColor = 0;

    Guid Id; // empty until the backend's list has come
    CharacterSkinRarity Rarity = CharacterSkinRarity::Unknown;
};

} // namespace Kwex::Valdor
