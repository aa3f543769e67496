#pragma once
#include "framework/phone/ads/AdAnalyticsService.h"
#include "framework/phone/ads/PlayerWaterfall.h"
#include "framework/phone/ads/formats/AdvertisementFactory.h"

namespace Kwex::Tamber {

class BannerMax;
class IDatabaseManager;

/// Keeps one advertisement of its format loaded: the next at once after a close, and with growing waits after failures. It and
/// its advertisement hold each other, so whoever sets it up must take it down.
class AdvertisementManager : public Shared, public IAdvertisementListener {
public:
    ~AdvertisementManager() override;

    /// Starts loading. `created` hears of each new advertisement before that loads.
    void Setup(const AdTypeConfig& config, Ref<AdAnalyticsService> analytics, std::function<void(Ref<Advertisement>)> created);
    void TakeDown();

    /// For a player who has been freed of adverts.
    virtual void NoAds();

    /// Without the wait, unless one is loading or ready.
    void ForceLoad();

    AdType Type() const { return Unit.Type; }
    bool IsReady() const { return Live && Live->IsReady(); }
    bool IsPlaying() const { return Live && Live->IsPlaying(); }
    bool IsLoading() const { return Live && Live->IsLoading(); }

    /// The tier at the last start, and now. Both are absent where the waterfall is off.
    std::pair<std::optional<WaterfallMaxSegment>, std::optional<WaterfallMaxSegment>> GetWaterfallSegments() const;
    void UpdateLastBootSegment();

protected:
    AdvertisementManager(AdType adType, AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager);

    /// False, and no callback, where no advertisement is ready.
    bool BaseShow(const std::string& placementName, Advertisement::ShowCallback callback, bool substitutionFlag = false,
        double deltaRevenue = 0);

    virtual void AbstractAdLoaded(const Advertisement&) {}
    virtual void AbstractAdFailedToLoad(const Advertisement&) { Load().Forget(); }

    Ref<Advertisement> Live;
    Ref<AdAnalyticsService> Analytics;

private:
    void OnAdLoaded(Ref<Advertisement> ad) final;
    void OnAdFailedToLoad(Ref<Advertisement> ad) final;
    void OnAdClicked(Ref<Advertisement> ad) final;
    void OnAdOpened(Ref<Advertisement> ad) final;
    void OnAdClosed(Ref<Advertisement> ad, bool failedToShow) final;
    void OnAdRevenuePaid(Ref<Advertisement> ad) final;
    void OnRewardedRewardedReceived(Ref<Advertisement> ad) final;

    /// After the advertisement has finished with the report, unless this is taken down by then.
    void React(std::function<void()> reaction);

    Task<> Load();
    void DisposeLive();
    void RequireLive(const Advertisement& ad, std::string_view report) const;
    const Ref<PlayerWaterfall>& RequireWaterfall() const;

    const AdvertisementFactory Factory;
    const Ref<IDatabaseManager> DatabaseManager;
    AdUnit Unit;
    Ref<PlayerWaterfall> Waterfall;
    std::function<void(Ref<Advertisement>)> Created;
    std::stop_source TakenDown;
    std::size_t RetryCount = 0;
    bool Enabled = false;
};

class InterstitialManager final : public AdvertisementManager {
public:
    InterstitialManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager);

    /// The last two are for the reports, where it stands in for a rewarded advert.
    bool Show(const std::string& placementName, std::function<void(bool failedToShow)> callback, bool substitutionFlag = false,
        double deltaRevenue = 0);
};

class RewardedManager final : public AdvertisementManager {
public:
    RewardedManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager);

    bool Show(const std::string& placementName, Advertisement::ShowCallback callback)
    {
        return BaseShow(placementName, std::move(callback));
    }

    /// The player asks for these, so they stay.
    void NoAds() override {}
};

class BannerManager final : public AdvertisementManager {
public:
    BannerManager(AdvertisementFactory factory, Ref<IDatabaseManager> databaseManager);

    /// The callback comes when it is shown or hidden, and with true for each new creative.
    bool Show(const std::string& placementName, std::function<void(bool refresh)> callback);
    void Hide();
    void Destroy();
    void Pause();
    void Resume();

private:
    void AbstractAdLoaded(const Advertisement& ad) override;

    /// The mediation tries again by itself.
    void AbstractAdFailedToLoad(const Advertisement& ad) override { Analytics->Track(WaterfallEvent::RequestAdUnit, ad); }

    void TellBanner(void (BannerMax::*operation)());
};

} // namespace Kwex::Tamber
