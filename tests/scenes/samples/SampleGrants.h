#pragma once
#include "framework/application/Lookups.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/skins/ICharacterSkinService.h"

/// Pieces of grants for samples and tests, of the booted game's own outfits.
namespace Kwex::Valdor::SampleGrants {

/// With coins or gems it is one that the player had.
inline Ref<CharacterSkinContent> Outfit(CharacterSkinRarity rarity, int coins = 0, int gems = 0)
{
    const std::vector<Ref<CharacterSkin>> skins = GetService<ICharacterSkinService>()->SkinList()->List;
    const auto last = std::ranges::find(skins.rbegin(), skins.rend(), rarity, [](const auto& skin) { return skin->Rarity; });
    return MakeRef<CharacterSkinContent>(*last, coins + gems > 0, coins, gems);
}

inline Ref<CurrencyContent> Money(int coins, int gems)
{
    return MakeRef<CurrencyContent>(coins, gems);
}

inline Ref<CardsReward> Tornadoes(int cards, int convertedCoins = 0)
{
    return MakeRef<CardsReward>(AbilityName::Tornado, cards, convertedCoins);
}

} // namespace Kwex::Valdor::SampleGrants
