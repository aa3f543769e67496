#pragma once
#include "framework/phone/ads/AdvertisementManager.h"
#include "framework/phone/ads/IBaseAdService.h"
#include "framework/phone/ads/IPlacement.h"

// The bases of a game's placement services. Each binds a placement to its format's manager, and reports what happens there.
// Readiness is the manager's, but the events describe the advertisement that the service was made with; without one it offers
// and shows nothing. A show that doesn't start answers false, and never calls back.
namespace Kwex::Tamber {

class IInternetService;

class BasePlacementService : public Shared, public virtual IPlacementService {
protected:
    BasePlacementService(Ref<Advertisement> advertisement, Ref<AdAnalyticsService> analytics);

    /// The placement's own rule.
    virtual bool ShouldShow() const = 0;

    bool IsAvailable() const { return Ad && Enabled(); }
    void Track(PlacementEvent event) const { Analytics->Track(event, *Ad); }

    const Ref<Advertisement> Ad;
    const Ref<AdAnalyticsService> Analytics;
};

class BaseRewardedService : public BasePlacementService, public virtual IBaseRewardedService {
public:
    struct Parts {
        Ref<RewardedManager> Manager;
        Ref<IInternetService> InternetService;
        Ref<Advertisement> Ad;
        Ref<AdAnalyticsService> Analytics;
    };

    void OfferShown() const { Track(PlacementEvent::OfferShow); }
    void OfferClicked() const { Track(PlacementEvent::OfferClicked); }
    void OfferSkipped() const;

protected:
    /// Hears true for the reward, and also where the advert failed to display: that isn't the player's fault.
    using RewardCallback = std::function<void(bool isEarned)>;

    BaseRewardedService(const Parts& parts, Ref<IRewardedPlacement> placement);
    ~BaseRewardedService() override;

    virtual bool InternalCanShowOffer();
    virtual bool InternalTryShow(RewardCallback callback);
    virtual bool IsAnyReady() const { return Manager->IsReady(); }

    bool TriggerShowAndShowFail(bool adShown, const Advertisement& ad, bool substitutionFlag) const;
    void InjectAnalyticsIntoCallback(bool failedToShow, bool watched, const RewardCallback& callback) const;

    const Ref<IRewardedPlacement> Placement;
    const Ref<RewardedManager> Manager;

private:
    const Ref<IInternetService> InternetService;
};

/// Shows an interstitial in place of the rewarded advert, where that isn't ready or pays less. Its end counts as watched.
class BaseSwitchRewardedService : public BaseRewardedService, public virtual IBaseSwitchRewardedService {
public:
    bool ShowAlternativeIfCpmIsLow = false;
    bool ShowAlternativeIfNotReady = false;

protected:
    BaseSwitchRewardedService(const Parts& parts, Ref<IRewardedPlacement> placement, Ref<InterstitialManager> alternateManager,
        Ref<Advertisement> alternate);

    bool InternalCanShowOffer() override;
    bool InternalTryShow(RewardCallback callback) override;
    bool IsAnyReady() const override { return Manager->IsReady() || (MaySwitch() && AlternateManager->IsReady()); }

private:
    bool MaySwitch() const { return AlternateManager && Alternate && (ShowAlternativeIfCpmIsLow || ShowAlternativeIfNotReady); }
    bool InternalTryShowAlternate(RewardCallback callback, double deltaRevenue);

    const Ref<InterstitialManager> AlternateManager;
    const Ref<Advertisement> Alternate;
};

class BaseInterstitialService : public BasePlacementService, public virtual IBaseInterstitialService {
protected:
    BaseInterstitialService(Ref<InterstitialManager> manager, Ref<Advertisement> advertisement,
        Ref<IInterstitialPlacement> placement, Ref<AdAnalyticsService> analytics);

    bool InternalTryShow(std::function<void()> callback);

private:
    const Ref<IInterstitialPlacement> Placement;
    const Ref<InterstitialManager> Manager;
};

class BaseBannerService : public BasePlacementService, public virtual IBaseBannerService {
protected:
    BaseBannerService(Ref<BannerManager> manager, Ref<Advertisement> advertisement, Ref<IBannerPlacement> placement,
        Ref<AdAnalyticsService> analytics);

    bool InternalTryShow();

    const Ref<BannerManager> Manager;

private:
    const Ref<IBannerPlacement> Placement;
};

} // namespace Kwex::Tamber
