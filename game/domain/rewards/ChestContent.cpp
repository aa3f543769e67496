/*
 * Turns the content of a chest into queues for its two passes, the reveal and the summary. The
 * constructor fills them once and the Next methods take from them, so types and cards must be
 * drawn in step: one card for each card step. The totals are worked out from the cards still
 * queued.
 */
#include "game/domain/rewards/ChestContent.h"

#include "engine/base/Lists.h"
#include "engine/base/Type.h"

namespace Kwex::Valdor {

namespace {

// A new key starts at zero, so 3 and 2 cards of one ability add up to 5. Cards that were paid out
// and those of the ability Unknown are left out.
CardTotals TotalsOf(const std::vector<Ref<CardsReward>>& cards)
{
    CardTotals totals;
    for (const Ref<CardsReward>& card : cards)
        if (card->HasCard())
            totals[card->Ability] += card->Amount;
    return totals;
}

} // namespace

void Describe(TypeBuilder<ChestRarity>& type)
{
    type.Name("Kwex.Valdor.ChestRarity");
    type.Value<ChestRarity::Unknown>();
    type.Value<ChestRarity::Uncommon>();
    type.Value<ChestRarity::Rare>();
    type.Value<ChestRarity::Epic>();
    type.Value<ChestRarity::Legendary>();
}

// Take 100 coins, one reward of cards and one converted to 30 coins: ProductTypes becomes Coins,
// Card, CardConverted, ExhibitionTypes becomes Coins, Card, and ExhibitionCoins is 130. TotalCoins
// reads Coins and Cards, which must stay declared before ExhibitionCoins to be set by then.
ChestContent::ChestContent(int coins, std::vector<Ref<CardsReward>> cards, ChestRarity rarity)
    : Rarity(rarity), Coins(coins), Cards(std::move(cards)), ExhibitionCoins(TotalCoins())
{
    if (HasCoins())
        ProductTypes.push_back(ProductType::Coins);
    // A chest without coins of its own still gets the tile if a card was paid out.
    if (HasCoins() || HasAnyCardConverted())
        ExhibitionTypes.push_back(ProductType::Coins);
    for (const Ref<CardsReward>& card : Cards) {
        ProductTypes.push_back(card->RewardType());
        if (!card->HasCardsConvertedToCurrency()) {
            ExhibitionTypes.push_back(ProductType::Card);
            ExhibitionCards.push_back(card);
        }
    }
}

bool ChestContent::HasAnyCardConverted() const
{
    return std::ranges::any_of(Cards, &CardsReward::HasCardsConvertedToCurrency);
}

ProductType ChestContent::NextProductType()
{
    return Dequeue(ProductTypes);
}

ProductType ChestContent::NextExhibitionType()
{
    return Dequeue(ExhibitionTypes);
}

Ref<CardsReward> ChestContent::NextAbilityCardReward(bool isExhibition)
{
    // The queue of the reveal holds converted cards too, so a CardConverted step draws from it as
    // well.
    return Dequeue(isExhibition ? ExhibitionCards : Cards);
}

int ChestContent::TotalCoins() const
{
    // Drawing a converted card from Cards lowers this sum; ExhibitionCoins keeps the one from the
    // start.
    return Coins + Sum(Cards, &CardsReward::ConvertedCoins);
}

CardTotals ChestContent::TotalCards() const
{
    return TotalsOf(Cards);
}

CardTotals ChestContent::TotalExhibitionCards() const
{
    return TotalsOf(ExhibitionCards);
}

} // namespace Kwex::Valdor
