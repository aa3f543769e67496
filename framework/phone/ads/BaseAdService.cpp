/*
 * Starts the managers of the wanted formats and then the mediation, and hands the current
 * advertisements to placement services. PrepareAndStart reads the configuration, finds the
 * services it depends on, sets up each wanted manager through Start, and passes the tiers
 * collected there to the mediation. Each new advertisement is noted in Latest, from which
 * MakePlacementService takes what a placement gets. Shutdown takes the managers down before the
 * mediation, and ends a start that is still waiting.
 */
#include "framework/phone/ads/BaseAdService.h"

#include "engine/base/Lists.h"
#include "engine/tasks/Tasks.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/logging/Log.h"
#include "framework/services/InternetService.h"
#include "framework/storage/DatabaseManager.h"

namespace Kwex::Tamber {

BaseAdService::BaseAdService(const ServiceUtils& utils, const AdvertisementFactory& factory)
    : BaseService(utils), InterstitialManager(MakeRef<Tamber::InterstitialManager>(factory, DatabaseManager)),
      RewardedManager(MakeRef<Tamber::RewardedManager>(factory, DatabaseManager)),
      BannerManager(MakeRef<Tamber::BannerManager>(factory, DatabaseManager))
{
}

BaseAdService::~BaseAdService() = default;

Task<ServiceResponse> BaseAdService::PrepareAndStart()
{
    struct Format {
        AdvertisementManager& Manager;
        const AdTypeConfig& Config;
    };

    const AdServiceConfig config = AbstractGetConfig();
    const Format formats[] = {{*InterstitialManager, config.InterstitialConfig}, {*RewardedManager, config.RewardedConfig},
        {*BannerManager, config.BannerConfig}};
    const auto isWanted = [this](const Format& format) { return AbstractAnyEnabled(format.Manager.Type()); };
    const ServiceResponse success = ServiceResponse::CreateSuccessEmptyServiceResponse(AdsServiceCode::DavirerStart);
    // With no format enabled, or none wanted by the game, the start succeeds without looking up
    // services or setting up the mediation.
    if (std::ranges::none_of(formats, [](const Format& format) { return format.Config.Enabled; })
        || std::ranges::none_of(formats, isWanted))
        co_return success;
    if (!FindServices())
        co_return ServiceResponse::CreateFailEmptyServiceResponse(AdsServiceCode::DavirerStart);

    std::vector<WaterfallMaxSegment> segments;
    for (const Format& format : formats)
        if (isWanted(format))
            if (const std::optional<WaterfallMaxSegment> tier = Start(format.Manager, format.Config))
                segments.push_back(*tier);

    const Task<> ready = AdMediationManager.Setup(config.PlayerId, segments);
    co_await WhenAny(ready, Delay(LongestWaitForMediation, StartEnd.get_token()));
    if (!ready.IsDone() && !StartEnd.stop_requested())
        Log::I(this, "The mediation isn't ready yet; the game goes on without waiting for adverts.");
    // Ends the delay left over when the mediation was ready first. The fresh source is needed
    // because a stopped one would cut short the wait of a later start.
    std::exchange(StartEnd, {}).request_stop();
    Tamber::MaxSdkManager::SetAdvertiserTrackingEnabled(config.IdfaEnabled);
    co_return success;
}

bool BaseAdService::FindServices()
{
    // Names the service being looked up, so that the single catch can log which one is absent. It
    // must change before each lookup.
    const char* lack = "The BaseAdService needs the IAnalyticsService to be registered in the ServiceProvider";
    try {
        AdAnalyticsService = MakeRef<Tamber::AdAnalyticsService>(ServiceProvider->GetService<IAnalyticsService>());
        lack = "The BaseAdService needs that IInternetService exists in the Services dictionary";
        InternetService = ServiceProvider->GetService<IInternetService>();
        return true;
    } catch (const NotFoundError&) {
        Log::E(this, InvalidOperationError(lack));
        return false;
    }
}

std::optional<WaterfallMaxSegment> BaseAdService::Start(AdvertisementManager& manager, const AdTypeConfig& config)
{
    // The callback holds a bare this, which TakeDown clears, so Shutdown has to come before the
    // end of this service.
    manager.Setup(config, AdAnalyticsService, [this](const Ref<Advertisement>& ad) { Latest[ad->Type()] = ad; });
    const auto [lastBoot, current] = manager.GetWaterfallSegments();
    if (lastBoot && current && lastBoot->Value != current->Value)
        AdAnalyticsService->TrackTierUpdated(manager.Type(), *lastBoot, *current);
    // Comes after the comparison, which needs the tier of the previous start.
    manager.UpdateLastBootSegment();
    return current;
}

void BaseAdService::Shutdown()
{
    InterstitialManager->TakeDown();
    RewardedManager->TakeDown();
    BannerManager->TakeDown();
    AdMediationManager.TakeDown();
    // The copy shares the stop state and keeps it alive during the request, since a stop callback
    // may resume PrepareAndStart, which replaces StartEnd.
    std::stop_source(StartEnd).request_stop();
}

Ref<IPlacementService> BaseAdService::MakePlacementService(const std::type_info& type, Family family)
{
    const AdType format = family == Family::Interstitial ? AdType::Inter
        : family == Family::Banner                       ? AdType::Banner
                                                         : AdType::Rwd;
    // Indexing adds a null entry for a format that has made no advertisement, and that null is
    // passed on.
    return AbstractGetPlacementService(type, Latest[format], family == Family::SwitchRewarded ? Latest[AdType::Inter] : nullptr);
}

} // namespace Kwex::Tamber
