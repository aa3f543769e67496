/*
 * Runs the life of one format's advertisement: Setup stores the configuration and starts Load,
 * Load waits and calls ForceLoad, and ForceLoad creates the advertisement with this manager as its
 * listener. Reports return through the OnAd methods, which use React to update waterfall and
 * analytics on the main thread; a close or, except for banners, a failed load leads back to Load.
 * Live holds the current advertisement, Enabled and TakenDown stop further loading, and RetryCount
 * picks the wait. The subclasses adapt the show callback and, for banners, what follows a load.
 */
#include "framework/phone/ads/AdvertisementManager.h"

#include "framework/phone/ads/formats/BannerMax.h"
#include "framework/storage/DatabaseManager.h"
#include "framework/threads/ThreadContext.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

AdvertisementManager::AdvertisementManager(AdType adType, AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager)
    : Factory(factory), DatabaseManager(std::move(databaseManager)), Unit{adType}
{
}

AdvertisementManager::~AdvertisementManager() = default;

void AdvertisementManager::Setup(
    const AdTypeConfig& config, Ref<AdAnalyticsService> analytics, std::function<void(Ref<Advertisement>)> created)
{
    // The stored record is looked up only at the first Setup; later calls reuse the same object. A
    // player without a record gets a fresh one.
    if (!Waterfall) {
        const Guid id = PlayerWaterfall::GetGuid(Type());
        const Ref<PlayerWaterfall> stored = DatabaseManager->CreateSession().GetRepository<PlayerWaterfall>().FirstOrDefault(
            [&](const PlayerWaterfall& record) { return record.Id == id; });
        Waterfall = stored ? stored : MakeRef<PlayerWaterfall>(Type());
    }
    Waterfall->Init(config);
    // A stop request can't be withdrawn, so starting again after TakeDown needs a new source;
    // otherwise React and ForceLoad would go on refusing.
    if (TakenDown.stop_requested())
        TakenDown = {};
    Enabled = config.Enabled;
    // Used for the next advertisement created. One that is loading, ready or playing makes Load
    // return early, so a changed unit then takes effect only later.
    Unit = {Type(), config.AdUnit(), config.Timeout(), config.Server(), config.Settings()};
    Analytics = std::move(analytics);
    Created = std::move(created);
    Load().Forget();
}

void AdvertisementManager::TakeDown()
{
    // Stopping first makes React drop reports that the disposal sets off. Clearing Created lets go
    // of whatever the callback captured.
    TakenDown.request_stop();
    Created = nullptr;
    DisposeLive();
}

void AdvertisementManager::NoAds()
{
    // Keeps Load and ForceLoad from creating another advertisement until a later Setup enables the
    // format again.
    Enabled = false;
    DisposeLive();
}

void AdvertisementManager::DisposeLive()
{
    // Live is cleared before Dispose, so code that runs during the disposal no longer finds the
    // former advertisement here.
    if (const Ref<Advertisement> former = std::exchange(Live, nullptr))
        former->Dispose();
}

Task<> AdvertisementManager::Load()
{
    static constexpr std::array RetryDelay{0, 3, 6, 12, 24};
    if (!Enabled || IsReady() || IsPlaying() || IsLoading())
        co_return;
    DisposeLive();
    // The first load waits 0 seconds, the following failures 3, 6, 12 and 24, and from then on the
    // index stays at 4. TakeDown reaches the wait through the token.
    co_await Delay(TimeSpan::FromSeconds(RetryDelay[std::min(RetryCount++, RetryDelay.size() - 1)]), TakenDown.get_token());
    ForceLoad();
}

void AdvertisementManager::ForceLoad()
{
    // Tested again because NoAds, TakeDown or a direct ForceLoad may have come during the wait in
    // Load.
    if (!Enabled || TakenDown.stop_requested() || IsLoading() || IsReady())
        return;
    // Live is set before the load starts, as RequireLive refuses load reports from another
    // advertisement. The local reference keeps this one alive even if Live is replaced meanwhile.
    const Ref<Advertisement> ad = Live = Factory.Create(Unit, Ref(this));
    if (Created)
        Created(ad);
    ad->Load();
    Analytics->Track(WaterfallEvent::RequestAdUnit, *ad);
}

bool AdvertisementManager::BaseShow(
    const std::string& placementName, Advertisement::ShowCallback callback, bool substitutionFlag, double deltaRevenue)
{
    if (!Analytics)
        return false; // its format was never started
    // Counted before the checks below, so attempts that are turned down are included.
    Analytics->TrackAdvertisementShowCount(Type());
    if (!Live) {
        Analytics->TrackAdvertisementShowFailedNull(Type());
        return false;
    }
    if (!Live->IsReady()) {
        Analytics->Track(WaterfallEvent::ShowNotReady, *Live);
        return false;
    }
    Analytics->TrackAdvertisementShow(*Live, substitutionFlag, deltaRevenue);
    // The temporary reference holds the advertisement through the call, even if Live is reset
    // during it.
    Ref(Live)->Show(placementName, std::move(callback));
    return true;
}

const Ref<PlayerWaterfall>& AdvertisementManager::RequireWaterfall() const
{
    if (!Waterfall)
        throw InvalidOperationError("Davirer nao definida. Provavel falta de inicializacao do manager");
    return Waterfall;
}

std::pair<std::optional<WaterfallMaxSegment>, std::optional<WaterfallMaxSegment>>
AdvertisementManager::GetWaterfallSegments() const
{
    // Braces evaluate from left to right, so without a Setup RequireWaterfall throws before
    // Waterfall is dereferenced.
    return {RequireWaterfall()->GetLastBootSegment(), Waterfall->GetCurrentSegment()};
}

