#include "game/screens/shop/ShopUtils.h"

namespace Kwex::Valdor {

CharacterSkinRarity ShopUtils::GetSkinRarityFromItemType(SpinPrizeCategoryItemType itemType)
{
    using enum SpinPrizeCategoryItemType;
    if (itemType < CharacterSkinCommon || itemType > CharacterSkinSpecial)
        throw ArgumentError("The itemType " + NameOf(itemType) + " is no outfit.");
    return static_cast<CharacterSkinRarity>(itemType); // they have the same numbers
}

TextKey ShopUtils::GetChestName(ChestRarity rarity)
{
    switch (rarity) {
    case ChestRarity::Unknown:
    case ChestRarity::Uncommon:
        return TextKey::shop_item_chest_uncommon;
    case ChestRarity::Rare:
        return TextKey::shop_item_chest_rare;
    case ChestRarity::Epic:
        return TextKey::shop_item_chest_epic;
    case ChestRarity::Legendary:
        return TextKey::shop_item_chest_legendary;
    }
    throw ArgumentError("There is no chest of this rarity.");
}

} // namespace Kwex::Valdor
