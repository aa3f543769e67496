#include "framework/phone/attribution/AppsFlyerManager.h"

#include "engine/base/Text.h"
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/logging/Log.h"
#include "framework/threads/ThreadContext.h"

namespace Kwex::Tamber {

namespace {

void RequireText(std::string_view text, const std::string& name)
{
    if (IsBlank(text))
        throw ArgumentError("Value cannot be null or whitespace. (Parameter '" + name + "')");
}

const std::string& TextOfParameter(const AnalyticsEvent& event, const std::string& name)
{
    const AnalyticsEventParameterValue* const value = event.Parameters().Find(name);
    if (!value || !value->Value)
        throw NotFoundError("The revenue event \"" + event.Name + "\" lacks \"" + name + "\".");
    return *value->Value;
}

AdRevenue RevenueOf(const AnalyticsEvent& event, LinkParameters parameters)
{
    const std::optional<double> revenue = ParseNumber<double>(TextOfParameter(event, "value"));
    if (!revenue)
        throw FormatError("The value of the revenue event \"" + event.Name + "\" is no number.");
    return {TextOfParameter(event, "ad_ntw"), *revenue, TextOfParameter(event, "currency"), std::move(parameters)};
}

} // namespace

AppsFlyerManager::AppsFlyerManager(std::string iosStoreId, std::string devKey)
    : IosStoreId(std::move(iosStoreId)), DevKey(std::move(devKey)), DelayedEvents(std::in_place)
{
    if (IsBlank(IosStoreId))
        throw InvalidOperationError("[AppsFlyerManager] invalid iosStoreId. Cannot be null or empty.");
    if (IsBlank(DevKey))
        throw InvalidOperationError("[AppsFlyerManager] invalid environment. DevKey not set");
}

AppsFlyerManager::~AppsFlyerManager() = default;

void AppsFlyerManager::InitAndStart(const std::string& customerId)
{
    const Ref<IAttribution> attribution = GetPort<IAttribution>();
    Callbacks = attribution->Start({.DevKey = DevKey, .AppId = IosStoreId, .CustomerUserId = customerId, .CollectsTcfData = true},
        [this](const AttributionNews& news) { OnNews(news); });
    attribution->StartAdRevenue();
    Enabled = true;
    if (const auto delayed = std::exchange(DelayedEvents, std::nullopt))
        for (const Ref<AnalyticsEvent>& event : *delayed)
            Guard([&] { TrackEvent(event); });
}

void AppsFlyerManager::TrackEvent(Ref<AnalyticsEvent> event)
{
    if (!event->SendToAppsflyer && !event->SendToAppsFlyerAdRevenue)
        return;
    if (!Enabled) {
        if (DelayedEvents)
            DelayedEvents->push_back(std::move(event));
        return;
    }

    LinkParameters texts;
    for (const auto& [name, value] : event->Parameters())
        texts.emplace_back(name, value.Value.value_or(""));
    if (event->SendToAppsflyer)
        ThreadContext::RunOnMainThread([name = event->Name, texts] { GetPort<IAttribution>()->SendEvent(name, texts); });
    if (event->SendToAppsFlyerAdRevenue)
        ThreadContext::RunOnMainThread([revenue = RevenueOf(*event, texts)] { GetPort<IAttribution>()->LogAdRevenue(revenue); });
}

void AppsFlyerManager::TakeDown()
{
    Enabled = false;
    Callbacks.End();
    CallbackListener = nullptr;
}

void AppsFlyerManager::SetConversionDataListener(Ref<IAppsFlyerCallbackListener> callbackListener)
{
    if (CallbackListener)
        throw InvalidOperationError("CallbackListener ja setado");
    CallbackListener = std::move(callbackListener);
    for (const AttributionNews& news : std::exchange(CallbackQueue, {}))
        OnNews(news);
}

void AppsFlyerManager::OnNews(const AttributionNews& news)
{
    const Ref<IAppsFlyerCallbackListener> listener = CallbackListener;
    if (!listener)
        return CallbackQueue.push_back(news);
    switch (news.Type) {
    case AttributionNews::Kind::Conversion:
        return listener->OnConversionDataSuccess(news.Text);
    case AttributionNews::Kind::ConversionFailure:
        return listener->OnConversionDataFail(news.Text);
    case AttributionNews::Kind::AppOpen:
        return listener->OnAppOpenAttribution(news.Text);
    case AttributionNews::Kind::AppOpenFailure:
        return listener->OnAppOpenAttributionFailure(news.Text);
    }
}

void AppsFlyerManager::RegisterAppsFlyerUninstallMeasurement(const std::string&, const std::string& fireMessagingPushToken)
{
    if (!Enabled)
        throw InvalidOperationError("Appsflyer should be initialized before registering for uninstall measurement");
    GetPort<IAttribution>()->UpdateServerUninstallToken(fireMessagingPushToken);
}

Task<AppsFlyerLinkResponse> AppsFlyerManager::GenerateUserInviteLink(
    std::string oneLinkTemplateId, std::string campaign, LinkParameters parameters)
{
    RequireText(oneLinkTemplateId, "oneLinkTemplateId");
    RequireText(campaign, "campaign");
    if (LatestRequest && !LatestRequest->IsDone())
        throw InvalidOperationError("user invite link already being generated.");
    for (const auto& [name, value] : parameters)
        if (name == "c" || name == "pid")
            throw ArgumentError("parameters cannot have appsflyer's keys `c` for campaign or `pid` for media source. Move value "
                                "of `c` to method parameter campaign and remove `pid` (Parameter 'parameters')");
    parameters.emplace_back("c", "User_invite - " + campaign);

    LatestRequest = GetPort<IAttribution>()->GenerateLink(std::move(oneLinkTemplateId), std::move(parameters));
    const InviteLinkResult result = co_await *LatestRequest;
    const bool ok = !result.Link.empty();
    if (!ok)
        Log::I(this, "No invite link: " + result.Error);
    co_return AppsFlyerLinkResponse(ok, MakeRef<SupportCode>(ok ? "" : "af-invitelink"), result.Link);
}

} // namespace Kwex::Tamber
