/*
 * Builds the shop's products, offers and purchase results, checking some of them on construction.
 * Products need names and a description, chests need cards, and a currency purchase needs its
 * content. Chest results and card offers are stored as given, so their readers must handle what
 * these may lack. The Describe functions give the enums and their values to the type system.
 */
#include "game/domain/shop/Products.h"

#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "game/domain/rewards/CardsReward.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<ShopCategory>& type)
{
    type.Name("Kwex.Valdor.ShopCategory");
    type.Value<ShopCategory::Unknown>();
    type.Value<ShopCategory::Spins>();
    type.Value<ShopCategory::Offers>();
    type.Value<ShopCategory::Coins>();
    type.Value<ShopCategory::Gems>();
    type.Value<ShopCategory::Chest>();
    type.Value<ShopCategory::Card>();
}

void Describe(TypeBuilder<ChestResultStatus>& type)
{
    type.Name("Kwex.Valdor.ChestResultStatus");
    type.Value<ChestResultStatus::Unknown>();
    type.Value<ChestResultStatus::Success>();
    type.Value<ChestResultStatus::NotEnoughGems>();
}

void Describe(TypeBuilder<CardResultStatus>& type)
{
    type.Name("Kwex.Valdor.CardResultStatus");
    type.Value<CardResultStatus::Unknown>();
    type.Value<CardResultStatus::Success>();
    type.Value<CardResultStatus::NotEnoughGems>();
}

// Blank texts throw, but both lists may be empty. The cost needs no check here, as its own
// constructor has refused negative amounts.
GameCurrencyProduct::GameCurrencyProduct(Guid id, std::string internalName, Valdor::ShopCategory shopCategory, Valdor::Cost cost,
    bool active, std::string name, std::string description, std::vector<Ref<Spin>> spins,
    std::vector<Ref<CharacterSkin>> characterSkins)
    : Id(id), InternalName(Require::NotBlank(std::move(internalName), "internalName")), ShopCategory(shopCategory), Cost(cost),
      Active(active), Name(Require::NotBlank(std::move(name), "name")),
      Description(Require::NotBlank(std::move(description), "description")), Spins(std::move(spins)),
      CharacterSkins(std::move(characterSkins))
{
}

ProductList::ProductList(std::vector<Ref<GameCurrencyProduct>> gameCurrencyProductList)
    : GameCurrencyProductList(std::move(gameCurrencyProductList))
{
}

GameCurrencyPurchase::GameCurrencyPurchase(Ref<Valdor::GameContent> gameContent)
    : GameContent(Require::NotNull(std::move(gameContent), "gameContent"))
{
}

// A line of no cards is refused, so 1 is the smallest amount.
ChestCard::ChestCard(int amount, AbilityRarity rarity) : Amount(amount), Rarity(rarity)
{
    if (amount < 1)
        throw ArgumentError("Amount must be more than 0");
}

ChestItem::ChestItem(Guid id, ChestRarity rarity, int gemsCost, int coinsReward, std::vector<ChestCard> cards, bool isIap)
    : Id(id), Rarity(rarity), GemsCost(gemsCost), CoinsReward(coinsReward), Cards(std::move(cards)), IsIap(isIap)
{
    if (gemsCost < 0)
        throw ArgumentError("Gems Cost must be more than 0");
    if (coinsReward < 0)
        throw ArgumentError("Coins Reward must be more than 0");
    // Tests the member and not the parameter, which has been moved from by now.
    if (Cards.empty())
        throw ArgumentError("Cards not be null or empty");
}

// Adds up the lines whatever their rarity: 3 and 5 cards give 8.
int ChestItem::GetTotalCards() const
{
    return Sum(Cards, &ChestCard::Amount);
}

ChestConfig::ChestConfig(std::vector<Ref<ChestItem>> chests) : Chests(std::move(chests)) {}

// The content is not checked for null, unlike that of GameCurrencyPurchase, so test it before use.
ChestPurchaseResult::ChestPurchaseResult(ChestResultStatus status, Ref<Valdor::GameContent> gameContent)
    : Status(status), GameContent(std::move(gameContent))
{
}

CardOffer::CardOffer(AbilityName card, int amount, int gemsCost, Valdor::ShopCategory shopCategory, int position, bool purchased,
    bool isMaxLevel, DateTime timeToChangeOffer)
    : Card(card), Amount(amount), GemsCost(gemsCost), ShopCategory(shopCategory), Position(position), Purchased(purchased),
      IsMaxLevel(isMaxLevel), TimeToChangeOffer(timeToChangeOffer)
{
}

// Wraps the cards in a GameContent of their own, so a bought card can go through the same reveal
// as other rewards. The other lists stay empty, which makes GetProductTypeList return a single
// step. This happens for NotEnoughGems too, so look at Status before handing anything out.
CardOfferPurchase::CardOfferPurchase(AbilityName card, int amount, CardResultStatus status)
    : GameContent(MakeRef<Valdor::GameContent>(GrantedProducts{.CardsRewards = {MakeRef<CardsReward>(card, amount, 0)}})),
      Status(status)
{
}

} // namespace Kwex::Valdor
