#pragma once
#include "game/domain/shop/Spin.h"

namespace Kwex::Valdor {

struct AdUnitConfig {
    std::string Value; // the mediation's identifier
    std::string Server;
    TimeSpan Timeout;
};

/// Whether adverts of one format are shown, and where they come from.
struct AdFormatConfig {
    bool Enabled = false;
    AdUnitConfig AdUnit;
};

/// The revenues per thousand impressions that divide each format's tiers.
struct WaterfallConfig {
    bool Enabled = false;
    std::vector<float> RewardedThresholds;
    std::vector<float> InterstitialThresholds;
    std::vector<float> BannerThresholds;
};

struct RewardedPlacementConfig {
    std::string Name; // sent to redeem the reward
    bool Enabled = false;
};

struct MultiplyRewardPlacementConfig : RewardedPlacementConfig {
    float Multiplier = 0;
};

struct TimedRewardedShopDailySpin : RewardedPlacementConfig {
    TimeSpan Cooldown;
    Ref<Valdor::Spin> Spin;
    int Coins = 0;
    int Gems = 0;
};

struct RewardedConfig : AdFormatConfig {
    TimedRewardedShopDailySpin DailySpin;
    MultiplyRewardPlacementConfig MatchMultiplyReward;
    MultiplyRewardPlacementConfig DailySpinMultiplyReward;
    MultiplyRewardPlacementConfig LumoRoadMultiplyReward;
    RewardedPlacementConfig CloudDropReward;
};

struct AdsConfig {
    AdFormatConfig Banner;
    AdFormatConfig Interstitial;
    RewardedConfig Rewarded;
    WaterfallConfig Waterfall;
};

} // namespace Kwex::Valdor
