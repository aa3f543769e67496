#pragma once
#include "engine/base/TimeSpan.h"
#include "framework/Tamber.h"

#include <cstdint>
#include <string>

// What the mediation tells about an advert. An empty text and a negative number are unknown.
namespace Kwex::Tamber {

/// The mediation's numbers.
enum class ErrorCode {
    Unspecified = -1,
    NoFill = 204,
    AdLoadFailed = -5001,
    AdDisplayFailed = -4205,
    NetworkError = -1000,
    NetworkTimeout = -1001,
    NoNetwork = -1009,
    FullscreenAdAlreadyShowing = -23,
    FullscreenAdNotReady = -24,
    FullscreenAdAlreadyLoading = -26,
    FullscreenAdLoadWhileShowing = -27,
    DontKeepActivitiesEnabled = -5602,
    InvalidAdUnitId = -5603,
};

void Describe(TypeBuilder<ErrorCode>& type);

struct ErrorInfo {
    std::string ToString() const;

    ErrorCode Code = ErrorCode::Unspecified;
    std::string Message;
    std::string AdLoadFailureInfo;
};

struct WaterfallInfo {
    std::string ToString() const;

    std::string Name;
    std::string TestName;
    std::int64_t LatencyMillis = -1;
};

struct AdInfo {
    /// Takes what the report knows, and keeps the rest.
    void UpdateFrom(const AdInfo& report);

    /// A number that is no ErrorCode becomes Unspecified.
    void UpdateFrom(const Tamber::ErrorInfo& error);

    void SetPlacement(const std::string& placement) { UpdateFrom(AdInfo{.Placement = placement}); }

    std::string NetworkName;
    std::string Placement;
    std::string CreativeIdentifier;
    std::string ReviewCreativeIdentifier;
    double Revenue = -1;
    std::string AdFormat;
    std::string NetworkPlacement;
    std::string RevenuePrecision;
    Tamber::WaterfallInfo WaterfallInfo;
    Tamber::ErrorInfo ErrorInfo;
};

} // namespace Kwex::Tamber
