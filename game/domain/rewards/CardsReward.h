#pragma once
#include "game/domain/abilities/AbilityName.h"

#include <map>

namespace Kwex::Valdor {

/// The kind of one step in which a grant, a chest or a cloud drop is revealed.
enum class ProductType {
    None,
    SecondaryAbilitySlot,
    Coins,
    Gems,
    Skin,
    DuplicatedSkin,
    Feature,
    Card,
    CardConverted,
    Spin,
    CloudDrop,
    Chest,
};
void Describe(TypeBuilder<ProductType>& type);

using CardTotals = std::map<AbilityName, int>;

/// Cards of one ability, or the coins paid in their place.
class CardsReward : public Shared {
public:
    static void Describe(TypeBuilder<CardsReward>& type);

    CardsReward() = default;
    CardsReward(AbilityName ability, int amount, int convertedCoins);

    bool HasCardsConvertedToCurrency() const { return ConvertedCoins > 0; }

    /// Whether the player gets cards.
    bool HasCard() const { return Ability != AbilityName::Unknown && !HasCardsConvertedToCurrency(); }
    ProductType RewardType() const { return HasCardsConvertedToCurrency() ? ProductType::CardConverted : ProductType::Card; }

    AbilityName Ability = AbilityName::Unknown;
    int Amount = 0;
    int ConvertedCoins = 0;
};

} // namespace Kwex::Valdor
