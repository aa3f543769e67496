#pragma once
#include "engine/base/Guid.h"
#include "engine/base/TimeSpan.h"
#include "framework/phone/ports/AdType.h"

#include <map>
#include <string>
#include <vector>

namespace Kwex::Tamber {

using AdSettings = std::map<std::string, std::string>;

/// Where one manager loads from.
struct AdUnit {
    AdType Type = AdType::Unknown;
    std::string Value; // the mediation's identifier
    TimeSpan Timeout;  // of a load; zero for none
    std::string Server;
    AdSettings Settings;
};

/// How one format is served. A setter that refuses its value throws ArgumentError, and changes nothing.
class AdTypeConfig {
public:
    AdTypeConfig() = default;
    AdTypeConfig(bool enabled, std::string adUnit, std::string server, TimeSpan timeout, const AdSettings& settings = {});

    const std::string& AdUnit() const { return Unit; }
    const std::string& Server() const { return ServerName; }
    TimeSpan Timeout() const { return LoadTimeout; }
    const AdSettings& Settings() const { return Extras; }

    void SetAdUnit(std::string adUnit);
    void SetServer(std::string server);
    void SetTimeout(TimeSpan timeout);
    void AddSettings(const std::string& key, const std::string& value);

    /// The pairs before a refused one stay added.
    void AddSettings(const AdSettings& settings);

    /// Whether unit and server have been given; the setters see to all else.
    bool CheckValid() const { return !Unit.empty() && !ServerName.empty(); }

    bool Enabled = false;
    bool WaterfallEnabled = false;
    std::vector<float> CpmThresholdForTier; // revenues per thousand impressions, in any order

private:
    std::string Unit;
    std::string ServerName;
    TimeSpan LoadTimeout;
    AdSettings Extras;
};

struct AdRewardedConfig : AdTypeConfig {
    using AdTypeConfig::AdTypeConfig;

    bool ShowInterIfCpmIsLow = false;
    bool ShowInterIfAdNotReady = false;
};

struct AdServiceConfig {
    /// Throws InvalidOperationError for the empty id. All formats begin disabled.
    explicit AdServiceConfig(Guid playerId);

    Guid PlayerId;
    bool IdfaEnabled = true;
    AdTypeConfig InterstitialConfig;
    AdRewardedConfig RewardedConfig;
    AdTypeConfig BannerConfig;
};

} // namespace Kwex::Tamber
