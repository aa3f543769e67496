/*
 * Describes cloud drops to TypeBuilder and converts them to the domain. A BonusProgressResult
 * holds an optional CloudDropResult, which in turn holds an optional drop, reward and bonus, and
 * conversion follows that nesting. CloudDropBonus reuses the conversion of CloudDropReward, so
 * card names are parsed in one place. Rarity, card and status arrive as text and are matched by
 * name.
 */
#include "game/wire/rewards/CloudDrops.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void CloudDropItem::Describe(TypeBuilder<CloudDropItem>& type)
{
    type.Name("Kwex.Valdor.Wire.CloudDropItem");
    type.Member("DropRarity", &CloudDropItem::DropRarity);
}

Ref<Valdor::CloudDropItem> CloudDropItem::ToDomain() const
{
    return MakeRef<Valdor::CloudDropItem>(ParseNamed<CloudDropRarity>(DropRarity, "'rarity' is not a valid rarity."));
}

void CloudDropReward::Describe(TypeBuilder<CloudDropReward>& type)
{
    type.Name("Kwex.Valdor.Wire.CloudDropReward");
    type.Member("QuantityCard", &CloudDropReward::QuantityCard);
    type.Member("Card", &CloudDropReward::Card);
    type.Member("Coins", &CloudDropReward::Coins);
    type.Member("ConvertedCoins", &CloudDropReward::ConvertedCoins);
}

Ref<Valdor::CloudDropReward> CloudDropReward::ToDomain() const
{
    // Parsed even where QuantityCard is 0, so a reward that pays just coins still needs a card
    // name that ParseNamed accepts.
    const auto ability = ParseNamed<AbilityName>(Card, "'ability' is not a valid ability.");
    return MakeRef<Valdor::CloudDropReward>(QuantityCard, ability, Coins, ConvertedCoins);
}

void CloudDropBonus::Describe(TypeBuilder<CloudDropBonus>& type)
{
    type.Name("Kwex.Valdor.Wire.CloudDropBonus");
    type.Member("AdRewarded", &CloudDropBonus::AdRewarded);
    type.Member("Cost", &CloudDropBonus::Cost);
    type.Member("Coins", &CloudDropBonus::Coins);
    type.Member("ConvertedCoins", &CloudDropBonus::ConvertedCoins);
    type.Member("Quantity", &CloudDropBonus::Quantity);
    type.Member("Card", &CloudDropBonus::Card);
    type.Member("Signature", &CloudDropBonus::Signature);
}

Ref<Valdor::CloudDropBonus> CloudDropBonus::ToDomain() const
{
    const CloudDropReward reward{Quantity, Card, Coins, ConvertedCoins};
    return MakeRef<Valdor::CloudDropBonus>(AdRewarded, Cost, reward.ToDomain(), Signature);
}

void CloudDropResult::Describe(TypeBuilder<CloudDropResult>& type)
{
    type.Name("Kwex.Valdor.Wire.CloudDropResult");
    type.Member("CloudDrop", &CloudDropResult::CloudDrop);
    type.Member("Reward", &CloudDropResult::Reward);
    type.Member("Bonus", &CloudDropResult::Bonus);
}

Ref<CloudDropContent> CloudDropResult::ToDomain() const
{
    // Each of the three is optional on its own, so the content can hold a drop and a reward
    // without a bonus.
    return MakeRef<CloudDropContent>(MappedOrNone(CloudDrop), MappedOrNone(Reward), MappedOrNone(Bonus));
}

void CloudDropBonusResult::Describe(TypeBuilder<CloudDropBonusResult>& type)
{
    type.Name("Kwex.Valdor.Wire.CloudDropBonusResult");
    type.Member("Status", &CloudDropBonusResult::Status);
    type.Member("ConvertedCoins", &CloudDropBonusResult::ConvertedCoins);
}

Ref<Valdor::CloudDropBonusResult> CloudDropBonusResult::ToDomain() const
{
    // Parsed ahead of building the result, so the domain object holds a status and not the text.
    const auto status = ParseNamed<CloudDropBonusStatus>(Status, "{}' is not a valid Cloud Drop Result Status.");
    return MakeRef<Valdor::CloudDropBonusResult>(status, ConvertedCoins);
}

void BonusProgressResult::Describe(TypeBuilder<BonusProgressResult>& type)
{
    type.Name("Kwex.Valdor.Wire.BonusProgressResult");
    type.Member("CloudDropResult", &BonusProgressResult::CloudDropResult);
}

Ref<CloudDropContent> BonusProgressResult::ToDomain() const
{
    // The outer shape has no domain type of its own: it is unwrapped, and the content inside
    // becomes the result.
    return MappedOrNone(CloudDropResult);
}

} // namespace Kwex::Valdor::Wire
