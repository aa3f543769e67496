#include "framework/phone/ads/formats/FullScreenAdvertisement.h"

#include "framework/phone/ports/AdMediation.h"

namespace Kwex::Tamber {

bool FullScreenAdvertisement::IsReady() const
{
    return !Used && GetPort<IAdMediation>()->IsReady(Type(), AdUnit.Value);
}

void FullScreenAdvertisement::DidLoad()
{
    GetPort<IAdMediation>()->Load(Type(), AdUnit.Value);
}

void FullScreenAdvertisement::DidShow()
{
    GetPort<IAdMediation>()->Show(Type(), AdUnit.Value, AdInfo.Placement, GetPostbackData());
}

void FullScreenAdvertisement::DidReport(const AdReport& report)
{
    switch (report.Step) {
    case AdReport::Kind::Loaded:
        return TakeLoadResult(true);
    case AdReport::Kind::LoadFailed:
        Reports.End();
        return TakeLoadResult(false);
    case AdReport::Kind::Displayed:
        Playing = true;
        return Listener->OnAdOpened(Ref(this));
    case AdReport::Kind::DisplayFailed:
        return Close(true, false);
    default:
        return;
    }
}

void FullScreenAdvertisement::Close(bool failedToShow, bool watched)
{
    const Ref<IAdvertisementListener> listener = Listener; // the shower may have this disposed
    AdClosed(failedToShow, watched);
    if (watched)
        listener->OnRewardedRewardedReceived(Ref(this));
    listener->OnAdClosed(Ref(this), failedToShow);
}

void InterstitialMax::DidReport(const AdReport& report)
{
    if (report.Step != AdReport::Kind::Hidden)
        return FullScreenAdvertisement::DidReport(report);
    Reports.End();
    Close(false, false);
}

void RewardedMax::DidReport(const AdReport& report)
{
    if (report.Step == AdReport::Kind::RewardReceived)
        Watched = true;
    else if (report.Step == AdReport::Kind::Hidden)
        Close(false, Watched);
    else
        FullScreenAdvertisement::DidReport(report);
}

} // namespace Kwex::Tamber
