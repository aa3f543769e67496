#pragma once
#include "framework/phone/ads/AdvertisementManager.h"
#include "framework/phone/ads/IBaseAdService.h"
#include "framework/phone/ads/MaxSdkManager.h"
#include "framework/services/BaseService.h"

namespace Kwex::Tamber {

class IInternetService;

enum class AdsServiceCode { Unknown = 40000, DavirerStart = 40100 };

/// Owns the three formats' managers, and starts those that the game wants. The game gives the configuration, and makes the
/// placement services.
class BaseAdService : public BaseService, public virtual IBaseAdService, public virtual IBootable, public IShutdownListener {
public:
    /// Then the start succeeds without the mediation. Adverts still come if it gets ready later.
    static constexpr TimeSpan LongestWaitForMediation = TimeSpan::FromSeconds(10);

    ~BaseAdService() override;

    Task<ServiceResponse> PrepareAndStart() override;
    void Shutdown() override;

protected:
    BaseAdService(const ServiceUtils& utils, const AdvertisementFactory& factory);

    virtual AdServiceConfig AbstractGetConfig() const = 0;

    /// Whether any placement of the format is on.
    virtual bool AbstractAnyEnabled(AdType format) const = 0;

    /// An advertisement is null where its format has made none. Only a switch-rewarded placement gets an alternate.
    virtual Ref<IPlacementService> AbstractGetPlacementService(
        const std::type_info& type, Ref<Advertisement> advertisement, Ref<Advertisement> alternate)
        = 0;

    const Ref<Tamber::InterstitialManager> InterstitialManager;
    const Ref<Tamber::RewardedManager> RewardedManager;
    const Ref<Tamber::BannerManager> BannerManager;

    // Null until a format has started.
    Ref<Tamber::AdAnalyticsService> AdAnalyticsService;
    Ref<IInternetService> InternetService;

private:
    Ref<IPlacementService> MakePlacementService(const std::type_info& type, Family family) final;
    bool FindServices();

    /// Gives the player's tier, where the format's waterfall is on.
    std::optional<WaterfallMaxSegment> Start(AdvertisementManager& manager, const AdTypeConfig& config);

    MaxSdkManager AdMediationManager;
    std::map<AdType, Ref<Advertisement>> Latest;
    std::stop_source StartEnd; // calls off the time limit of the start
};

} // namespace Kwex::Tamber
