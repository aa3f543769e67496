/*
 * Builds and describes a card reward, and names the kinds of reveal step. A reward with converted
 * coins counts as paid out even if it also names an ability and an amount, so HasCard is then
 * false.
 */
#include "game/domain/rewards/CardsReward.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ProductType>& type)
{
    type.Name("Kwex.Valdor.ProductType");
    type.Value<ProductType::None>();
    type.Value<ProductType::SecondaryAbilitySlot>();
    type.Value<ProductType::Coins>();
    type.Value<ProductType::Gems>();
    type.Value<ProductType::Skin>();
    type.Value<ProductType::DuplicatedSkin>();
    type.Value<ProductType::Feature>();
    type.Value<ProductType::Card>();
    type.Value<ProductType::CardConverted>();
    type.Value<ProductType::Spin>();
    type.Value<ProductType::CloudDrop>();
    type.Value<ProductType::Chest>();
}

CardsReward::CardsReward(AbilityName ability, int amount, int convertedCoins)
    : Ability(ability), Amount(amount), ConvertedCoins(convertedCoins)
{
    // Negative numbers are refused, while zero passes, for the amount as for the coins. The
    // default constructor and later writes to the public members skip these checks.
    if (amount < 0)
        throw ArgumentError("Amount must more than 0");
    if (convertedCoins < 0)
        throw ArgumentError("Converted Coins invalid");
}

void CardsReward::Describe(TypeBuilder<CardsReward>& type)
{
    type.Name("Kwex.Valdor.Domain.CardsReward");
    type.Member("Ability", &CardsReward::Ability);
    type.Member("Amount", &CardsReward::Amount);
    type.Member("ConvertedCoins", &CardsReward::ConvertedCoins);
}

} // namespace Kwex::Valdor
