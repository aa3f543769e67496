#pragma once
#include "engine/objects/Event.h"
#include "engine/tasks/Task.h"
#include "framework/phone/ads/AdConfig.h"
#include "framework/phone/ports/AdInfo.h"

#include <stop_token>

namespace Kwex::Tamber {

class Advertisement;
struct AdReport;

/// Called inside the mediation's reports, so it should only queue what it wants to do.
class IAdvertisementListener {
public:
    virtual ~IAdvertisementListener() = default;
    virtual void OnAdLoaded(Ref<Advertisement> ad) = 0;
    virtual void OnAdFailedToLoad(Ref<Advertisement> ad) = 0;
    virtual void OnAdClicked(Ref<Advertisement> ad) = 0;
    virtual void OnAdOpened(Ref<Advertisement> ad) = 0;
    virtual void OnAdClosed(Ref<Advertisement> ad, bool failedToShow) = 0;
    virtual void OnAdRevenuePaid(Ref<Advertisement> ad) = 0;
    virtual void OnRewardedRewardedReceived(Ref<Advertisement> ad) = 0;
};

/// One request for an advert, from its load to its close. It hears the mediation's reports of its format, and holds its
/// listener, until it is disposed; afterwards it can still be read.
class Advertisement : public Shared {
public:
    /// Whether it failed to show, and whether the reward was earned. For a banner the first means that a new one has loaded.
    using ShowCallback = std::function<void(bool failedToShow, bool watched)>;

    void Load();
    void Show(const std::string& placementName, ShowCallback callback);
    virtual void Dispose();

    virtual bool IsReady() const = 0;
    bool IsPlaying() const { return Playing; }
    bool IsLoading() const { return Loading; }
    AdType Type() const { return AdUnit.Type; }

    /// What the mediation hands on to the networks, to match their books with ours.
    std::string GetPostbackData() const;

    const Tamber::AdUnit AdUnit;
    const Guid RequestId = Guid::New();
    Tamber::AdInfo AdInfo;
    std::optional<TimeSpan> LoadDuration;
    std::optional<TimeSpan> ScreenDuration;
    bool TimedOut = false;
    bool AttemptToLoad = false; // a banner that has had a load result: further ones are refreshes

protected:
    Advertisement(Tamber::AdUnit adUnit, Ref<IAdvertisementListener> listener);

    virtual void DidLoad() = 0;
    virtual void DidShow() = 0;

    /// What only this format does with a report. AdInfo has been updated.
    virtual void DidReport(const AdReport& report) = 0;

    /// Throws for a report about another ad unit.
    void OnReport(const AdReport& report);

    void TakeLoadResult(bool hasLoaded);
    void AdClosed(bool failedToShow, bool watched);
    void TellShower(bool failedToShow, bool watched) const;

    Ref<IAdvertisementListener> Listener;
    Subscription Reports;
    bool Playing = false;
    bool Used = false;

private:
    Task<> TimeOutLoad();

    ShowCallback Shower;
    std::stop_source LoadEnd;
    TimeSpan StartedLoading;
    TimeSpan StartedShowing;
    bool Loading = false;
};

} // namespace Kwex::Tamber
