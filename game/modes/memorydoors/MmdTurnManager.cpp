/*
 * Grows the chain of steps up to a given time, one successor after another, and counts the rounds.
 */
#include "game/modes/memorydoors/MmdTurnManager.h"

namespace Kwex::Valdor {

void MmdTurnManager::CalculateTurnAndStep(TimeSpan timeSinceStart)
{
    if (Steps.empty()) {
        Round = 1;
        Steps.emplace_back(MakeRef<MmdPlayingIntroStep>(StepOrigin{timeSinceStart, ServerSeed, Round}, IntroLength));
    }
    // One call may add several steps, as for a client that joins late.
    while (Steps.back()->Finished(timeSinceStart))
        Steps.push_back(SuccessorOf(Steps.back()));
}

Ref<BaseMmdStep> MmdTurnManager::SuccessorOf(const Ref<BaseMmdStep>& last)
{
    const bool endsRound = last.As<MmdShowingWallsStep>() != nullptr;
    // Raised before the origin is made, so the new wait already belongs to the next round.
    if (endsRound)
        Round++;
    // Starts at the last step's end, not at the time of the call, so rare calls don't shift the
    // chain.
    const StepOrigin origin{last->EndTime(), ServerSeed, Round};

    if (endsRound || last.As<MmdPlayingIntroStep>())
        return MakeRef<MmdWaitingToStartStep>(origin, RoundsConfig->GetConfig(Round - 1));
    if (last.As<MmdWaitingToStartStep>())
        return MakeRef<MmdShowingObstacleStep>(origin, RoundsConfig->GetConfig(Round - 1));
    if (const auto hint = last.As<MmdShowingObstacleStep>())
        return MakeRef<MmdShowingWallsStep>(origin, *hint);
    throw InvalidOperationError("CalculateTurnAndStep - caiu no default");
}

} // namespace Kwex::Valdor
