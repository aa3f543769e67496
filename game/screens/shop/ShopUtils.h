#pragma once
#include "game/Valdor.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/shop/Spin.h"
#include "game/domain/skins/CharacterSkin.h"
#include "game/services/texts/TextKey.h"

namespace Kwex::Valdor {

namespace ShopUtils {

/// Throws for a prize that is no outfit.
CharacterSkinRarity GetSkinRarityFromItemType(SpinPrizeCategoryItemType itemType);

TextKey GetChestName(ChestRarity rarity);

} // namespace ShopUtils

} // namespace Kwex::Valdor
