/*
 * Replays the match from its start up to a given time. Sync makes the first step, shared by both
 * chains, and then advances whichever chain's step ends first. The chains meet in TargetHeights,
 * which rises change and drops read, so their order in time matters.
 */
#include "game/modes/platforms/SwsTurnManager.h"

#include "engine/base/Lists.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

static constexpr std::int32_t MonsterOrderFactor = 9109;

SwsTurnManager::SwsTurnManager(std::uint8_t serverSeed, SwsFlood flood, std::vector<float> platformHeights)
    : TargetHeights(std::move(platformHeights)), ServerSeed(serverSeed), Flood(flood),
      ShuffledPlatformControllers(ShuffledPlatforms(TargetHeights.size(), serverSeed * MonsterOrderFactor))
{
}

void SwsTurnManager::Sync(TimeSpan timeSinceStart)
{
    Now = timeSinceStart;
    if (!PlatformStep)
        PlatformStep = MonsterStep = MakeRef<SwsPlayingIntroStep>(StepOrigin{Now, ServerSeed, 1}, Flood.TimeInIntro);
    while (PlatformStep->Finished(Now) || MonsterStep->Finished(Now))
        MonsterStep->EndTime() <= PlatformStep->EndTime() ? AdvanceMonsters() : AdvancePlatforms();
}

void SwsTurnManager::AdvancePlatforms()
{
    if (PlatformStep.As<SwsWaitingBetweenRisePlatformStep>())
        PlatformNumber++;
    // Starts at the former step's end and not at Now, so late ticks add no delay.
    const StepOrigin origin{PlatformStep->EndTime(), ServerSeed, PlatformNumber};
    if (PlatformStep.As<SwsRisingPlatformStep>()) {
        PlatformStep = MakeRef<SwsWaitingBetweenRisePlatformStep>(origin);
        return;
    }

    const auto rise = MakeRef<SwsRisingPlatformStep>(origin, Flood.HeightAt(origin.StartTime), TargetHeights);
    // Written before the event, so that a listener finds the new heights.
    for (const SwsPlatformHeightChange& change : rise->Platforms)
        TargetHeights[change.Platform] = change.TargetHeight;
    PlatformStep = rise;
    OnRisePlatform(*rise, Now);
}

void SwsTurnManager::AdvanceMonsters()
{
    const TimeSpan start = MonsterStep->EndTime();
    if (!MonsterStep.As<SwsWaitingBetweenSpawnsMonsterStep>()) {
        MonsterStep = MakeRef<SwsWaitingBetweenSpawnsMonsterStep>(StepOrigin{start, ServerSeed, MonsterNumber});
        return;
    }

    const std::size_t platform = Dequeue(ShuffledPlatformControllers);
    // Back to the end of the queue: with 10 platforms, the eleventh monster gets the first one's.
    ShuffledPlatformControllers.push_back(platform);
    const auto drop
        = MakeRef<SwsSpawningMonsterStep>(StepOrigin{start, ServerSeed, ++MonsterNumber}, platform, TargetHeights[platform]);
    MonsterStep = drop;
    OnSpawnMonster(*drop, Now);
}

std::string SwsTurnManager::ToString() const
{
    if (!PlatformStep)
        return "";
    const TimeSpan played = Now - Flood.TimeInIntro;
    return fmt::format("Plat: {}|{} Monst: {}|{}\nGame time: {:02}:{:02}:{:03}", PlatformNumber, PlatformStep->ToString(),
        MonsterNumber, MonsterStep->ToString(), played.Minutes(), played.Seconds(), played.Milliseconds());
}

} // namespace Kwex::Valdor
