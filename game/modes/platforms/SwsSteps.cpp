/*
 * Works out what happens on each turn from the turn number, the seed and the heights alone, so the
 * same input gives the same match. The constructors fix a step's duration and contents; carrying
 * them out is left to others. ShuffledPlatforms serves both the choice of pillars to lift and the
 * order of the monsters.
 */
#include "game/modes/platforms/SwsSteps.h"

#include "game/modes/common/seeds/SeededRandom.h"

#include <algorithm>
#include <numeric>

namespace Kwex::Valdor {

float SwsFlood::HeightAt(TimeSpan timeSinceStart) const
{
    constexpr float MetresPerSecond = 0.325f;
    // The flood stands still during the intro: from 2, with an intro of 5 seconds, it is at 8.5
    // after 25.
    return InitialHeight + MetresPerSecond * float(std::max(timeSinceStart - TimeInIntro, TimeSpan()).TotalSeconds());
}

std::vector<std::size_t> ShuffledPlatforms(std::size_t count, std::int32_t seed)
{
    std::vector<std::size_t> platforms(count);
    std::iota(platforms.begin(), platforms.end(), 0);
    SeededRandom random(seed);
    for (auto next = platforms.begin(); next != platforms.end(); ++next) {
        const auto drawn = next + random.Next(static_cast<int>(platforms.end() - next));
        // Drawing index 2 from 0 1 2 3 gives 2 0 1 3, where a swap would give 2 1 0 3.
        std::rotate(next, drawn, drawn + 1); // no swap: those that are left keep their order
    }
    return platforms;
}

std::uint32_t BaseSwsStep::CalculateSeed() const
{
    constexpr std::uint32_t TurnFactor = 7777;
    // Unsigned, so an overflow wraps. The name's hash sets apart steps of different kinds on the
    // same turn.
    return static_cast<std::uint32_t>(TurnNumber) * TurnFactor + ServerSeed + NameHash();
}

SwsPlayingIntroStep::SwsPlayingIntroStep(StepOrigin origin, TimeSpan introLength)
    : BaseSwsStep("Kwex.Valdor.Controller.GameMode.Sws.Step.SwsPlayingIntroStep", origin, introLength - origin.StartTime)
{
}

SwsRisingPlatformStep::SwsRisingPlatformStep(StepOrigin origin, float waterHeight, std::span<const float> targetHeights)
    : BaseSwsStep("Kwex.Valdor.Controller.GameMode.Sws.Step.SwsRisingPlatformStep", origin, StepSpan(1)), WaterHeight(waterHeight)
{
    // The division drops the remainder: 8 on turns 1 to 3, 7 on turns 4 to 6, and 2 from turn 19
    // on. Fewer rise if the liquid has reached fewer.
    const int count = std::max(MinPlatformToRise, InitPlatformToRise - (TurnNumber - 1) / IntervalToDecreasePlatform);
    for (const std::size_t platform : ShuffledPlatforms(targetHeights.size(), Seed()))
        if (targetHeights[platform] <= waterHeight && std::ssize(Platforms) < count)
            Platforms.push_back({platform, waterHeight + PlatformIncreaseHeight});
}

SwsWaitingBetweenRisePlatformStep::SwsWaitingBetweenRisePlatformStep(StepOrigin origin)
    : BaseSwsStep("Kwex.Valdor.Controller.GameMode.Sws.Step.SwsWaitingBetweenRisePlatformStep", origin)
{
    Duration = StepSpan(TurnNumber <= 3 ? 2 : TurnNumber <= 7 ? 1.5 : 1);
}

SwsSpawningMonsterStep::SwsSpawningMonsterStep(StepOrigin origin, std::size_t platform, float platformHeight)
    : BaseSwsStep("Kwex.Valdor.Controller.GameMode.Sws.Step.SwsSpawningMonsterStep", origin), Platform(platform),
      PlatformHeight(platformHeight), MonsterSpeed(std::min(0.125f, 0.02f + 0.005f * float(TurnNumber - 1)))
{
}

SwsWaitingBetweenSpawnsMonsterStep::SwsWaitingBetweenSpawnsMonsterStep(StepOrigin origin)
    : BaseSwsStep("Kwex.Valdor.Controller.GameMode.Sws.Step.SwsWaitingBetweenSpawnsMonsterStep", origin)
{
    // Falls from 5 seconds on turn 5 to 2.4 on turn 6, then to 0.5 from turn 25 on.
    Duration = StepSpan(TurnNumber <= 5 ? 5 : std::max(0.5, 2.5 - 0.1 * (TurnNumber - 5)));
}

} // namespace Kwex::Valdor
