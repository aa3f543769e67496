/*
 * Turns chest and cloud drop configs into reward content in two steps. Validation first rewrites a
 * config in place, filling gaps and dropping what contradicts the choice of cards or coins; Create
 * then copies the values into new content without checking them. Validation therefore has to run
 * before Create.
 */
#include "game/debug/launchers/MockContainers.h"

#include <algorithm>

namespace Kwex::Valdor {

// Lifts 0 to 1 and leaves larger amounts alone, so 7 stays 7.
static MockAmount AtLeastOne(MockAmount amount)
{
    return {std::max(amount.Value, 1)};
}

// The ability decides which side wins. With Unknown, coins 0 and quantity 3 become coins 1 and
// quantity 0, and the converted coins go too. With an ability named, coins 50 and quantity 0
// become coins 0 and quantity 1, while the converted coins stay, as they belong to the cards.
static void ChooseCardsOrCoins(AbilityName card, MockAmount& coins, MockAmount& convertedCoins, MockAmount& quantity)
{
    if (card == AbilityName::Unknown) {
        coins = AtLeastOne(coins);
        convertedCoins = quantity = {};
    } else {
        coins = {};
        quantity = AtLeastOne(quantity);
    }
}

void DebugChestCardConfig::Describe(TypeBuilder<DebugChestCardConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestCardConfig");
    type.Member("ability", &DebugChestCardConfig::Ability);
    type.Member("amount", &DebugChestCardConfig::Amount);
    type.Member("convertedCoins", &DebugChestCardConfig::ConvertedCoins);
}

void DebugChestCardConfig::ValidateConfig()
{
    // A listed card has to be of some ability, so a gap is filled with Banana. Converted coins are
    // left alone, as 0 simply means that none were converted.
    if (Ability == AbilityName::Unknown)
        Ability = AbilityName::Banana;
    Amount = AtLeastOne(Amount);
}

void DebugChestConfig::Describe(TypeBuilder<DebugChestConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugChestConfig");
    type.Member("rarity", &DebugChestConfig::Rarity);
    type.Member("cards", &DebugChestConfig::Cards);
    type.Member("coins", &DebugChestConfig::Coins);
}

void DebugChestConfig::ValidateConfig()
{
    if (Rarity == ChestRarity::Unknown)
        Rarity = ChestRarity::Uncommon;
    // A chest holds coins and cards side by side, so it gets at least one coin even if it has
    // cards. That keeps a chest with an empty card list from being empty.
    Coins = AtLeastOne(Coins);
    for (DebugChestCardConfig& card : Cards)
        card.ValidateConfig();
}

Ref<ChestContent> DebugChestConfig::Create() const
{
    std::vector<Ref<CardsReward>> cards;
    for (const DebugChestCardConfig& card : Cards)
        cards.push_back(MakeRef<CardsReward>(card.Ability, card.Amount, card.ConvertedCoins));
    return MakeRef<ChestContent>(Coins, cards, Rarity);
}

void DebugCloudDropConfig::Describe(TypeBuilder<DebugCloudDropConfig>& type)
{
    type.Name("Kwex.Valdor.Controller.Debug.Scenes.ProductReceivedContainer.DebugCloudDropConfig");
    type.Member("rarity", &DebugCloudDropConfig::Rarity);
    type.Member("coins", &DebugCloudDropConfig::Coins);
    type.Member("convertedCoins", &DebugCloudDropConfig::ConvertedCoins);
    type.Member("cardQuantity", &DebugCloudDropConfig::CardQuantity);
    type.Member("cardReward", &DebugCloudDropConfig::CardReward);
    type.Member("hasAdReward", &DebugCloudDropConfig::HasAdReward);
    type.Member("cost", &DebugCloudDropConfig::Cost);
    type.Member("bonusCoins", &DebugCloudDropConfig::BonusCoins);
    type.Member("bonusConvertedCoins", &DebugCloudDropConfig::BonusConvertedCoins);
    type.Member("bonusCardQuantity", &DebugCloudDropConfig::BonusCardQuantity);
    type.Member("bonusCardReward", &DebugCloudDropConfig::BonusCardReward);
}

void DebugCloudDropConfig::ValidateData()
{
    if (Rarity == CloudDropRarity::Unknown)
        Rarity = CloudDropRarity::Uncommon;
    // Has to come before the choice below, which would raise 0 bonus coins to 1 and so hide that
    // nothing was given. A config left blank ends up with 1 coin as its reward and 1 Banana card
    // as its bonus.
    if (BonusCoins == 0 && BonusCardReward == AbilityName::Unknown)
        BonusCardReward = AbilityName::Banana;
    ChooseCardsOrCoins(CardReward, Coins, ConvertedCoins, CardQuantity);
    ChooseCardsOrCoins(BonusCardReward, BonusCoins, BonusConvertedCoins, BonusCardQuantity);
}

Ref<CloudDropContent> DebugCloudDropConfig::Create() const
{
    // Coins and converted coins have the same type, so the compiler wouldn't notice if they were
    // swapped.
    const auto reward = MakeRef<CloudDropReward>(CardQuantity, CardReward, Coins, ConvertedCoins);
    const auto bonus = MakeRef<CloudDropReward>(BonusCardQuantity, BonusCardReward, BonusCoins, BonusConvertedCoins);
    return MakeRef<CloudDropContent>(
        MakeRef<CloudDropItem>(Rarity), reward, MakeRef<CloudDropBonus>(HasAdReward, Cost, bonus, Guid()));
}

} // namespace Kwex::Valdor
