/*
 * Names analytics events for advertisements, gathers their parameters and marks which receivers
 * they go to. An enum value is looked up in a table for its word and its refresh rule, a builder
 * adds the prefix, the type of advertisement and the suffix, and the result goes to the analytics
 * service. Events with "wf_" follow the advertisement itself, while those with "plcmt_" also carry
 * the placement in their name. The service keeps no state between calls, so every event reflects
 * the advertisement as it is at that moment.
 */
#include "framework/phone/ads/AdAnalyticsService.h"

#include "engine/base/Lists.h"
#include "engine/base/Text.h"
#include "framework/analytics/AnalyticsService.h"
#include "framework/phone/ads/PlayerWaterfall.h"
#include "framework/phone/ads/formats/Advertisement.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

constexpr const char* AdCurrency = "USD";

// When an event's name gets the ending that marks a refresh. OnRefresh leaves it to the
// advertisement or the caller.
enum class Suffix { Never, OnRefresh, Always };

struct WaterfallWord {
    WaterfallEvent Event;
    std::string_view Word;
    Suffix Refresh = Suffix::Never;
    // Where false, Track keeps the event from BI if the advertisement is a banner. Other types
    // aren't affected.
    bool IsBannersToBi = true;
};

// Each WaterfallEvent needs a row, because Track dereferences the result of the search without a
// test.
constexpr WaterfallWord WaterfallWords[] = {
    {WaterfallEvent::RequestAdUnit, "request_adunit", Suffix::OnRefresh, false},
    {WaterfallEvent::RequestAdUnitSuccess, "request_adunit_success", Suffix::OnRefresh, false},
    {WaterfallEvent::ShowSdk, "show_sdk", Suffix::OnRefresh},
    {WaterfallEvent::ShowSdkFailed, "show_sdk_failed"},
    {WaterfallEvent::ShowNotReady, "show_not_ready", Suffix::Never, false},
    {WaterfallEvent::Clicked, "clicked"},
    {WaterfallEvent::Closed, "closed"},
    {WaterfallEvent::Rewarded, "rewarded"},
};

struct PlacementWord {
    PlacementEvent Event;
    std::string_view Word;
    Suffix Refresh = Suffix::Never;
};

// As above, each PlacementEvent needs a row. ShowCount and ShowCountRefresh share a word and
// differ in the rule: the second ends in "_rfsh" even on a first load. The plain "show" has no
// row, as TrackPlacementShow writes it itself.
constexpr PlacementWord PlacementWords[] = {
    {PlacementEvent::OfferShowCount, "ofr_show_count"},
    {PlacementEvent::OfferShow, "ofr_show"},
    {PlacementEvent::OfferFailTotal, "ofr_fail_total"},
    {PlacementEvent::OfferFailNoNet, "ofr_fail_no_net"},
    {PlacementEvent::OfferFailNotReady, "ofr_fail_not_rdy"},
    {PlacementEvent::OfferClicked, "ofr_clicked"},
    {PlacementEvent::OfferSkip, "ofr_skip"},
    {PlacementEvent::OfferSkipLoad, "ofr_skip_load"},
    {PlacementEvent::VideoAfterLoading, "show_aftr_ldng"},
    {PlacementEvent::RewardedVideoless, "rewarded_vdlss"},
    {PlacementEvent::ShowCount, "show_count", Suffix::OnRefresh},
    {PlacementEvent::ShowFail, "show_fail"},
    {PlacementEvent::ShowCountRefresh, "show_count", Suffix::Always},
    {PlacementEvent::ShowRefresh, "show", Suffix::Always},
    {PlacementEvent::CloseVideo, "close_video", Suffix::OnRefresh},
    {PlacementEvent::WatchedVideo, "watched_video", Suffix::OnRefresh},
    {PlacementEvent::Rewarded, "rewarded", Suffix::OnRefresh},
};

// "show_sdk" with OnRefresh becomes "show_sdk_rfsh" on a refresh and stays as it is otherwise.
std::string_view SuffixOf(Suffix rule, bool isRefresh)
{
    return rule == Suffix::Always || (rule == Suffix::OnRefresh && isRefresh) ? "_rfsh" : "";
}

