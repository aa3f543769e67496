#pragma once
#include "game/Valdor.h"
#include "game/debug/launchers/MockAmount.h"
#include "game/domain/rewards/ChestContent.h"
#include "game/domain/rewards/CloudDrop.h"

#include <vector>

// Chests and cloud drops as a launcher's file writes them. What that leaves open, or says twice, their validation settles, so
// that no container comes without anything in it.
namespace Kwex::Valdor {

struct DebugChestCardConfig {
    static void Describe(TypeBuilder<DebugChestCardConfig>& type);

    void ValidateConfig();

    AbilityName Ability = AbilityName::Unknown;
    MockAmount Amount;
    MockAmount ConvertedCoins;
};

struct DebugChestConfig {
    static void Describe(TypeBuilder<DebugChestConfig>& type);

    void ValidateConfig();
    Ref<ChestContent> Create() const;

    ChestRarity Rarity = ChestRarity::Unknown;
    std::vector<DebugChestCardConfig> Cards;
    MockAmount Coins;
};

/// Its reward and its bonus are cards where they name an ability, and otherwise coins.
struct DebugCloudDropConfig {
    static void Describe(TypeBuilder<DebugCloudDropConfig>& type);

    void ValidateData();
    Ref<CloudDropContent> Create() const;

    CloudDropRarity Rarity = CloudDropRarity::Unknown;
    MockAmount Coins;
    MockAmount ConvertedCoins;
    MockAmount CardQuantity;
    AbilityName CardReward = AbilityName::Unknown;
    bool HasAdReward = false;
    MockAmount Cost;
    MockAmount BonusCoins;
    MockAmount BonusConvertedCoins;
    MockAmount BonusCardQuantity;
    AbilityName BonusCardReward = AbilityName::Unknown;
};

} // namespace Kwex::Valdor
