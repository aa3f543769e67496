#include "game/services/ads/AdService.h"

#include "engine/base/CodeName.h"
#include "framework/logging/Log.h"
#include "framework/phone/ads/PlacementServices.h"
#include "framework/services/InternetService.h"
#include "framework/storage/DatabaseManager.h"
#include "game/domain/ads/PlayerAds.h"
#include "game/domain/config/Config.h"
#include "game/domain/match/MatchResult.h"
#include "game/domain/player/Player.h"
#include "game/domain/shop/DailySpin.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"

namespace Kwex::Valdor {

namespace {

class BaseValdorRewardedService : public Tamber::BaseRewardedService, public virtual IRewardedService {
public:
    BaseValdorRewardedService(const RewardedConfig& config, const Parts& parts, Ref<ValdorRewardedPlacement> placement)
        : BaseRewardedService(parts, placement), Rule(placement), IsEnabled(config.Enabled)
    {
    }

    bool Enabled() const override { return IsEnabled; }

    bool CanShowOffer() override
    {
        if (!InternalCanShowOffer())
            return false;
        OfferShown();
        return true;
    }

    Task<bool> ShowAsync() override
    {
        const TaskSource<bool> end;
        if (Ad)
            OfferClicked();
        if (!InternalTryShow([end](bool isEarned) { end.TrySet(isEarned); }))
            end.TrySet(false);
        return end.Task();
    }

private:
    bool ShouldShow() const override { return Rule->ShouldShow(); }

    const Ref<ValdorRewardedPlacement> Rule;
    const bool IsEnabled;
};

/// For a placement that adds no rule of its own.
template <class Interface>
class RewardedService : public BaseValdorRewardedService, public Interface {
public:
    using BaseValdorRewardedService::BaseValdorRewardedService;
};

using RewardedDailySpinService = RewardedService<IRewardedDailySpinService>;
using RewardedDailySpinMultiplyService = RewardedService<IRewardedDailySpinMultiplyService>;
using RewardedLumoRoadMultiplyService = RewardedService<IRewardedLumoRoadMultiplyService>;

class RewardedMatchRewardMultiplyService final : public RewardedService<IRewardedMatchRewardMultiplyService> {
public:
    using BaseValdorRewardedService::CanShowOffer;
    using RewardedService::RewardedService;

    bool CanShowOffer(const MatchResult& matchResult) override { return CanShowOffer() && matchResult.CanShowOffer(); }
};

class RewardedCloudDropService final : public RewardedService<IRewardedCloudDropService> {
public:
    RewardedCloudDropService(
        const RewardedConfig& config, const Parts& parts, Ref<ValdorRewardedPlacement> placement, Ref<PlayerLocal> player)
        : RewardedService(config, parts, std::move(placement)), Player(std::move(player))
    {
    }