/// What isn't known yet is left out.
AnalyticsParameters GetParametersFromAdvertisement(const Advertisement& ad)
{
    // These four are sent with every advertisement, while the ones below depend on what is known.
    AnalyticsParameters parameters{{"ad_request_id", ad.RequestId.ToString()}, {"ad_unit", ad.AdUnit.Value},
        {"ad_server", ad.AdUnit.Server}, {"ad_currency", AdCurrency}};
    const auto addText = [&](const char* name, const std::string& text) {
        if (!IsBlank(text))
            parameters.emplace_back(name, text);
    };
    // A negative number stands for unknown and is dropped, but 0 is a real value and is sent. The
    // parameter is generic so that whole numbers and fractions each keep their type.
    const auto addNumber = [&](const char* name, auto number) {
        if (number >= 0)
            parameters.emplace_back(name, number);
    };

    const AdInfo& info = ad.AdInfo;
    addText("ad_ntw", info.NetworkName);
    addText("ad_creative_id", info.CreativeIdentifier);
    addNumber("ad_revenue", info.Revenue);
    addText("ad_review_creative_id", info.ReviewCreativeIdentifier);
    // A duration that hasn't been measured turns into -1 here, just so that addNumber leaves it
    // out.
    addNumber("ad_load_duration", ad.LoadDuration ? ad.LoadDuration->TotalSeconds() : -1);
    addNumber("ad_screen_duration", ad.ScreenDuration ? ad.ScreenDuration->TotalSeconds() : -1);
    addText("ad_placement", info.Placement);
    addText("ad_format", info.AdFormat);
    addText("ad_network_placement", info.NetworkPlacement);
    addText("ad_revenue_precision", info.RevenuePrecision);
    addText("ad_wf_name", info.WaterfallInfo.Name);
    addText("ad_wf_test_name", info.WaterfallInfo.TestName);
    addNumber("ad_wf_latency_ms", info.WaterfallInfo.LatencyMillis);
    // The code is tested against Unspecified instead of going through addNumber, so a negative
    // code would still be sent.
    if (info.ErrorInfo.Code != ErrorCode::Unspecified)
        parameters.emplace_back("ad_error_code", static_cast<int>(info.ErrorInfo.Code));
    addText("ad_error_message", info.ErrorInfo.Message);
    addText("ad_error_load_failure", info.ErrorInfo.AdLoadFailureInfo);
    return parameters;
}

// For events that may have no advertisement at hand. It turns BI on, and callers that want to hold
// banners back call ToBi again with a condition.
Ref<AnalyticsEvent> BuildWaterfallEvent(
    AdType type, std::string_view word, std::string_view suffix = {}, AnalyticsParameters parameters = {})
{
    return MakeRef<AnalyticsEvent>(fmt::format("wf_{}_{}{}", ToWaterfallString(type), word, suffix), std::move(parameters))
        ->ToBi();
}

// Any AttemptToLoad other than zero counts as a refresh, so the first attempt, at 0, gets no
// suffix under OnRefresh.
Ref<AnalyticsEvent> BuildWaterfallEvent(const Advertisement& ad, std::string_view word, Suffix refresh)
{
    return BuildWaterfallEvent(ad.Type(), word, SuffixOf(refresh, ad.AttemptToLoad), GetParametersFromAdvertisement(ad));
}

// The placement becomes part of the name, as in "plcmt_rwd_daily_spin_show", so it has to be set
// on the advertisement before a placement event is tracked.
Ref<AnalyticsEvent> BuildPlacementEvent(const Advertisement& ad, std::string_view word, Suffix refresh)
{
    const std::string name = fmt::format(
        "plcmt_{}_{}_{}{}", ToWaterfallString(ad.Type()), ad.AdInfo.Placement, word, SuffixOf(refresh, ad.AttemptToLoad));
    return MakeRef<AnalyticsEvent>(name, GetParametersFromAdvertisement(ad))->ToBi();
}

} // namespace

AdAnalyticsService::AdAnalyticsService(Ref<IAnalyticsService> analyticsService) : AnalyticsService(std::move(analyticsService)) {}

AdAnalyticsService::~AdAnalyticsService() = default;

void AdAnalyticsService::Track(WaterfallEvent event, const Advertisement& ad)
{
    const WaterfallWord& row = *FindBy(WaterfallWords, &WaterfallWord::Event, event);
    // A banner's "request_adunit" gets false here and a rewarded video's gets true. Only a failed
    // show is marked for Smartlook.
    AnalyticsService->TrackEvent(BuildWaterfallEvent(ad, row.Word, row.Refresh)
            ->ToBi(row.IsBannersToBi || ad.Type() != AdType::Banner)
            ->ToSmartlook(event == WaterfallEvent::ShowSdkFailed));
}

