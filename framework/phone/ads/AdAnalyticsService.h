#pragma once
#include "engine/base/Ref.h"
#include "framework/phone/ports/AdType.h"

namespace Kwex::Tamber {

class Advertisement;
class AnalyticsEvent;
class IAnalyticsService;
struct WaterfallMaxSegment;

/// What happens to an advertisement, as its manager sees it: "wf_rwd_closed".
enum class WaterfallEvent {
    RequestAdUnit,
    RequestAdUnitSuccess,
    ShowSdk,
    ShowSdkFailed,
    ShowNotReady,
    Clicked,
    Closed,
    Rewarded
};

/// What happens at a placement: "plcmt_rwd_daily_spin_ofr_show".
enum class PlacementEvent {
    OfferShowCount,
    OfferShow,
    OfferFailTotal,
    OfferFailNoNet,
    OfferFailNotReady,
    OfferClicked,
    OfferSkip,
    OfferSkipLoad,
    VideoAfterLoading,
    RewardedVideoless,
    ShowCount,
    ShowFail,
    ShowCountRefresh,
    ShowRefresh,
    CloseVideo,
    WatchedVideo,
    Rewarded,
};

/// Turns the life of advertisements into analytics events. A banner's loads and refusals are too many for the backend, and go
/// to Firebase alone.
class AdAnalyticsService final : public Shared {
public:
    explicit AdAnalyticsService(Ref<IAnalyticsService> analyticsService);
    ~AdAnalyticsService() override;

    void Track(WaterfallEvent event, const Advertisement& ad);
    void TrackAdvertisementRevenuePaid(const Advertisement& ad);
    void TrackAdvertisementShow(const Advertisement& ad, bool substitutionFlag = false, double deltaRevenue = 0);
    void TrackAdvertisementShowCount(AdType type, bool refresh = false);
    void TrackAdvertisementShowFailedNull(AdType type);
    void TrackTierUpdated(AdType type, const WaterfallMaxSegment& lastBoot, const WaterfallMaxSegment& current);

    void Track(PlacementEvent event, const Advertisement& ad);
    void TrackPlacementShow(const Advertisement& ad, bool substitutionFlag);

private:
    const Ref<IAnalyticsService> AnalyticsService;
};

} // namespace Kwex::Tamber
