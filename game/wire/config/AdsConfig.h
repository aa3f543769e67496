#pragma once
#include "game/domain/ads/AdsConfig.h"
#include "game/wire/shop/Spin.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct AdUnitConfig {
    static void Describe(TypeBuilder<AdUnitConfig>& type);

    Valdor::AdUnitConfig ToDomain() const;

    // Optional so that null can be told from an empty string; null throws at mapping, with the
    // name of the member.
    std::optional<std::string> Value;
    std::optional<std::string> Server;
    TimeSpan Timeout;
};

struct AdFormatConfig {
    static void Describe(TypeBuilder<AdFormatConfig>& type);

    Valdor::AdFormatConfig ToDomain() const;

    bool Enabled = false;
    std::optional<AdUnitConfig> AdUnit;
};

/// The waterfall's thresholds.
struct DavirerPorCpmConfig {
    static void Describe(TypeBuilder<DavirerPorCpmConfig>& type);

    WaterfallConfig ToDomain() const;

    bool Enabled = false;
    // For these lists, null is an error and an empty list is a valid answer.
    ListOrNull<float> Rewarded;
    ListOrNull<float> Interstitial;
    ListOrNull<float> Banner;
};

struct RewardedPlacementConfig {
    static void Describe(TypeBuilder<RewardedPlacementConfig>& type);

    Valdor::RewardedPlacementConfig ToDomain() const;

    std::string Name;
    bool Enabled = false;
};

struct RewardedMultiplyRewardConfig : RewardedPlacementConfig {
    static void Describe(TypeBuilder<RewardedMultiplyRewardConfig>& type);

    MultiplyRewardPlacementConfig ToDomain() const;

    float Multiplier = 0;
};

struct RewardedShopDailySpin : RewardedPlacementConfig {
    static void Describe(TypeBuilder<RewardedShopDailySpin>& type);

    TimedRewardedShopDailySpin ToDomain() const;

    TimeSpan Cooldown;
    // Qualified because the member bears the same name as its type.
    std::optional<Wire::Spin> Spin;
    // Neither amount may be negative when mapped.
    int Coins = 0;
    int Gems = 0;
};

// Inherits Enabled and AdUnit, so the rewarded format needs an ad unit of its own like the banner
// and the interstitial.
struct RewardedConfig : AdFormatConfig {
    static void Describe(TypeBuilder<RewardedConfig>& type);

    Valdor::RewardedConfig ToDomain() const;

    std::optional<RewardedShopDailySpin> TimedRewardShopDailySpin;
    std::optional<RewardedMultiplyRewardConfig> RewardMatchResultMultipliedPrize;
    std::optional<RewardedMultiplyRewardConfig> RewardDailySpinMultiplied;
    std::optional<RewardedMultiplyRewardConfig> RewardLumoRoadMultiplied;
    std::optional<RewardedPlacementConfig> RewardCloudDrop;
};

struct AdsConfig {
    static void Describe(TypeBuilder<AdsConfig>& type);

    Valdor::AdsConfig ToDomain() const;

    std::optional<AdFormatConfig> Banner;
    std::optional<AdFormatConfig> Interstitial;
    std::optional<RewardedConfig> Rewarded;
    std::optional<DavirerPorCpmConfig> DavirerPorCpm;
};

} // namespace Kwex::Valdor::Wire