void AdAnalyticsService::TrackAdvertisementRevenuePaid(const Advertisement& ad)
{
    const double revenue = ad.AdInfo.Revenue;
    AnalyticsService->TrackEvent(BuildWaterfallEvent(ad, "revenue", Suffix::Never));
    // This event and "ad_impression" are built directly, so they have no "wf_" prefix, aren't
    // marked for BI and carry none of the usual parameters.
    AnalyticsService->TrackEvent(
        MakeRef<AnalyticsEvent>("revenue_earned", AnalyticsParameters{{"value", revenue}, {"currency", AdCurrency}}));
    // A revenue of -1 or below ends here, so AppsFlyer gets no impression for it. A revenue of 0
    // still goes through.
    if (revenue <= -1)
        return;
    const AnalyticsParameters impression{{"currency", AdCurrency}, {"value", revenue}, {"ad_ntw", ad.AdInfo.NetworkName}};
    AnalyticsService->TrackEvent(MakeRef<AnalyticsEvent>("ad_impression", impression)->ToAppsFlyerAdRevenue());
}

// Full-screen advertisements send two events, a bare "ad_show" and then the detailed one, both
// marked for AppsFlyer. A banner sends just the detailed one, without that mark.
void AdAnalyticsService::TrackAdvertisementShow(const Advertisement& ad, bool substitutionFlag, double deltaRevenue)
{
    const bool isFullScreen = ad.Type() != AdType::Banner;
    if (isFullScreen)
        AnalyticsService->TrackEvent(MakeRef<AnalyticsEvent>("ad_show")->ToAppsflyer());
    const Ref<AnalyticsEvent> show = BuildWaterfallEvent(ad, "show", Suffix::OnRefresh)->ToAppsflyer(isFullScreen);
    // The last two arguments count for interstitials alone and are ignored for other types. The
    // flag is sent as 1 or 0.
    if (ad.Type() == AdType::Inter) {
        show->AddParameter("substitution_flag", substitutionFlag ? 1 : 0);
        show->AddParameter("delta_revenue", deltaRevenue);
    }
    AnalyticsService->TrackEvent(show);
}

// Works from the type alone, so the event has no parameters, and the caller says whether it is a
// refresh. Banners are kept from BI.
void AdAnalyticsService::TrackAdvertisementShowCount(AdType type, bool refresh)
{
    AnalyticsService->TrackEvent(
        BuildWaterfallEvent(type, "show_count", SuffixOf(Suffix::OnRefresh, refresh))->ToBi(type != AdType::Banner));
}

void AdAnalyticsService::TrackAdvertisementShowFailedNull(AdType type)
{
    AnalyticsService->TrackEvent(BuildWaterfallEvent(type, "show_failed_null"));
}

// Sends both waterfall names side by side, so one event shows the change from the last start to
// now.
void AdAnalyticsService::TrackTierUpdated(AdType type, const WaterfallMaxSegment& lastBoot, const WaterfallMaxSegment& current)
{
    const AnalyticsParameters tiers{
        {"ad_wf_name_original", lastBoot.ToAnalyticsString()}, {"ad_wf_name_modified", current.ToAnalyticsString()}};
    AnalyticsService->TrackEvent(BuildWaterfallEvent(type, "tier_updated", {}, tiers)->ToBi(type != AdType::Banner));
}

// Unlike its waterfall counterpart, it has no exception for banners: each placement event stays
// marked for BI.
void AdAnalyticsService::Track(PlacementEvent event, const Advertisement& ad)
{
    const PlacementWord& row = *FindBy(PlacementWords, &PlacementWord::Event, event);
    AnalyticsService->TrackEvent(BuildPlacementEvent(ad, row.Word, row.Refresh));
}

// Kept apart from the table because an interstitial's event takes an extra parameter, which has to
// be added before the event is sent.
void AdAnalyticsService::TrackPlacementShow(const Advertisement& ad, bool substitutionFlag)
{
    const Ref<AnalyticsEvent> show = BuildPlacementEvent(ad, "show", Suffix::OnRefresh);
    if (ad.Type() == AdType::Inter)
        show->AddParameter("substitution_flag", substitutionFlag ? 1 : 0);
    AnalyticsService->TrackEvent(show);
}

} // namespace Kwex::Tamber
