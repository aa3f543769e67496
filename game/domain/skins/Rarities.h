#pragma once
#include "engine/base/Type.h"
#include "game/domain/skins/CharacterSkin.h"

#include <algorithm>
#include <array>
#include <span>

namespace Kwex::Valdor {

/// Abilities, chests and cloud drops share four of the outfits' rarities, and with them their looks. Unknown for any other.
template <class Rarity>
constexpr CharacterSkinRarity AsSkinRarity(Rarity rarity)
{
    switch (rarity) {
    case Rarity::Uncommon:
        return CharacterSkinRarity::Uncommon;
    case Rarity::Rare:
        return CharacterSkinRarity::Rare;
    case Rarity::Epic:
        return CharacterSkinRarity::Epic;
    case Rarity::Legendary:
        return CharacterSkinRarity::Legendary;
    default:
        return CharacterSkinRarity::Unknown;
    }
}

/// The value that goes with the rarity, of those from Common to Special; or of those from Uncommon to Legendary, which are the
/// rarities of all but outfits. Throws where there is none.
template <class T, std::size_t Count>
T PickByRarity(CharacterSkinRarity rarity, const T (&values)[Count])
{
    using enum CharacterSkinRarity;
    static_assert(Count == 6 || Count == 4);
    static constexpr std::array Rarities{Common, Uncommon, Rare, Epic, Legendary, Special};
    const std::span listed = std::span(Rarities).subspan(Count == 6 ? 0 : 1, Count);
    const auto found = std::ranges::find(listed, rarity);
    if (found == listed.end())
        throw ArgumentError("Nothing goes with the rarity " + NameOf(rarity) + ".");
    return values[found - listed.begin()];
}

} // namespace Kwex::Valdor
