#include "framework/phone/ads/PlayerWaterfall.h"

#include "engine/base/Lists.h"
#include "engine/base/LocalTime.h"
#include "engine/base/Type.h"
#include "engine/tasks/Clock.h"
#include "framework/utilities/GuidExtensions.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

namespace {

/// By the format's number, less one.
constexpr std::string_view KeywordPrefixes[] = {"int", "rwd", "ban"};

} // namespace

std::string WaterfallMaxSegment::ToAnalyticsString() const
{
    return fmt::format("seg:{}_value:{}", Key, Value);
}

void PlayerWaterfall::Describe(TypeBuilder<PlayerWaterfall>& type)
{
    type.Name("Kwex.Tamber.Plugins.Ads.Domain.Waterfall.PlayerWaterfall");
    type.Base<IRoot>();
    type.Member("Id", &PlayerWaterfall::Id);
    type.Member("CpmsObtainedOnADay", &PlayerWaterfall::CpmsObtainedOnADay);
    type.Member("RelevantCpmOfTheDay", &PlayerWaterfall::RelevantCpmOfTheDay);
    type.Member("LastDateAnalyzed", &PlayerWaterfall::LastDateAnalyzed);
    type.Member("LastBootTier", &PlayerWaterfall::LastBootTier);
    type.Member("CurrentTier", &PlayerWaterfall::CurrentTier);
    type.Member("KeywordPrefix", &PlayerWaterfall::KeywordPrefix);
}
LIST_TYPE(PlayerWaterfall);

Guid PlayerWaterfall::GetGuid(AdType adType)
{
    const Guid space = Guid::Parse("44E81B81-99F2-4CB7-9DAB-FA9CDA9F1459").value();
    return GuidExtensions::CreateNameBasedGuidV5(space, std::to_string(static_cast<int>(adType)));
}

PlayerWaterfall::PlayerWaterfall(AdType adType) : BaseRoot(GetGuid(adType))
{
    if (adType < AdType::Inter || adType > AdType::Banner)
        throw ArgumentError("adType must be defined");
    KeywordPrefix = KeywordPrefixes[static_cast<int>(adType) - 1];
}

void PlayerWaterfall::Update(double revenue)
{
    constexpr int RelevantReportsOfADay = 2;
    if (revenue < 0 || !Config.WaterfallEnabled)
        return;
    BeginNewDay();
    const double cpm = revenue * 1000;
    if (++CpmsObtainedOnADay <= RelevantReportsOfADay)
        RelevantCpmOfTheDay = cpm;
    CurrentTier = 1 + Sum(Config.CpmThresholdForTier, [&](double threshold) { return cpm >= threshold; });
}

void PlayerWaterfall::UpdateOnNoFill()
{
    if (!Config.WaterfallEnabled || CurrentTier <= 1)
        return;
    BeginNewDay();
    CurrentTier--;
}

std::optional<WaterfallMaxSegment> PlayerWaterfall::SegmentOf(int tier) const
{
    if (!Config.WaterfallEnabled)
        return std::nullopt;
    const auto* const prefix = std::ranges::find(KeywordPrefixes, KeywordPrefix);
    if (prefix == std::end(KeywordPrefixes))
        throw ArgumentError("The stored waterfall is of no known format: \"" + KeywordPrefix + "\".");
    return WaterfallMaxSegment{static_cast<int>(prefix - KeywordPrefixes) + 1, tier};
}

void PlayerWaterfall::BeginNewDay()
{
    const DateTime today = ToLocalTime(Clock::UtcNow()).Date();
    if (today <= LastDateAnalyzed)
        return;
    RelevantCpmOfTheDay = NoCpm;
    CpmsObtainedOnADay = 0;
    LastDateAnalyzed = today;
}

} // namespace Kwex::Tamber
