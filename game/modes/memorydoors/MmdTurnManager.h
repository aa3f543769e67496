#pragma once
#include "game/modes/memorydoors/MmdSteps.h"

namespace Kwex::Valdor {

/// The chain of steps. A round of it: wait, hint with obstacles, walls.
class MmdTurnManager {
public:
    MmdTurnManager(std::uint8_t serverSeed, TimeSpan introLength, Ref<MmdRoundsConfig> roundsConfig)
        : RoundsConfig(std::move(roundsConfig)), ServerSeed(serverSeed), IntroLength(introLength)
    {
    }

    /// Adds every step that has begun by then.
    void CalculateTurnAndStep(TimeSpan timeSinceStart);
    /// Null before the first.
    Ref<BaseMmdStep> CurrentStep() const { return Steps.empty() ? nullptr : Steps.back(); }

    const Ref<MmdRoundsConfig> RoundsConfig;
    std::vector<Ref<BaseMmdStep>> Steps;
    int Round = 0;

private:
    Ref<BaseMmdStep> SuccessorOf(const Ref<BaseMmdStep>& last);

    std::uint8_t ServerSeed;
    TimeSpan IntroLength;
};

} // namespace Kwex::Valdor
