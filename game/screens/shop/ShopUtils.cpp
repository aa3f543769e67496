#include "game/screens/shop/ShopUtils.h"

#include "game/domain/skins/Rarities.h"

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
    using enum TextKey;
    return PickByRarity(rarity == ChestRarity::Unknown ? CharacterSkinRarity::Uncommon : AsSkinRarity(rarity),
        {shop_item_chest_uncommon, shop_item_chest_rare, shop_item_chest_epic, shop_item_chest_legendary});
}

} // namespace Kwex::Valdor
