#pragma once
#include "game/domain/rewards/CloudDrop.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct CloudDropItem {
    static void Describe(TypeBuilder<CloudDropItem>& type);

    Ref<Valdor::CloudDropItem> ToDomain() const;

    std::string DropRarity;
};

struct CloudDropReward {
    static void Describe(TypeBuilder<CloudDropReward>& type);

    Ref<Valdor::CloudDropReward> ToDomain() const;

    int QuantityCard = 0;
    std::string Card;
    int Coins = 0;
    int ConvertedCoins = 0;
};

struct CloudDropBonus {
    static void Describe(TypeBuilder<CloudDropBonus>& type);

    Ref<Valdor::CloudDropBonus> ToDomain() const;

    bool AdRewarded = false;
    int Cost = 0;
    int Coins = 0;
    int ConvertedCoins = 0;
    // The same amount that CloudDropReward calls QuantityCard.
    int Quantity = 0;
    std::string Card;
    Guid Signature;
};

struct CloudDropResult {
    static void Describe(TypeBuilder<CloudDropResult>& type);

    Ref<CloudDropContent> ToDomain() const;

    std::optional<CloudDropItem> CloudDrop;
    std::optional<CloudDropReward> Reward;
    std::optional<CloudDropBonus> Bonus;
};

struct CloudDropBonusResult {
    static void Describe(TypeBuilder<CloudDropBonusResult>& type);

    Ref<Valdor::CloudDropBonusResult> ToDomain() const;

    std::string Status;
    int ConvertedCoins = 0;
};

struct BonusProgressResult {
    static void Describe(TypeBuilder<BonusProgressResult>& type);

    /// Null where the bonus paid no drop.
    Ref<CloudDropContent> ToDomain() const;

    std::optional<Wire::CloudDropResult> CloudDropResult;
};

} // namespace Kwex::Valdor::Wire
