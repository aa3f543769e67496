#include "game/domain/rewards/CardsReward.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ProductType>& type)
{
    type.Name("Kwex.Valdor.ProductType");
    type.Value("None", ProductType::None);
    type.Value("SecondaryAbilitySlot", ProductType::SecondaryAbilitySlot);
    type.Value("Coins", ProductType::Coins);
    type.Value("Gems", ProductType::Gems);
    type.Value("Skin", ProductType::Skin);
    type.Value("DuplicatedSkin", ProductType::DuplicatedSkin);
    type.Value("Feature", ProductType::Feature);
    type.Value("Card", ProductType::Card);
    type.Value("CardConverted", ProductType::CardConverted);
    type.Value("Spin", ProductType::Spin);
    type.Value("CloudDrop", ProductType::CloudDrop);
    type.Value("Chest", ProductType::Chest);
}

CardsReward::CardsReward(AbilityName ability, int amount, int convertedCoins)
    : Ability(ability), Amount(amount), ConvertedCoins(convertedCoins)
{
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