    bool CanShowOffer() override
    {
        return !Player->DailyMedalProgress->AllMilestonesCompleted() && BaseValdorRewardedService::CanShowOffer();
    }

private:
    const Ref<PlayerLocal> Player;
};

/// Throws for a blank unit or server, also where the format is off.
void Configure(
    Tamber::AdTypeConfig& format, const AdFormatConfig& remote, bool hasWaterfall, const std::vector<float>& thresholds)
{
    format.Enabled = remote.Enabled;
    format.SetAdUnit(remote.AdUnit.Value);
    format.SetServer(remote.AdUnit.Server);
    format.WaterfallEnabled = hasWaterfall;
    format.CpmThresholdForTier = thresholds;
}

} // namespace

Task<ServiceResponse> AdService::StartAtBoot()
{
    try {
        co_return co_await PrepareAndStart();
    } catch (const Error&) {
        Tamber::Log::E(this, std::current_exception());
        co_return ServiceResponse::CreateSuccessEmptyServiceResponse(Tamber::AdsServiceCode::DavirerStart);
    }
}

Tamber::AdServiceConfig AdService::AbstractGetConfig() const
{
    const AdsConfig& remote = ServiceProvider->GetService<IConfigService>()->Config()->AdsConfig;
    const WaterfallConfig& waterfall = remote.Waterfall;
    Tamber::AdServiceConfig config(ServiceProvider->GetService<IAccountService>()->PlayerLocal()->Id);
    Configure(config.BannerConfig, remote.Banner, waterfall.Enabled, waterfall.BannerThresholds);
    Configure(config.InterstitialConfig, remote.Interstitial, waterfall.Enabled, waterfall.InterstitialThresholds);
    Configure(config.RewardedConfig, remote.Rewarded, waterfall.Enabled, waterfall.RewardedThresholds);
    config.InterstitialConfig.SetTimeout(remote.Interstitial.AdUnit.Timeout);
    config.RewardedConfig.SetTimeout(remote.Rewarded.AdUnit.Timeout);
    return config;
}

bool AdService::AbstractAnyEnabled(Tamber::AdType format) const
{
    const AdsConfig& remote = ServiceProvider->GetService<IConfigService>()->Config()->AdsConfig;
    if (format == Tamber::AdType::Rwd)
        return remote.Rewarded.Enabled && remote.Rewarded.DailySpin.Enabled;
    return format == Tamber::AdType::Banner ? remote.Banner.Enabled : remote.Interstitial.Enabled;
}

Ref<Tamber::IPlacementService> AdService::AbstractGetPlacementService(
    const std::type_info& type, Ref<Tamber::Advertisement> advertisement, Ref<Tamber::Advertisement>)
{
    const Ref<Config> config = ServiceProvider->GetService<IConfigService>()->Config();
    const RewardedConfig& rewarded = config->AdsConfig.Rewarded;
    const Tamber::BaseRewardedService::Parts parts{
        RewardedManager, InternetService, std::move(advertisement), AdAnalyticsService};
    const Ref<PlayerAds> playerAds = GetPlayerAds();
    const auto multiplier = [&](const char* name, const RewardedPlacementConfig& placement) {
        return MakeRef<RewardedMultiplyRewardPlacement>(name, *this, placement, playerAds);
    };

    if (type == typeid(IRewardedDailySpinService))
        return MakeRef<RewardedDailySpinService>(rewarded, parts,
            MakeRef<RewardedDailySpinPlacement>(*this, rewarded.DailySpin, config->TimedReward.ShopDailySpin, playerAds));
    if (type == typeid(IRewardedMatchRewardMultiplyService))
        return MakeRef<RewardedMatchRewardMultiplyService>(rewarded, parts, multiplier("mtp_mt", rewarded.MatchMultiplyReward));
    if (type == typeid(IRewardedDailySpinMultiplyService))
        return MakeRef<RewardedDailySpinMultiplyService>(rewarded, parts, multiplier("mtp_ds", rewarded.DailySpinMultiplyReward));
    if (type == typeid(IRewardedLumoRoadMultiplyService))
        return MakeRef<RewardedLumoRoadMultiplyService>(rewarded, parts, multiplier("mtp_lr", rewarded.LumoRoadMultiplyReward));
    if (type == typeid(IRewardedCloudDropService))
        return MakeRef<RewardedCloudDropService>(rewarded, parts,
            MakeRef<RewardedCloudDropPlacement>(*this, rewarded.CloudDropReward, playerAds),
            ServiceProvider->GetService<IAccountService>()->PlayerLocal());
    throw InvalidOperationError("Placement Type '" + CodeNameOf(type) + "' not supported");
}

Ref<PlayerAds> AdService::GetPlayerAds() const
{
    const Ref<PlayerAds> stored = DatabaseManager->Load<PlayerAds>();
    return stored ? stored : MakeRef<PlayerAds>();
}

/// Not on the placement's copy: another placement may have counted since that was read.
void AdService::OnWatchRewardedAd(const Ref<PlayerAds>&)
{
    const Ref<PlayerAds> playerAds = GetPlayerAds();
    playerAds->IncrementRewardedAdsWatched();
    DatabaseManager->StoreLater(playerAds);
    ServiceProvider->GetService<IValdorAnalyticsService>()->WatchedRewardedAd(*playerAds);
}

} // namespace Kwex::Valdor
