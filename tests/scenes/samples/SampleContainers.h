#pragma once
#include "game/domain/rewards/GameContent.h"

/// Chests and cloud drops for samples, tests and benchmarks. No backend knows of them.
namespace Kwex::Valdor::SampleGrants {

/// 600 coins, 5 and 12 cards, and cards that were swapped for 40 coins.
inline Ref<ChestContent> Chest(ChestRarity rarity)
{
    const std::vector cards{MakeRef<CardsReward>(AbilityName::Tornado, 5, 0), MakeRef<CardsReward>(AbilityName::Snowman, 12, 0),
        MakeRef<CardsReward>(AbilityName::ImpactResistance, 8, 40)};
    return MakeRef<ChestContent>(600, cards, rarity);
}

/// 100 coins, and a bonus of 4 cards for an advert or 5 gems.
inline Ref<CloudDropContent> Cloud(CloudDropRarity rarity)
{
    const auto bonus = MakeRef<CloudDropBonus>(true, 5, MakeRef<CloudDropReward>(4, AbilityName::Snowman, 0, 0), Guid::New());
    return MakeRef<CloudDropContent>(
        MakeRef<CloudDropItem>(rarity), MakeRef<CloudDropReward>(0, AbilityName::Unknown, 100, 0), bonus);
}

inline Ref<GameContent> Of(Ref<ChestContent> chest)
{
    return MakeRef<GameContent>(GrantedProducts{.ChestContents = {std::move(chest)}});
}

inline Ref<GameContent> Of(Ref<CloudDropContent> cloud)
{
    return MakeRef<GameContent>(GrantedProducts{.CloudDropContents = {std::move(cloud)}});
}

/// A state of every kind, as the backend stores it: full, locked, unlockable, part of the way and at the end.
inline constexpr const char* Abilities
    = R"({"Abilities": {"Banana": {"Level": 3, "Cards": 14}, "Tornado": {"Level": 2, "Cards": 7},)"
      R"( "Snowman": {"Level": 0, "Cards": 13}, "DashDistance": {"Level": 2, "Cards": 7}, "ImpactResistance": {"Level": 5, "Cards": 0}}})";

} // namespace Kwex::Valdor::SampleGrants
