/*
 * Converts shop data from wire structs to domain objects: products for game currency, chests, card
 * offers and the results of buying them. Lists and nested structs go through Mapped or
 * MappedOrNone, so a ChestConfig reaches its cards by way of each ChestItem. Names that arrive as
 * text are turned into enums with ParseNamed, in the struct that holds them. Describe is separate
 * from this and only registers members by name.
 */
#include "game/wire/shop/Products.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void GameCurrencyProduct::Describe(TypeBuilder<GameCurrencyProduct>& type)
{
    type.Name("Kwex.Valdor.Wire.GameCurrencyProduct");
    type.Member("Id", &GameCurrencyProduct::Id);
    type.Member("InternalName", &GameCurrencyProduct::InternalName);
    type.Member("ShopCategory", &GameCurrencyProduct::ShopCategory);
    type.Member("Cost", &GameCurrencyProduct::Cost);
    type.Member("Active", &GameCurrencyProduct::Active);
    type.Member("Name", &GameCurrencyProduct::Name);
    type.Member("Description", &GameCurrencyProduct::Description);
    type.Member("Spins", &GameCurrencyProduct::Spins);
    type.Member("CharacterSkins", &GameCurrencyProduct::CharacterSkins);
}

Ref<Valdor::GameCurrencyProduct> GameCurrencyProduct::ToDomain() const
{
    // Passed by position: InternalName, Name and Description are all strings, so their order
    // matters. ShopCategory needs no parsing, since this struct already holds it as an enum.
    return MakeRef<Valdor::GameCurrencyProduct>(
        Id, InternalName, ShopCategory, Mapped(Cost), Active, Name, Description, Mapped(Spins), Mapped(CharacterSkins));
}

void GameCurrencyProductList::Describe(TypeBuilder<GameCurrencyProductList>& type)
{
    type.Name("Kwex.Valdor.Wire.GameCurrencyProductList");
    type.Member("GameCurrencyProducts", &GameCurrencyProductList::GameCurrencyProducts);
}

Ref<ProductList> GameCurrencyProductList::ToDomain() const
{
    return MakeRef<ProductList>(Mapped(GameCurrencyProducts));
}

void GameCurrencyPurchase::Describe(TypeBuilder<GameCurrencyPurchase>& type)
{
    type.Name("Kwex.Valdor.Wire.GameCurrencyPurchase");
    type.Member("GameContent", &GameCurrencyPurchase::GameContent);
}

Ref<Valdor::GameCurrencyPurchase> GameCurrencyPurchase::ToDomain() const
{
    // Uses Mapped for the content, where ChestPurchaseResult uses MappedOrNone; the choice of
    // helper belongs to each result type.
    return MakeRef<Valdor::GameCurrencyPurchase>(Mapped(GameContent));
}

void ChestCard::Describe(TypeBuilder<ChestCard>& type)
{
    type.Name("Kwex.Valdor.Wire.ChestCard");
    type.Member("Amount", &ChestCard::Amount);
    type.Member("Rarity", &ChestCard::Rarity);
}

Valdor::ChestCard ChestCard::ToDomain() const
{
    // The text becomes an AbilityRarity here, while ChestItem parses a member of the same name as
    // a ChestRarity.
    return {Amount, ParseNamed<AbilityRarity>(Rarity, "'rarity' is not a valid rarity.")};
}

void ChestItem::Describe(TypeBuilder<ChestItem>& type)
{
    type.Name("Kwex.Valdor.Wire.ChestItem");
    type.Member("Id", &ChestItem::Id);
    type.Member("Rarity", &ChestItem::Rarity);
    type.Member("GemsCost", &ChestItem::GemsCost);
    type.Member("CoinsReward", &ChestItem::CoinsReward);
    type.Member("Cards", &ChestItem::Cards);
    type.Member("InApp", &ChestItem::InApp);
}

Ref<Valdor::ChestItem> ChestItem::ToDomain() const
{
    const auto rarity = ParseNamed<ChestRarity>(Rarity, "'{}' is not a valid rarity.");
    // GemsCost comes before CoinsReward: a chest that costs 50 gems and gives 200 coins is passed
    // as 50, 200.
    return MakeRef<Valdor::ChestItem>(Id, rarity, GemsCost, CoinsReward, Mapped(Cards), InApp);
}

void ChestConfig::Describe(TypeBuilder<ChestConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.ChestConfig");
    type.Member("Chests", &ChestConfig::Chests);
}

Ref<Valdor::ChestConfig> ChestConfig::ToDomain() const
{
    return MakeRef<Valdor::ChestConfig>(Mapped(Chests));
}

void ChestPurchaseResult::Describe(TypeBuilder<ChestPurchaseResult>& type)
{
    type.Name("Kwex.Valdor.Wire.ChestPurchaseResult");
    type.Member("Status", &ChestPurchaseResult::Status);
    type.Member("GameContent", &ChestPurchaseResult::GameContent);
}

Ref<Valdor::ChestPurchaseResult> ChestPurchaseResult::ToDomain() const
{
    // A named local makes sure the status is parsed before the content is mapped, since C++ leaves
    // the order of evaluating function arguments open.
    const auto status = ParseNamed<ChestResultStatus>(Status, "'status' is not a valid chest result status.");
    return MakeRef<Valdor::ChestPurchaseResult>(status, MappedOrNone(GameContent));
}

void CardOffer::Describe(TypeBuilder<CardOffer>& type)
{
    type.Name("Kwex.Valdor.Wire.CardOffer");
    type.Member("Card", &CardOffer::Card);
    type.Member("Amount", &CardOffer::Amount);
    type.Member("GemsCost", &CardOffer::GemsCost);
    type.Member("ShopCategory", &CardOffer::ShopCategory);
    type.Member("Position", &CardOffer::Position);
    type.Member("Purchased", &CardOffer::Purchased);
    type.Member("IsMaxLevel", &CardOffer::IsMaxLevel);
    type.Member("TimeToChangeOffer", &CardOffer::TimeToChangeOffer);
}

Ref<Valdor::CardOffer> CardOffer::ToDomain() const
{
    const auto ability = ParseNamed<AbilityName>(Card, "'{}' is not a valid Ability Name.");
    // Valdor:: is needed because plain ShopCategory means the string member inside this method.
    const auto category = ParseNamed<Valdor::ShopCategory>(ShopCategory, "'{}' is not a valid Shop Category.");
    // Amount, GemsCost and Position are all ints, and Purchased and IsMaxLevel are both bools, so
    // only the order tells them apart.
    return MakeRef<Valdor::CardOffer>(ability, Amount, GemsCost, category, Position, Purchased, IsMaxLevel, TimeToChangeOffer);
}

void CardOfferPurchase::Describe(TypeBuilder<CardOfferPurchase>& type)
{
    type.Name("Kwex.Valdor.Wire.CardOfferPurchase");
    type.Member("Card", &CardOfferPurchase::Card);
    type.Member("Amount", &CardOfferPurchase::Amount);
    type.Member("Status", &CardOfferPurchase::Status);
}

Ref<Valdor::CardOfferPurchase> CardOfferPurchase::ToDomain() const
{
    const auto status = ParseNamed<CardResultStatus>(Status, "'{}' is not a valid Card Result Status.");
    const auto ability = ParseNamed<AbilityName>(Card, "'ability' is not a valid ability.");
    // Status is parsed first but passed last, after the amount.
    return MakeRef<Valdor::CardOfferPurchase>(ability, Amount, status);
}

} // namespace Kwex::Valdor::Wire
