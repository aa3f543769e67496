#pragma once
#include "game/domain/shop/Products.h"
#include "game/wire/rewards/GameContent.h"
#include "game/wire/shop/Cost.h"
#include "game/wire/shop/Spin.h"
#include "game/wire/skins/Skins.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct GameCurrencyProduct {
    static void Describe(TypeBuilder<GameCurrencyProduct>& type);

    Ref<Valdor::GameCurrencyProduct> ToDomain() const;

    Guid Id;
    std::string InternalName;
    // Typed already, with Unknown standing until a value is read; CardOffer keeps its category as
    // text.
    Valdor::ShopCategory ShopCategory = Valdor::ShopCategory::Unknown;
    std::optional<Wire::Cost> Cost;
    bool Active = false;
    std::string Name;
    std::string Description;
    ListOrNull<Spin> Spins;
    ListOrNull<CharacterSkin> CharacterSkins;
};

struct GameCurrencyProductList {
    static void Describe(TypeBuilder<GameCurrencyProductList>& type);

    Ref<ProductList> ToDomain() const;

    ListOrNull<GameCurrencyProduct> GameCurrencyProducts;
};

struct GameCurrencyPurchase {
    static void Describe(TypeBuilder<GameCurrencyPurchase>& type);

    Ref<Valdor::GameCurrencyPurchase> ToDomain() const;

    // The Wire:: qualifier keeps the type apart from the member of the same name.
    std::optional<Wire::GameContent> GameContent;
};

struct ChestCard {
    static void Describe(TypeBuilder<ChestCard>& type);

    Valdor::ChestCard ToDomain() const;

    int Amount = 0;
    std::string Rarity;
};

struct ChestItem {
    static void Describe(TypeBuilder<ChestItem>& type);

    Ref<Valdor::ChestItem> ToDomain() const;

    Guid Id;
    std::string Rarity;
    int GemsCost = 0;
    int CoinsReward = 0;
    // A chest without cards has an empty list, not an absent one.
    std::vector<ChestCard> Cards;
    bool InApp = false;
};

struct ChestConfig {
    static void Describe(TypeBuilder<ChestConfig>& type);

    Ref<Valdor::ChestConfig> ToDomain() const;

    std::vector<ChestItem> Chests;
};

struct ChestPurchaseResult {
    static void Describe(TypeBuilder<ChestPurchaseResult>& type);

    Ref<Valdor::ChestPurchaseResult> ToDomain() const;

    std::string Status;
    std::optional<Wire::GameContent> GameContent;
};

struct CardOffer {
    static void Describe(TypeBuilder<CardOffer>& type);

    Ref<Valdor::CardOffer> ToDomain() const;

    std::string Card;
    int Amount = 0;
    int GemsCost = 0;
    std::string ShopCategory;
    int Position = 0;
    bool Purchased = false;
    bool IsMaxLevel = false;
    // A point in time, not a countdown.
    DateTime TimeToChangeOffer;
};

struct CardOfferPurchase {
    static void Describe(TypeBuilder<CardOfferPurchase>& type);

    Ref<Valdor::CardOfferPurchase> ToDomain() const;

    std::string Card;
    int Amount = 0;
    // Becomes a CardResultStatus, a different enum from the one ChestPurchaseResult uses.
    std::string Status;
};

} // namespace Kwex::Valdor::Wire
