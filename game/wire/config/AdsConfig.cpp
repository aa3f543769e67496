#include "game/wire/config/AdsConfig.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void AdUnitConfig::Describe(TypeBuilder<AdUnitConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.AdUnitConfig");
    type.Member("Value", &AdUnitConfig::Value);
    type.Member("Server", &AdUnitConfig::Server);
    type.Member("Timeout", &AdUnitConfig::Timeout);
}

Valdor::AdUnitConfig AdUnitConfig::ToDomain() const
{
    // Both texts are tested only for null, and the error names the one that is missing. Timeout
    // goes through unchecked.
    return {Present(Value, "value"), Present(Server, "server"), Timeout};
}

void AdFormatConfig::Describe(TypeBuilder<AdFormatConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.AdFormatConfig");
    type.Member("Enabled", &AdFormatConfig::Enabled);
    type.Member("AdUnit", &AdFormatConfig::AdUnit);
}

Valdor::AdFormatConfig AdFormatConfig::ToDomain() const
{
    // A format with Enabled false still needs its ad unit: a null one throws before the domain
    // value exists.
    return {Enabled, Mapped(AdUnit)};
}

void DavirerPorCpmConfig::Describe(TypeBuilder<DavirerPorCpmConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.DavirerPorCpmConfig");
    type.Member("Enabled", &DavirerPorCpmConfig::Enabled);
    type.Member("Rewarded", &DavirerPorCpmConfig::Rewarded);
    type.Member("Interstitial", &DavirerPorCpmConfig::Interstitial);
    type.Member("Banner", &DavirerPorCpmConfig::Banner);
}

WaterfallConfig DavirerPorCpmConfig::ToDomain() const
{
    // An empty list passes and stays empty; only null throws. The thresholds are copied in the
    // order received.
    return {Enabled, Present(Rewarded), Present(Interstitial), Present(Banner)};
}

void RewardedPlacementConfig::Describe(TypeBuilder<RewardedPlacementConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.RewardedPlacementConfig");
    type.Member("Name", &RewardedPlacementConfig::Name);
    type.Member("Enabled", &RewardedPlacementConfig::Enabled);
}

Valdor::RewardedPlacementConfig RewardedPlacementConfig::ToDomain() const
{
    return {Require::NotEmpty(Name, "name"), Enabled};
}

void RewardedMultiplyRewardConfig::Describe(TypeBuilder<RewardedMultiplyRewardConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.RewardedMultiplyRewardConfig");
    // Name and Enabled aren't repeated below, because the base describes them.
    type.Base<RewardedPlacementConfig>();
    type.Member("Multiplier", &RewardedMultiplyRewardConfig::Multiplier);
}

MultiplyRewardPlacementConfig RewardedMultiplyRewardConfig::ToDomain() const
{
    return {{Name, Enabled}, Multiplier};
}

void RewardedShopDailySpin::Describe(TypeBuilder<RewardedShopDailySpin>& type)
{
    type.Name("Kwex.Valdor.Wire.RewardedShopDailySpin");
    type.Base<RewardedPlacementConfig>();
    type.Member("Cooldown", &RewardedShopDailySpin::Cooldown);
    type.Member("Spin", &RewardedShopDailySpin::Spin);
    type.Member("Coins", &RewardedShopDailySpin::Coins);
    type.Member("Gems", &RewardedShopDailySpin::Gems);
}

TimedRewardedShopDailySpin RewardedShopDailySpin::ToDomain() const
{
    return {RewardedPlacementConfig::ToDomain(), Cooldown, Mapped(Spin), Require::NotNegative(Coins, "coins"),
        Require::NotNegative(Gems, "gems")};
}

void RewardedConfig::Describe(TypeBuilder<RewardedConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.RewardedConfig");
    type.Base<AdFormatConfig>();
    type.Member("TimedRewardShopDailySpin", &RewardedConfig::TimedRewardShopDailySpin);
    type.Member("RewardMatchResultMultipliedPrize", &RewardedConfig::RewardMatchResultMultipliedPrize);
    type.Member("RewardDailySpinMultiplied", &RewardedConfig::RewardDailySpinMultiplied);
    type.Member("RewardLumoRoadMultiplied", &RewardedConfig::RewardLumoRoadMultiplied);
    type.Member("RewardCloudDrop", &RewardedConfig::RewardCloudDrop);
}

Valdor::RewardedConfig RewardedConfig::ToDomain() const
{
    // The format part is mapped first and seeds the result. The placements are then filled in by
    // name, since the domain's members are called differently: TimedRewardShopDailySpin becomes
    // DailySpin, for instance.
    Valdor::RewardedConfig config{AdFormatConfig::ToDomain()};
    config.DailySpin = Mapped(TimedRewardShopDailySpin);
    config.MatchMultiplyReward = Mapped(RewardMatchResultMultipliedPrize);
    config.DailySpinMultiplyReward = Mapped(RewardDailySpinMultiplied);
    config.LumoRoadMultiplyReward = Mapped(RewardLumoRoadMultiplied);
    // The one placement here that maps through the plain RewardedPlacementConfig, so its name must
    // not be empty.
    config.CloudDropReward = Mapped(RewardCloudDrop);
    return config;
}

void AdsConfig::Describe(TypeBuilder<AdsConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.AdsConfig");
    type.Member("Banner", &AdsConfig::Banner);
    type.Member("Interstitial", &AdsConfig::Interstitial);
    type.Member("Rewarded", &AdsConfig::Rewarded);
    type.Member("DavirerPorCpm", &AdsConfig::DavirerPorCpm);
}

Valdor::AdsConfig AdsConfig::ToDomain() const
{
    // Mapped on an optional tests for null before it maps, so a missing format surfaces as a null
    // reference without the name of the member.
    return {Mapped(Banner), Mapped(Interstitial), Mapped(Rewarded), Mapped(DavirerPorCpm)};
}

} // namespace Kwex::Valdor::Wire
