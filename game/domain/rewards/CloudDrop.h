/*
 * Declares a cloud drop: an item with its rarity, a reward of coins and cards, and a possible
 * bonus on top. CloudDropContent ties these together and keeps the list of steps still to be
 * shown, while the reward itself stays whole as they are taken. CloudDropBonusResult stands apart
 * from it, with a status and a sum of converted coins.
 */
#pragma once
#include "game/domain/abilities/AbilityName.h"
#include "game/domain/rewards/CardsReward.h"

namespace Kwex::Valdor {

enum class CloudDropRarity { Unknown, Uncommon, Rare, Epic, Legendary };
void Describe(TypeBuilder<CloudDropRarity>& type);

// The numbers are set by hand and leave out 2, so they can't be taken for positions in a list of
// the names.
enum class CloudDropBonusStatus { Unknown = 0, Success = 1, NotEnoughGems = 3, AlreadyCollected = 4 };
void Describe(TypeBuilder<CloudDropBonusStatus>& type);

class CloudDropItem : public Shared {
public:
    static void Describe(TypeBuilder<CloudDropItem>& type);

    CloudDropItem() = default;
    explicit CloudDropItem(CloudDropRarity rarity);

    CloudDropRarity Rarity = CloudDropRarity::Unknown;
};

class CloudDropReward : public Shared {
public:
    static void Describe(TypeBuilder<CloudDropReward>& type);

    // Leaves CardReward null; it has to be filled before the card questions or GetProductTypes are
    // used.
    CloudDropReward() = default;
    CloudDropReward(int quantityCard, AbilityName card, int coins, int convertedCoins);

    bool HasCoins() const { return Coins > 0; }
    bool HasCard() const { return CardReward->HasCard(); }
    bool HasCardConverted() const { return CardReward->HasCardsConvertedToCurrency(); }
    std::vector<ProductType> GetProductTypes() const;

    Ref<CardsReward> CardReward; // always there; of the ability Unknown without a card
    int Coins = 0;
};

/// A further reward that the player may take for an advert or for gems.
class CloudDropBonus : public Shared {
public:
    static void Describe(TypeBuilder<CloudDropBonus>& type);

    CloudDropBonus() = default;
    CloudDropBonus(bool adRewarded, int cost, Ref<CloudDropReward> reward, Guid signature);

    // Says whether gems are a way to get the bonus: a cost of 0 means no. AdRewarded isn't looked
    // at.
    bool CanBuyBonus() const { return Cost > 0; }

    bool AdRewarded = false;
    int Cost = 0;   // in gems
    Guid Signature; // sent back to redeem it
    Ref<CloudDropReward> Reward;
};

/// An earned cloud drop.
class CloudDropContent : public Shared {
public:
    static void Describe(TypeBuilder<CloudDropContent>& type);

    // Sets neither Reward nor Item, which TotalCoins and Rarity read without a test.
    CloudDropContent() = default;
    CloudDropContent(Ref<CloudDropItem> item, Ref<CloudDropReward> reward, Ref<CloudDropBonus> bonus);

    CloudDropRarity Rarity() const { return Item->Rarity; }
    int ProductCount() const { return static_cast<int>(ProductTypes.size()); }
    // Lowers ProductCount, but not TotalCoins, which reads the reward and not the steps: 50 coins
    // and 20 converted ones stay 70.
    ProductType NextProductType();

    /// Without the bonus.
    int TotalCoins() const { return Reward->Coins + Reward->CardReward->ConvertedCoins; }

    Ref<CloudDropReward> Reward;
    Ref<CloudDropBonus> Bonus;             // may be absent
    std::vector<ProductType> ProductTypes; // the steps still to be revealed
    Ref<CloudDropItem> Item;
};
using ICloudDropContent = CloudDropContent;

class CloudDropBonusResult : public Shared {
public:
    CloudDropBonusResult(CloudDropBonusStatus status, int convertedCoins);

    CloudDropBonusStatus Status = CloudDropBonusStatus::Unknown;
    int ConvertedCoins = 0;
};

} // namespace Kwex::Valdor
