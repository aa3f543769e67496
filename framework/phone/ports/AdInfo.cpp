#include "framework/phone/ports/AdInfo.h"

#include "engine/base/Text.h"
#include "engine/base/Type.h"

#include <fmt/format.h>

#include <cmath>

namespace Kwex::Tamber {

namespace {

void TakeIfKnown(std::string& text, const std::string& reported)
{
    if (!IsBlank(reported))
        text = reported;
}

} // namespace

void Describe(TypeBuilder<ErrorCode>& type)
{
    type.Name("Kwex.Tamber.Plugins.Ads.ErrorCode");
    type.Value<ErrorCode::Unspecified>();
    type.Value<ErrorCode::NoFill>();
    type.Value<ErrorCode::AdLoadFailed>();
    type.Value<ErrorCode::AdDisplayFailed>();
    type.Value<ErrorCode::NetworkError>();
    type.Value<ErrorCode::NetworkTimeout>();
    type.Value<ErrorCode::NoNetwork>();
    type.Value<ErrorCode::FullscreenAdAlreadyShowing>();
    type.Value<ErrorCode::FullscreenAdNotReady>();
    type.Value<ErrorCode::FullscreenAdAlreadyLoading>();
    type.Value<ErrorCode::FullscreenAdLoadWhileShowing>();
    type.Value<ErrorCode::DontKeepActivitiesEnabled>();
    type.Value<ErrorCode::InvalidAdUnitId>();
}

std::string ErrorInfo::ToString() const
{
    return fmt::format("ErrorInfo: {{Code: {} {}, Message: {}, AdLoadFailureInfo: {}}}", static_cast<int>(Code), NameOf(Code),
        Message, AdLoadFailureInfo);
}

std::string WaterfallInfo::ToString() const
{
    return fmt::format("WaterfallInfo: {{Name: {}, TestName: {}, LatencyMillis: {}ms}}", Name, TestName, LatencyMillis);
}

void AdInfo::UpdateFrom(const AdInfo& report)
{
    for (const auto text : {&AdInfo::NetworkName, &AdInfo::Placement, &AdInfo::CreativeIdentifier,
             &AdInfo::ReviewCreativeIdentifier, &AdInfo::AdFormat, &AdInfo::NetworkPlacement, &AdInfo::RevenuePrecision})
        TakeIfKnown(this->*text, report.*text);
    if (std::isfinite(report.Revenue) && report.Revenue >= 0)
        Revenue = report.Revenue;
    TakeIfKnown(WaterfallInfo.Name, report.WaterfallInfo.Name);
    TakeIfKnown(WaterfallInfo.TestName, report.WaterfallInfo.TestName);
    if (report.WaterfallInfo.LatencyMillis >= 0)
        WaterfallInfo.LatencyMillis = report.WaterfallInfo.LatencyMillis;
}

void AdInfo::UpdateFrom(const Tamber::ErrorInfo& error)
{
    ErrorInfo.Code = TypeOf<ErrorCode>().FindName(static_cast<int>(error.Code)) ? error.Code : ErrorCode::Unspecified;
    TakeIfKnown(ErrorInfo.Message, error.Message);
    TakeIfKnown(ErrorInfo.AdLoadFailureInfo, error.AdLoadFailureInfo);
}

} // namespace Kwex::Tamber
