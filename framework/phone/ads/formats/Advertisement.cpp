#include "framework/phone/ads/formats/Advertisement.h"

#include "engine/tasks/Tasks.h"
#include "framework/phone/ports/AdMediation.h"

namespace Kwex::Tamber {

namespace {

const char* RefusalOf(AdType format, AdReport::Kind step)
{
    using enum AdReport::Kind;
    const bool saysIsso = step == ReviewCreativeId || (format == AdType::Inter && step != Loaded && step != Hidden);
    return saysIsso ? "Isso não deveria acontecer" : "Isto não deveria acontecer";
}

} // namespace

Advertisement::Advertisement(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener)
    : AdUnit(std::move(adUnit)), Listener(std::move(listener)),
      Reports(GetPort<IAdMediation>()->Reports(Type()).Subscribe([this](const AdReport& report) { OnReport(report); }))
{
}

void Advertisement::Load()
{
    Loading = true;
    StartedLoading = Clock::Current().RealTime();
    if (AdUnit.Timeout > TimeSpan())
        TimeOutLoad().Forget();
    DidLoad();
}

Task<> Advertisement::TimeOutLoad()
{
    co_await Delay(AdUnit.Timeout, LoadEnd.get_token());
    if (LoadEnd.stop_requested())
        co_return;
    TimedOut = true;
    TakeLoadResult(false);
}

void Advertisement::TakeLoadResult(bool hasLoaded)
{
    // A banner loads again and again. For the others only the first of a result and the time-out counts.
    if (LoadDuration && Type() != AdType::Banner)
        return;
    const TimeSpan now = Clock::Current().RealTime();
    LoadDuration = now - std::exchange(StartedLoading, now);
    LoadEnd.request_stop();
    Loading = false;
    if (hasLoaded)
        Listener->OnAdLoaded(Ref(this));
    else
        Listener->OnAdFailedToLoad(Ref(this));
}

void Advertisement::Show(const std::string& placementName, ShowCallback callback)
{
    Shower = std::move(callback);
    StartedShowing = Clock::Current().RealTime();
    Used = true;
    AdInfo.SetPlacement(placementName);
    DidShow();
}

void Advertisement::AdClosed(bool failedToShow, bool watched)
{
    if (Used)
        ScreenDuration = Clock::Current().RealTime() - StartedShowing;
    Playing = false;
    TellShower(failedToShow, watched);
}

/// The shower's error mustn't keep the manager from hearing of the close, or no further advert would load.
void Advertisement::TellShower(bool failedToShow, bool watched) const
{
    if (const ShowCallback shower = Shower)
        Guard([&] { shower(failedToShow, watched); });
}

void Advertisement::Dispose()
{
    LoadEnd.request_stop();
    Reports.End();
    Listener = nullptr;
    Shower = nullptr;
}

std::string Advertisement::GetPostbackData() const
{
    return R"({"ad_request_id":")" + RequestId.ToString() + R"("})";
}

void Advertisement::OnReport(const AdReport& report)
{
    if (report.AdUnitId != AdUnit.Value)
        throw InvalidOperationError(RefusalOf(Type(), report.Step));
    const Ref self(this);
    AdInfo.UpdateFrom(report.Info);
    if (report.Error)
        AdInfo.UpdateFrom(*report.Error);

    if (report.Step == AdReport::Kind::Clicked)
        Listener->OnAdClicked(self);
    else if (report.Step == AdReport::Kind::RevenuePaid)
        Listener->OnAdRevenuePaid(self);
    else
        DidReport(report);
}

} // namespace Kwex::Tamber
