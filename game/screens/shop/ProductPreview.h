#pragma once
#include "engine/graphics/Sprite.h"
#include "engine/tasks/Task.h"
#include "framework/assets/AddressablesResponse.h"
#include "game/Valdor.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Kwex::Valdor {

class Spin;

/// The picture of one prize. It stays loaded as long as a copy of this is held.
struct ProductResume {
    bool IsSkin() const { return Rarity != CharacterSkinRarity::Unknown; }

    Ref<Orbis::Sprite> Sprite;
    CharacterSkinRarity Rarity = CharacterSkinRarity::Unknown;
    AddressableHandle Handle;
};

/// A failed one is that of the first picture that didn't load.
using ProductPreview = AddressablesResponseOf<std::vector<ProductResume>>;

/// `failure` is the line to log where it doesn't load.
Task<ProductPreview> PreviewOfSkin(int skinNumber, std::string failure);
Task<ProductPreview> PreviewOfRarity(CharacterSkinRarity rarity);

/// The outfits of the wheel's first three rarities, then a coin and a gem where it has them.
Task<ProductPreview> PreviewOfSpin(Ref<Spin> spin);

} // namespace Kwex::Valdor
