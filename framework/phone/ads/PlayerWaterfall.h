#pragma once
#include "engine/base/DateTime.h"
#include "framework/phone/ads/AdConfig.h"
#include "framework/storage/BaseRoot.h"

#include <optional>

namespace Kwex::Tamber {

/// A tier, as the mediation is told it.
struct WaterfallMaxSegment {
    std::string ToAnalyticsString() const;

    int Key = 0;   // the format's number
    int Value = 0; // the tier
};

/// What the player's adverts of one format are worth, in tiers from 1; 0 before the first has loaded. Stored.
class PlayerWaterfall final : public BaseRoot {
public:
    static void Describe(TypeBuilder<PlayerWaterfall>& type);
    static Guid GetGuid(AdType adType);

    PlayerWaterfall() = default;
    explicit PlayerWaterfall(AdType adType);

    /// At every start. Until then, and where the configuration says so, the waterfall is off and nothing changes.
    void Init(const AdTypeConfig& config) { Config = config; }

    /// An advert has loaded. A negative revenue is unknown.
    void Update(double revenue);
    void UpdateOnNoFill();

    std::optional<WaterfallMaxSegment> GetCurrentSegment() const { return SegmentOf(CurrentTier); }
    std::optional<WaterfallMaxSegment> GetLastBootSegment() const { return SegmentOf(LastBootTier); }
    void UpdateLastBootSegment() { LastBootTier = Config.WaterfallEnabled ? CurrentTier : 0; }

    int CpmsObtainedOnADay = 0;
    double RelevantCpmOfTheDay = NoCpm;
    DateTime LastDateAnalyzed; // a local date
    int LastBootTier = 0;
    int CurrentTier = 0;

private:
    static constexpr double NoCpm = -1000;

    std::optional<WaterfallMaxSegment> SegmentOf(int tier) const;
    void BeginNewDay();

    std::string KeywordPrefix;
    AdTypeConfig Config;
};

} // namespace Kwex::Tamber
