#include "framework/phone/ads/formats/BannerMax.h"

#include "framework/phone/ports/AdMediation.h"

namespace Kwex::Tamber {

BannerMax::BannerMax(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener, BannerPosition position, Colour backgroundColor)
    : Advertisement(std::move(adUnit), std::move(listener)),
      Position(position == BannerPosition::Unknown ? BannerPosition::TopCenter : position), BackgroundColor(backgroundColor)
{
    if (AdUnit.Timeout > TimeSpan())
        throw InvalidOperationError("Banner doesn't have TimeOut");
    if (Position != BannerPosition::TopCenter && Position != BannerPosition::BottomCenter)
        throw ArgumentError("A banner stands at the top or at the bottom. (Parameter 'current')");
}

void BannerMax::DidLoad()
{
    GetPort<IAdMediation>()->CreateBanner(
        AdUnit.Value, {GetPostbackData(), Position, {{"adaptive_banner", "true"}}, BackgroundColor});
}

void BannerMax::DidReport(const AdReport& report)
{
    const bool hasLoaded = report.Step == AdReport::Kind::Loaded;
    if (!hasLoaded && report.Step != AdReport::Kind::LoadFailed)
        return;
    TakeLoadResult(hasLoaded);
    AttemptToLoad = true;
    Ready |= hasLoaded;
    if (hasLoaded && Playing)
        TellShower(true, false);
}

void BannerMax::DidShow()
{
    Playing = true;
    TellShower(false, false);
    SdkShow();
}

void BannerMax::SdkShow()
{
    GetPort<IAdMediation>()->ShowBanner(AdUnit.Value, AdInfo.Placement);
}

void BannerMax::Hide()
{
    AdClosed(false, false);
    GetPort<IAdMediation>()->HideBanner(AdUnit.Value);
}

void BannerMax::Destroy()
{
    if (std::exchange(Destroying, true))
        return;
    const Ref<IAdvertisementListener> listener = Listener;
    Ready = false;
    Hide();
    listener->OnAdClosed(Ref(this), false);
    Reports.End();
    GetPort<IAdMediation>()->DestroyBanner(AdUnit.Value);
}

void BannerMax::Pause()
{
    if (Playing && !std::exchange(Paused, true))
        GetPort<IAdMediation>()->HideBanner(AdUnit.Value);
}

void BannerMax::Resume()
{
    if (Playing && std::exchange(Paused, false))
        SdkShow();
}

void BannerMax::Dispose()
{
    Destroy();
    Advertisement::Dispose();
}

} // namespace Kwex::Tamber
