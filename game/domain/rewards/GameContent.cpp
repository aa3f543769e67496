/*
 * Builds the bundle of rewards a player is handed, lists the steps of its reveal and adds up what
 * it holds. The smaller content types reject negative amounts and work out their own reward type;
 * GameContent sorts two of its lists once and then serves them as queues. A caller reads the step
 * list and the totals first, then calls the Next method that fits each step, because each of those
 * calls shortens a list the results are computed from.
 */
#include "game/domain/rewards/GameContent.h"

#include "engine/base/Lists.h"
#include "engine/base/Require.h"

namespace Kwex::Valdor {

// The skin must be present even for a duplicate, since GameContent reads its rarity and id without
// a null check.
CharacterSkinContent::CharacterSkinContent(
    Ref<Valdor::CharacterSkin> characterSkin, bool hasCharacterSkin, int coinsReward, int gemsReward)
    : CharacterSkin(Require::NotNull(std::move(characterSkin), "characterSkin")), HasCharacterSkin(hasCharacterSkin),
      CoinsReward(Require::NotNegative(coinsReward, "coinsReward")), GemsReward(Require::NotNegative(gemsReward, "gemsReward"))
{
}

CurrencyContent::CurrencyContent(int coins, int gems)
    : Coins(Require::NotNegative(coins, "coins")), Gems(Require::NotNegative(gems, "gems"))
{
}

SpinContent::SpinContent(
    Ref<CharacterSkinContent> skinContent, Ref<Valdor::CurrencyContent> currencyContent, Ref<CardsReward> abilityCardContent)
    : SkinContent(std::move(skinContent)), CurrencyContent(std::move(currencyContent)),
      AbilityCardContent(std::move(abilityCardContent))
{
}

// The first part present decides, in the order skin, currency, cards; a spin with none of them
// gives None.
ProductType SpinContent::RewardType() const
{
    if (SkinContent)
        return SkinContent->RewardType();
    // One type has to stand for the whole currency: 50 coins with 5 gems reports Coins, and
    // anything without coins reports Gems.
    if (CurrencyContent)
        return CurrencyContent->HasCoins() ? ProductType::Coins : ProductType::Gems;
    return AbilityCardContent ? AbilityCardContent->RewardType() : ProductType::None;
}

// An absent part counts as 0. Cards add the coins they were converted into, so a skin paying 100
// and cards converted to 20 give 120.
int SpinContent::TotalCoins() const
{
    return (SkinContent ? SkinContent->CoinsReward : 0) + (CurrencyContent ? CurrencyContent->Coins : 0)
        + (AbilityCardContent ? AbilityCardContent->ConvertedCoins : 0);
}

int SpinContent::TotalGems() const
{
    return (SkinContent ? SkinContent->GemsReward : 0) + (CurrencyContent ? CurrencyContent->Gems : 0);
}

GameContent::GameContent(GrantedProducts products) : GrantedProducts(std::move(products))
{
    SortBy(CharacterSkinContents, [](const auto& content) { return content->CharacterSkin->Rarity; });
    // The key is false for a content with coins, and false sorts before true. One that holds both
    // currencies therefore goes with the coins.
    SortBy(CurrencyContents, [](const auto& content) { return !content->HasCoins(); });
}

std::vector<ProductType> GameContent::GetProductTypeList() const
{
    std::vector<ProductType> steps(CloudDropContents.size(), ProductType::CloudDrop);
    steps.insert(steps.end(), ChestContents.size(), ProductType::Chest);
    // With 100 coins and 5 gems, one entry adds Coins and then Gems. Both steps share that single
    // queue entry, so NextCurrencyContent is to be called once for the pair.
    for (const Ref<CurrencyContent>& currency : CurrencyContents) {
        if (currency->HasCoins())
            steps.push_back(ProductType::Coins);
        if (currency->HasGems())
            steps.push_back(ProductType::Gems);
    }
    for (const Ref<CardsReward>& cards : CardsRewards)
        steps.push_back(cards->RewardType());
    for (const Ref<CharacterSkinContent>& skin : CharacterSkinContents)
        steps.push_back(skin->RewardType());
    steps.insert(steps.end(), SpinContents.size(), ProductType::Spin);
    // The slot is a flag and not a queue: no Next method clears it, so this step stays listed
    // after the reveal.
    if (UnlockSlot)
        steps.push_back(ProductType::SecondaryAbilitySlot);
    steps.insert(steps.end(), Features.size(), ProductType::Feature);
    return steps;
}

Ref<CharacterSkinContent> GameContent::NextCharacterSkinContent()
{
    return Dequeue(CharacterSkinContents);
}

Ref<CurrencyContent> GameContent::NextCurrencyContent()
{
    return Dequeue(CurrencyContents);
}

Ref<CardsReward> GameContent::NextAbilityCardContent()
{
    return Dequeue(CardsRewards);
}

Feature GameContent::NextFeatureContent()
{
    return Dequeue(Features);
}

Ref<SpinContent> GameContent::NextSpinContent()
{
    return Dequeue(SpinContents);
}

Ref<CloudDropContent> GameContent::NextCloudDropContent()
{
    return Dequeue(CloudDropContents);
}

Ref<ChestContent> GameContent::NextChestContent()
{
    return Dequeue(ChestContents);
}

// Reads only the skins granted directly and still queued; those inside spins are not looked at.
std::vector<std::string> GameContent::SkinUnlockedIds() const
{
    std::vector<std::string> numbers;
    for (const Ref<CharacterSkinContent>& content : CharacterSkinContents)
        if (!content->IsDuplicatedSkin())
            numbers.push_back(std::to_string(content->CharacterSkin->Custom->SkinId));
    return numbers;
}

int GameContent::TotalCoinsReceived() const
{
    return Sum(CharacterSkinContents, &CharacterSkinContent::CoinsReward) + Sum(CurrencyContents, &CurrencyContent::Coins)
        + Sum(CardsRewards, &CardsReward::ConvertedCoins) + Sum(SpinContents, &SpinContent::TotalCoins)
        + Sum(CloudDropContents, &CloudDropContent::TotalCoins) + Sum(ChestContents, &ChestContent::TotalCoins);
}

int GameContent::TotalGemsReceived() const
{
    return Sum(CharacterSkinContents, &CharacterSkinContent::GemsReward) + Sum(CurrencyContents, &CurrencyContent::Gems)
        + Sum(SpinContents, &SpinContent::TotalGems);
}

CardTotals GameContent::TotalCardsReceived() const
{
    CardTotals totals;
    // Adds onto the running amount, so 3 cards of an ability granted directly and 2 of the same
    // from a spin end up as 5.
    const auto add = [&](const CardsReward& cards) { totals[cards.Ability] += cards.Amount; };
    for (const Ref<CardsReward>& cards : CardsRewards)
        add(*cards);
    for (const Ref<SpinContent>& spin : SpinContents)
        if (spin->AbilityCardContent)
            add(*spin->AbilityCardContent);
    // HasCard is asked before CardReward is dereferenced, as a drop may hold something else.
    for (const Ref<CloudDropContent>& drop : CloudDropContents)
        if (drop->Reward->HasCard())
            add(*drop->Reward->CardReward);
    for (const Ref<ChestContent>& chest : ChestContents)
        for (const auto& [ability, amount] : chest->TotalCards())
            totals[ability] += amount;
    return totals;
}

} // namespace Kwex::Valdor