void AdvertisementManager::UpdateLastBootSegment()
{
    RequireWaterfall()->UpdateLastBootSegment();
    DatabaseManager->StoreLater(Waterfall);
}

void AdvertisementManager::React(std::function<void()> reaction)
{
    if (TakenDown.stop_requested())
        return;
    // self keeps the manager alive until the reaction runs, which also covers the bare this that
    // the callers capture. TakenDown is tested again there, because TakeDown may come between
    // queueing and running.
    ThreadContext::RunOnMainThread([self = Ref(this), reaction = std::move(reaction)] {
        if (!self->TakenDown.stop_requested())
            reaction();
    });
}

void AdvertisementManager::RequireLive(const Advertisement& ad, std::string_view report) const
{
    // Compared by identity, so with Live null every load report is refused.
    if (&ad != Live.Get())
        throw InvalidOperationError(fmt::format("{} Callback with different advertisement '{}' than ours '{}'", report,
            ad.RequestId.ToString(), Live ? Live->RequestId.ToString() : ""));
}

void AdvertisementManager::OnAdLoaded(Ref<Advertisement> ad)
{
    React([this, ad] {
        RequireLive(*ad, "OnAdLoaded");
        // The next Load starts at delay 0 again: after two failures with waits of 3 and 6 seconds
        // and then this success, the load that follows the close doesn't wait.
        RetryCount = 0;
        Waterfall->Update(ad->AdInfo.Revenue);
        DatabaseManager->StoreLater(Waterfall);
        Analytics->Track(WaterfallEvent::RequestAdUnitSuccess, *ad);
        AbstractAdLoaded(*ad);
    });
}

void AdvertisementManager::OnAdFailedToLoad(Ref<Advertisement> ad)
{
    React([this, ad] {
        RequireLive(*ad, "OnAdFailedToLoad");
        Waterfall->UpdateOnNoFill();
        DatabaseManager->StoreLater(Waterfall);
        AbstractAdFailedToLoad(*ad);
    });
}

void AdvertisementManager::OnAdClosed(Ref<Advertisement> ad, bool failedToShow)
{
    React([this, ad, failedToShow] {
        if (failedToShow)
            Analytics->Track(WaterfallEvent::ShowSdkFailed, *ad);
        else if (Type() != AdType::Banner)
            Analytics->Track(WaterfallEvent::Closed, *ad);
        // Disposes of the closed advertisement and fetches the next, after a failed show as well,
        // unless Live still counts as ready or playing.
        Load().Forget();
    });
}

void AdvertisementManager::OnAdClicked(Ref<Advertisement> ad)
{
    React([this, ad] { Analytics->Track(WaterfallEvent::Clicked, *ad); });
}

void AdvertisementManager::OnAdOpened(Ref<Advertisement> ad)
{
    React([this, ad] { Analytics->Track(WaterfallEvent::ShowSdk, *ad); });
}

void AdvertisementManager::OnAdRevenuePaid(Ref<Advertisement> ad)
{
    React([this, ad] { Analytics->TrackAdvertisementRevenuePaid(*ad); });
}

void AdvertisementManager::OnRewardedRewardedReceived(Ref<Advertisement> ad)
{
    React([this, ad] { Analytics->Track(WaterfallEvent::Rewarded, *ad); });
}

InterstitialManager::InterstitialManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager)
    : AdvertisementManager(AdType::Inter, factory, std::move(databaseManager))
{
}

bool InterstitialManager::Show(
    const std::string& placementName, std::function<void(bool failedToShow)> callback, bool substitutionFlag, double deltaRevenue)
{
    // Drops the second flag, which interstitial callers don't get. The callback is called without
    // a test, so it must not be empty.
    return BaseShow(
        placementName, [callback](bool failedToShow, bool) { callback(failedToShow); }, substitutionFlag, deltaRevenue);
}

RewardedManager::RewardedManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager)
    : AdvertisementManager(AdType::Rwd, factory, std::move(databaseManager))
{
}

BannerManager::BannerManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager)
    : AdvertisementManager(AdType::Banner, factory, std::move(databaseManager))
{
}

bool BannerManager::Show(const std::string& placementName, std::function<void(bool refresh)> callback)
{
    return BaseShow(placementName, [callback](bool refresh, bool) { callback(refresh); });
}

void BannerManager::Hide()
{
    TellBanner(&BannerMax::Hide);
}

void BannerManager::Destroy()
{
    TellBanner(&BannerMax::Destroy);
}

void BannerManager::Pause()
{
    TellBanner(&BannerMax::Pause);
}

void BannerManager::Resume()
{
    TellBanner(&BannerMax::Resume);
}

void BannerManager::TellBanner(void (BannerMax::*operation)())
{
    // An operation is dropped when Live yields no BannerMax; it isn't kept for a banner that is
    // created later.
    if (const Ref<BannerMax> banner = Live.As<BannerMax>())
        std::invoke(operation, *banner);
}

void BannerManager::AbstractAdLoaded(const Advertisement& ad)
{
    Analytics->Track(WaterfallEvent::RequestAdUnit, ad);
    // A banner that is already playing when it loads doesn't pass through BaseShow for this, so
    // the show is tracked here.
    if (ad.IsPlaying())
        Analytics->TrackAdvertisementShow(ad);
}

} // namespace Kwex::Tamber
