/*
 * Keeps one record of an advert up to date from partial reports, and formats its error and
 * waterfall details as text. Blank texts and negative numbers in a report leave the stored value
 * alone, so a sparse report can't erase what an earlier one told. The error code is the exception:
 * each error replaces it.
 */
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

// This list also decides which codes the error update accepts, since it looks the number up by
// name. A new ErrorCode must be added here or it turns into Unspecified.
void Describe(TypeBuilder<ErrorCode>& type)
{
    type.Name("Kwex.Tamber.Plugins.Ads.ErrorCode");
    type.Value("Unspecified", ErrorCode::Unspecified);
    type.Value("NoFill", ErrorCode::NoFill);
    type.Value("AdLoadFailed", ErrorCode::AdLoadFailed);
    type.Value("AdDisplayFailed", ErrorCode::AdDisplayFailed);
    type.Value("NetworkError", ErrorCode::NetworkError);
    type.Value("NetworkTimeout", ErrorCode::NetworkTimeout);
    type.Value("NoNetwork", ErrorCode::NoNetwork);
    type.Value("FullscreenAdAlreadyShowing", ErrorCode::FullscreenAdAlreadyShowing);
    type.Value("FullscreenAdNotReady", ErrorCode::FullscreenAdNotReady);
    type.Value("FullscreenAdAlreadyLoading", ErrorCode::FullscreenAdAlreadyLoading);
    type.Value("FullscreenAdLoadWhileShowing", ErrorCode::FullscreenAdLoadWhileShowing);
    type.Value("DontKeepActivitiesEnabled", ErrorCode::DontKeepActivitiesEnabled);
    type.Value("InvalidAdUnitId", ErrorCode::InvalidAdUnitId);
}

std::string ErrorInfo::ToString() const
{
    // Gives the number and then the name, as in "Code: 204 NoFill". Doubled braces print as single
    // ones.
    return fmt::format("ErrorInfo: {{Code: {} {}, Message: {}, AdLoadFailureInfo: {}}}", static_cast<int>(Code), NameOf(Code),
        Message, AdLoadFailureInfo);
}

std::string WaterfallInfo::ToString() const
{
    return fmt::format("WaterfallInfo: {{Name: {}, TestName: {}, LatencyMillis: {}ms}}", Name, TestName, LatencyMillis);
}

void AdInfo::UpdateFrom(const AdInfo& report)
{
    // A new text field must join this list, or reports will never update it.
    for (const auto text : {&AdInfo::NetworkName, &AdInfo::Placement, &AdInfo::CreativeIdentifier,
             &AdInfo::ReviewCreativeIdentifier, &AdInfo::AdFormat, &AdInfo::NetworkPlacement, &AdInfo::RevenuePrecision})
        TakeIfKnown(this->*text, report.*text);
    // Zero is a known revenue and replaces the old one; -1 and NaN don't. Infinity would pass the
    // comparison, hence the finite check.
    if (std::isfinite(report.Revenue) && report.Revenue >= 0)
        Revenue = report.Revenue;
    TakeIfKnown(WaterfallInfo.Name, report.WaterfallInfo.Name);
    TakeIfKnown(WaterfallInfo.TestName, report.WaterfallInfo.TestName);
    if (report.WaterfallInfo.LatencyMillis >= 0)
        WaterfallInfo.LatencyMillis = report.WaterfallInfo.LatencyMillis;
}

void AdInfo::UpdateFrom(const Tamber::ErrorInfo& error)
{
    // 204 stays NoFill, while 7 has no name and is stored as Unspecified.
    ErrorInfo.Code = TypeOf<ErrorCode>().FindName(static_cast<int>(error.Code)) ? error.Code : ErrorCode::Unspecified;
    TakeIfKnown(ErrorInfo.Message, error.Message);
    TakeIfKnown(ErrorInfo.AdLoadFailureInfo, error.AdLoadFailureInfo);
}

} // namespace Kwex::Tamber
