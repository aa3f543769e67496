/*
 * Declares what the shop sells and what a purchase returns. Products, chests and card offers
 * describe the goods; the purchase types carry a GameContent, which links the shop to the reveal
 * of rewards. Chest and card purchases add a status that has to be read along with the content.
 * Fields are public and can be changed, so the constructors' checks hold only for the moment of
 * creation.
 */
#pragma once
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/GameContent.h"
#include "game/domain/shop/Cost.h"
#include "game/domain/shop/Spin.h"
#include "game/domain/skins/CharacterSkin.h"

namespace Kwex::Valdor {

// The numbers are set by hand with gaps, so a category can be added between two others without
// renumbering them.
enum class ShopCategory { Unknown = 0, Spins = 10, Offers = 20, Coins = 30, Gems = 40, Chest = 50, Card = 60 };
// A free function, because an enum cannot have members of its own.
void Describe(TypeBuilder<ShopCategory>& type);

enum class ChestResultStatus { Unknown, Success, NotEnoughGems };
void Describe(TypeBuilder<ChestResultStatus>& type);

enum class CardResultStatus { Unknown, Success, NotEnoughGems };
void Describe(TypeBuilder<CardResultStatus>& type);

/// Skins or spins on sale for coins or gems.
class GameCurrencyProduct : public Shared {
public:
    GameCurrencyProduct(Guid id, std::string internalName, Valdor::ShopCategory shopCategory, Valdor::Cost cost, bool active,
        std::string name, std::string description, std::vector<Ref<Spin>> spins, std::vector<Ref<CharacterSkin>> characterSkins);

    Guid Id;
    std::string InternalName;
    Valdor::ShopCategory ShopCategory = Valdor::ShopCategory::Unknown;
    // The type is qualified because the member takes its name: a plain "Cost Cost" would change
    // what the name means inside the class, which C++ does not allow.
    Valdor::Cost Cost;
    bool Active = false;
    std::string Name;
    std::string Description;
    // Either list may be empty, so check before taking a first element.
    std::vector<Ref<Spin>> Spins;
    std::vector<Ref<CharacterSkin>> CharacterSkins;
};
using IGameCurrencyProduct = GameCurrencyProduct;

class ProductList : public Shared {
public:
    explicit ProductList(std::vector<Ref<GameCurrencyProduct>> gameCurrencyProductList);

    std::vector<Ref<GameCurrencyProduct>> GameCurrencyProductList;
};

class GameCurrencyPurchase : public Shared {
public:
    explicit GameCurrencyPurchase(Ref<Valdor::GameContent> gameContent);

    // Not null after construction, as the constructor throws on a missing content.
    Ref<Valdor::GameContent> GameContent;
};

/// A line of what a chest on sale holds.
struct ChestCard {
    ChestCard(int amount, AbilityRarity rarity);

    int Amount = 0;
    AbilityRarity Rarity = AbilityRarity::Unknown;
};

class ChestItem : public Shared {
public:
    ChestItem(Guid id, ChestRarity rarity, int gemsCost, int coinsReward, std::vector<ChestCard> cards, bool isIap);

    // Computed from Cards on each call, so it follows later changes to the list.
    int GetTotalCards() const;

    Guid Id;
    ChestRarity Rarity = ChestRarity::Unknown;
    int GemsCost = 0;
    int CoinsReward = 0;
    // Holds at least one line after construction.
    std::vector<ChestCard> Cards;
    bool IsIap = false; // not sold for gems
};
using IChestItem = ChestItem;

class ChestConfig : public Shared {
public:
    explicit ChestConfig(std::vector<Ref<ChestItem>> chests);

    // Neither the list nor its entries are checked, so it may be empty.
    std::vector<Ref<ChestItem>> Chests;
};

class ChestPurchaseResult : public Shared {
public:
    ChestPurchaseResult(ChestResultStatus status, Ref<Valdor::GameContent> gameContent);

    // Read this first: a present content is no proof of success, nor is a missing one proof of
    // failure.
    ChestResultStatus Status = ChestResultStatus::Unknown;
    Ref<Valdor::GameContent> GameContent; // may be absent, whatever the status
};

/// Today's ability cards on sale.
class CardOffer : public Shared {
public:
    CardOffer(AbilityName card, int amount, int gemsCost, Valdor::ShopCategory shopCategory, int position, bool purchased,
        bool isMaxLevel, DateTime timeToChangeOffer);

    AbilityName Card = AbilityName::Unknown;
    int Amount = 0;
    int GemsCost = 0;
    Valdor::ShopCategory ShopCategory = Valdor::ShopCategory::Unknown;
    int Position = 0; // sent back to buy it
    bool Purchased = false;
    bool IsMaxLevel = false;
    // A moment in time and not a duration, so the time left has to be worked out against a clock.
    DateTime TimeToChangeOffer;
};
using ICardOffer = CardOffer;

class CardOfferPurchase : public Shared {
public:
    // Takes the card and amount rather than a finished content, and builds the GameContent from
    // them itself.
    CardOfferPurchase(AbilityName card, int amount, CardResultStatus status);

    Ref<Valdor::GameContent> GameContent; // the cards, whatever the status
    CardResultStatus Status = CardResultStatus::Unknown;
};

} // namespace Kwex::Valdor
