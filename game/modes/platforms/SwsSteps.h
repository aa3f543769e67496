#pragma once
#include "game/modes/common/survival/NamedStep.h"

#include <span>
#include <vector>

// A platform is named by its place in the scene's order, which is the same on every client.

namespace Kwex::Valdor {

/// The liquid's height over time.
struct SwsFlood {
    float HeightAt(TimeSpan timeSinceStart) const;

    float InitialHeight = 0;
    TimeSpan TimeInIntro;
};

/// The numbers of so many platforms, in the order that this seed gives them.
std::vector<std::size_t> ShuffledPlatforms(std::size_t count, std::int32_t seed);

class BaseSwsStep : public NamedStep {
protected:
    using NamedStep::NamedStep;

    std::uint32_t CalculateSeed() const final;
};

class SwsPlayingIntroStep final : public BaseSwsStep {
public:
    SwsPlayingIntroStep(StepOrigin origin, TimeSpan introLength);
};

struct SwsPlatformHeightChange {
    bool operator==(const SwsPlatformHeightChange&) const = default;

    std::size_t Platform = 0;
    float TargetHeight = 0;
};

/// Lifts some of the platforms that the liquid has reached, and ever fewer.
class SwsRisingPlatformStep final : public BaseSwsStep {
public:
    static constexpr int InitPlatformToRise = 8;
    static constexpr int IntervalToDecreasePlatform = 3;
    static constexpr int MinPlatformToRise = 2;
    static constexpr float PlatformIncreaseHeight = 4;

    SwsRisingPlatformStep(StepOrigin origin, float waterHeight, std::span<const float> targetHeights);

    const float WaterHeight; ///< at its start
    std::vector<SwsPlatformHeightChange> Platforms;
};

class SwsWaitingBetweenRisePlatformStep final : public BaseSwsStep {
public:
    explicit SwsWaitingBetweenRisePlatformStep(StepOrigin origin);
};

/// Takes no time. Its seed is the monster's.
class SwsSpawningMonsterStep final : public BaseSwsStep {
public:
    SwsSpawningMonsterStep(StepOrigin origin, std::size_t platform, float platformHeight);

    const std::size_t Platform;
    const float PlatformHeight;
    const float MonsterSpeed;
};

class SwsWaitingBetweenSpawnsMonsterStep final : public BaseSwsStep {
public:
    explicit SwsWaitingBetweenSpawnsMonsterStep(StepOrigin origin);
};

} // namespace Kwex::Valdor
