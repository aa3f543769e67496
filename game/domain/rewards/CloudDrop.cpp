/*
 * Builds cloud drops, works out the steps in which one is revealed and describes the types. The
 * reward pairs coins with a CardsReward; the content asks it for its steps once, on construction,
 * and then hands these out one by one. The bonus stays apart: it has a reward of its own, which
 * adds nothing to the steps.
 */
#include "game/domain/rewards/CloudDrop.h"

#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<CloudDropRarity>& type)
{
    type.Name("Kwex.Valdor.CloudDropRarity");
    type.Value<CloudDropRarity::Unknown>();
    type.Value<CloudDropRarity::Uncommon>();
    type.Value<CloudDropRarity::Rare>();
    type.Value<CloudDropRarity::Epic>();
    type.Value<CloudDropRarity::Legendary>();
}

void Describe(TypeBuilder<CloudDropBonusStatus>& type)
{
    type.Name("Kwex.Valdor.CloudDropBonusStatus");
    type.Value<CloudDropBonusStatus::Unknown>();
    type.Value<CloudDropBonusStatus::Success>();
    type.Value<CloudDropBonusStatus::NotEnoughGems>();
    type.Value<CloudDropBonusStatus::AlreadyCollected>();
}

CloudDropItem::CloudDropItem(CloudDropRarity rarity) : Rarity(rarity) {}

// The quantity and the ability change places on the way to CardsReward, which throws on a negative
// quantity or converted sum; coins isn't checked.
CloudDropReward::CloudDropReward(int quantityCard, AbilityName card, int coins, int convertedCoins)
    : CardReward(MakeRef<CardsReward>(card, quantityCard, convertedCoins)), Coins(coins)
{
}

std::vector<ProductType> CloudDropReward::GetProductTypes() const
{
    std::vector<ProductType> steps;
    if (HasCoins())
        steps.push_back(ProductType::Coins);
    // RewardType answers Card even for the ability Unknown, so this test keeps a reward without a
    // card from gaining a step. 50 coins and a card converted to 20 give Coins, CardConverted.
    if (HasCard() || HasCardConverted())
        steps.push_back(CardReward->RewardType());
    return steps;
}

CloudDropBonus::CloudDropBonus(bool adRewarded, int cost, Ref<CloudDropReward> reward, Guid signature)
    : AdRewarded(adRewarded), Cost(cost), Signature(signature), Reward(std::move(reward))
{
}

// Reward must stay declared ahead of ProductTypes, which is built from it. The steps are read from
// the member because the parameter has been moved from by then. Item has to be set for Rarity to
// work.
CloudDropContent::CloudDropContent(Ref<CloudDropItem> item, Ref<CloudDropReward> reward, Ref<CloudDropBonus> bonus)
    : Reward(Require::NotNull(std::move(reward), "reward")), Bonus(std::move(bonus)), ProductTypes(Reward->GetProductTypes()),
      Item(std::move(item))
{
}

ProductType CloudDropContent::NextProductType()
{
    return Dequeue(ProductTypes);
}

CloudDropBonusResult::CloudDropBonusResult(CloudDropBonusStatus status, int convertedCoins)
    : Status(status), ConvertedCoins(convertedCoins)
{
}

void CloudDropItem::Describe(TypeBuilder<CloudDropItem>& type)
{
    type.Name("Kwex.Valdor.Domain.CloudDropItem");
    type.Member("Rarity", &CloudDropItem::Rarity);
}

void CloudDropReward::Describe(TypeBuilder<CloudDropReward>& type)
{
    type.Name("Kwex.Valdor.Domain.CloudDropReward");
    type.Member("CardReward", &CloudDropReward::CardReward);
    type.Member("Coins", &CloudDropReward::Coins);
}

void CloudDropBonus::Describe(TypeBuilder<CloudDropBonus>& type)
{
    type.Name("Kwex.Valdor.Domain.CloudDropBonus");
    type.Member("AdRewarded", &CloudDropBonus::AdRewarded);
    type.Member("Cost", &CloudDropBonus::Cost);
    type.Member("Signature", &CloudDropBonus::Signature);
    type.Member("Reward", &CloudDropBonus::Reward);
}

void CloudDropContent::Describe(TypeBuilder<CloudDropContent>& type)
{
    type.Name("Kwex.Valdor.Domain.CloudDropContent");
    type.Member("Reward", &CloudDropContent::Reward);
    type.Member("Bonus", &CloudDropContent::Bonus);
    // The steps that are left are described too, since the default constructor doesn't derive them
    // from Reward.
    type.Member("ProductTypes", &CloudDropContent::ProductTypes);
    type.Member("Item", &CloudDropContent::Item);
}

} // namespace Kwex::Valdor
