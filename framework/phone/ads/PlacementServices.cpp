/*
 * Decides whether a placement may offer or show an advert, and surrounds each show with analytics
 * and calls to the placement. An offer depends on availability, the placement's conditions, the
 * network and readiness; a show goes to the format's manager, whose closing callback reports the
 * result. The switch-rewarded service may show an interstitial instead, and shares the result
 * handling of the rewarded one. Each service keeps the advertisement it was made with for its
 * checks and reports, while the manager shows whichever is current.
 */
#include "framework/phone/ads/PlacementServices.h"

#include "framework/services/InternetService.h"

namespace Kwex::Tamber {

BasePlacementService::BasePlacementService(Ref<Advertisement> advertisement, Ref<AdAnalyticsService> analytics)
    : Ad(std::move(advertisement)), Analytics(std::move(analytics))
{
}

BaseRewardedService::BaseRewardedService(const Parts& parts, Ref<IRewardedPlacement> placement)
    : BasePlacementService(parts.Ad, parts.Analytics), Placement(std::move(placement)), Manager(parts.Manager),
      InternetService(parts.InternetService)
{
}

BaseRewardedService::~BaseRewardedService() = default;

void BaseRewardedService::OfferSkipped() const
{
    Placement->OfferSkipped();
    Track(PlacementEvent::OfferSkip);
    // A skip while an advert was ready counts under both events, so the two can be compared.
    if (Manager->IsReady())
        Track(PlacementEvent::OfferSkipLoad);
}

bool BaseRewardedService::InternalCanShowOffer()
{
    if (!IsAvailable())
        return false;
    // Set before the first event below, so that the advertisement already names this placement
    // when it is reported.
    Ad->AdInfo.SetPlacement(Placement->Name());
    if (!ShouldShow())
        return false;
    Track(PlacementEvent::OfferShowCount);
    // Asked once, so that the decision and the reason reported below agree even if the connection
    // changes in between.
    const bool isOnline = InternetService->HasInternet();
    if (isOnline && IsAnyReady())
        return true;
    // Each failed offer counts once under its reason and once in the total.
    Track(isOnline ? PlacementEvent::OfferFailNotReady : PlacementEvent::OfferFailNoNet);
    Track(PlacementEvent::OfferFailTotal);
    return false;
}

bool BaseRewardedService::InternalTryShow(RewardCallback callback)
{
    if (!IsAvailable() || !ShouldShow())
        return false;
    Ad->AdInfo.SetPlacement(Placement->Name());
    Track(PlacementEvent::ShowCount);
    // self keeps the service alive until the advert ends, since GetPlacementService makes a new
    // one at each call and the caller may let it go.
    const auto end = [self = Ref(this), callback = std::move(callback)](
                         bool failedToShow, bool watched) { self->InjectAnalyticsIntoCallback(failedToShow, watched, callback); };
    return TriggerShowAndShowFail(Manager->Show(Placement->Name(), end), *Ad, false);
}

// Takes the result of a manager's Show, so the placement hears of the attempt only after the
// manager has accepted it. A refusal is tracked as ShowFail against the advertisement that was
// tried.
bool BaseRewardedService::TriggerShowAndShowFail(bool adShown, const Advertisement& ad, bool substitutionFlag) const
{
    if (adShown) {
        Placement->OnWillAttemptToShow();
        Analytics->TrackPlacementShow(ad, substitutionFlag);
    } else {
        Analytics->Track(PlacementEvent::ShowFail, ad);
    }
    return adShown;
}

void BaseRewardedService::InjectAnalyticsIntoCallback(bool failedToShow, bool watched, const RewardCallback& callback) const
{
    // A counter that can't be saved mustn't cost the player the reward.
    Guard([&] { Placement->OnMediationShowCallback(!failedToShow, watched); });
    if (watched) {
        Track(PlacementEvent::WatchedVideo);
        Track(PlacementEvent::Rewarded);
    }
    Track(PlacementEvent::CloseVideo);
    // The caller gets true for a watched advert and also for one that failed to show; only an
    // advert that was shown but not watched gives false.
    callback(failedToShow || watched);
}

BaseSwitchRewardedService::BaseSwitchRewardedService(const Parts& parts, Ref<IRewardedPlacement> placement,
    Ref<InterstitialManager> alternateManager, Ref<Advertisement> alternate)
    : BaseRewardedService(parts, std::move(placement)), AlternateManager(std::move(alternateManager)),
      Alternate(std::move(alternate))
{
}

bool BaseSwitchRewardedService::InternalCanShowOffer()
{
    // The alternate is given the placement's name too, since InternalTryShow may choose it over
    // the rewarded advert.
    if (IsAvailable() && MaySwitch())
        Alternate->AdInfo.SetPlacement(Placement->Name());
    return BaseRewardedService::InternalCanShowOffer();
}

bool BaseSwitchRewardedService::InternalTryShow(RewardCallback callback)
{
    if (IsAvailable() && MaySwitch() && ShouldShow()) {
        // Readiness is settled before revenue, and the gain is reported as 0. If the interstitial
        // can't be shown either, the result is false and the rewarded advert isn't tried.
        if (ShowAlternativeIfNotReady && !Manager->IsReady())
            return InternalTryShowAlternate(std::move(callback), 0);
        const double gain = Alternate->AdInfo.Revenue - Ad->AdInfo.Revenue;
        // With revenues of 0.010 for the rewarded advert and 0.014 for the alternate, the gain is
        // 0.004 and the alternate is shown. Equal revenues keep the rewarded one, as does a
        // rewarded revenue of -1 or less.
        if (ShowAlternativeIfCpmIsLow && Ad->AdInfo.Revenue > -1 && gain > 0)
            return InternalTryShowAlternate(std::move(callback), gain);
    }
    return BaseRewardedService::InternalTryShow(std::move(callback));
}

bool BaseSwitchRewardedService::InternalTryShowAlternate(RewardCallback callback, double deltaRevenue)
{
    Alternate->AdInfo.SetPlacement(Placement->Name());
    Analytics->Track(PlacementEvent::ShowCount, *Alternate);
    // An interstitial's callback has no watched flag, so true is passed, and the caller gets true
    // however the advert ends.
    const auto end = [self = Ref(this), callback = std::move(callback)](
                         bool failedToShow) { self->InjectAnalyticsIntoCallback(failedToShow, true, callback); };
    return TriggerShowAndShowFail(AlternateManager->Show(Placement->Name(), end, true, deltaRevenue), *Alternate, true);
}

BaseInterstitialService::BaseInterstitialService(Ref<InterstitialManager> manager, Ref<Advertisement> advertisement,
    Ref<IInterstitialPlacement> placement, Ref<AdAnalyticsService> analytics)
    : BasePlacementService(std::move(advertisement), std::move(analytics)), Placement(std::move(placement)),
      Manager(std::move(manager))
{
}

bool BaseInterstitialService::InternalTryShow(std::function<void()> callback)
{
    if (!IsAvailable() || !ShouldShow())
        return false;
    Ad->AdInfo.SetPlacement(Placement->Name());
    Track(PlacementEvent::ShowCount);
    const auto end = [self = Ref(this), callback = std::move(callback)](bool failedToShow) {
        self->Placement->OnMediationShowCallback(!failedToShow);
        if (!failedToShow)
            self->Track(PlacementEvent::CloseVideo);
        self->Track(PlacementEvent::WatchedVideo);
        callback();
    };
    // A refused show doesn't call end, so on false the caller has to carry on by itself.
    if (!Manager->Show(Placement->Name(), end)) {
        Track(PlacementEvent::ShowFail);
        return false;
    }
    Analytics->TrackPlacementShow(*Ad, false);
    Placement->OnWillAttemptToShow();
    return true;
}

BaseBannerService::BaseBannerService(Ref<BannerManager> manager, Ref<Advertisement> advertisement,
    Ref<IBannerPlacement> placement, Ref<AdAnalyticsService> analytics)
    : BasePlacementService(std::move(advertisement), std::move(analytics)), Manager(std::move(manager)),
      Placement(std::move(placement))
{
}

bool BaseBannerService::InternalTryShow()
{
    if (!IsAvailable() || !ShouldShow())
        return false;
    Ad->AdInfo.SetPlacement(Placement->Name());
    // Captures the placement rather than the service, because the callback can come many times
    // while the banner lives and needs nothing else.
    if (!Manager->Show(
            Placement->Name(), [placement = Placement](bool refresh) { placement->OnMediationShowCallback(refresh); })) {
        Track(PlacementEvent::ShowFail);
        return false;
    }
    Placement->OnWillAttemptToShow();
    return true;
}

} // namespace Kwex::Tamber
