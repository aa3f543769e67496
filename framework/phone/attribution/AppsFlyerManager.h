#pragma once
#include "framework/analytics/IAnalyticsSink.h"
#include "framework/phone/ports/Attribution.h"
#include "framework/services/CallbackResponse.h"
#include "framework/services/IService.h"

namespace Kwex::Tamber {

/// The data is the link. A failure has none, and the support code "af-invitelink".
using AppsFlyerLinkResponse = CallbackResponseOf<std::string>;

/// Data is a JSON object.
class IAppsFlyerCallbackListener {
public:
    virtual ~IAppsFlyerCallbackListener() = default;
    virtual void OnConversionDataSuccess(const std::string& conversionData) = 0;
    virtual void OnConversionDataFail(const std::string& error) = 0;
    virtual void OnAppOpenAttribution(const std::string& attributionData) = 0;
    virtual void OnAppOpenAttributionFailure(const std::string& error) = 0;
};

/// The game's door to the attribution service, and the sink for the events and the revenue that are meant for that.
class IAppsFlyerManager : public IPluginManager, public IAnalyticsSink {
public:
    /// Events that came before go out now.
    virtual void InitAndStart(const std::string& customerId) = 0;

    /// One at a time. The task fails for a blank template or campaign, and for a parameter "c" or "pid".
    virtual Task<AppsFlyerLinkResponse> GenerateUserInviteLink(
        std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters)
        = 0;

    /// Once. It hears at once what came before, and is held until TakeDown.
    virtual void SetConversionDataListener(Ref<IAppsFlyerCallbackListener> callbackListener) = 0;

    /// After InitAndStart.
    virtual void RegisterAppsFlyerUninstallMeasurement(
        const std::string& iOSNotificationPushToken, const std::string& fireMessagingPushToken)
        = 0;
};

class AppsFlyerManager final : public Shared, public IAppsFlyerManager {
public:
    /// Throws InvalidOperationError where either is blank.
    AppsFlyerManager(std::string iosStoreId, std::string devKey);
    ~AppsFlyerManager() override;

    bool Supported() const override { return true; }
    void InitAndStart(const std::string& customerId) override;
    Task<AppsFlyerLinkResponse> GenerateUserInviteLink(
        std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters) override;
    void SetConversionDataListener(Ref<IAppsFlyerCallbackListener> callbackListener) override;
    void RegisterAppsFlyerUninstallMeasurement(const std::string&, const std::string& fireMessagingPushToken) override;
    void TrackEvent(Ref<AnalyticsEvent> event) override;
    void TakeDown() override;

private:
    void OnNews(const AttributionNews& news);

    const std::string IosStoreId;
    const std::string DevKey;
    bool Enabled = false;
    std::optional<std::vector<Ref<AnalyticsEvent>>> DelayedEvents; // absent from the start on
    Subscription Callbacks;
    Ref<IAppsFlyerCallbackListener> CallbackListener;
    std::vector<AttributionNews> CallbackQueue;
    std::optional<Task<InviteLinkResult>> LatestRequest;
};

} // namespace Kwex::Tamber
