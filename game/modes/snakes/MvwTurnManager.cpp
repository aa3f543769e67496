/*
 * Builds the match as a chain of timed steps, each made from the end of the one before.
 * CalculateTurnAndStep extends the chain up to the given time, and SuccessorOf alone decides what
 * follows what, raises the turn number and keeps the turn's grid.
 */
#include "game/modes/snakes/MvwTurnManager.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void MvwTurnManager::CalculateTurnAndStep(TimeSpan timeSinceStart)
{
    if (Steps.empty()) {
        Number = 1;
        Steps.emplace_back(MakeRef<MvwPlayingIntroStep>(StepOrigin{timeSinceStart, ServerSeed, Number}, IntroLength));
    }
    // One call may add several steps after a long pause. Those already over are added too, as the
    // number and the grid change along the way.
    while (Steps.back()->Finished(timeSinceStart))
        Steps.push_back(SuccessorOf(Steps.back()));
}

Ref<BaseMvwStep> MvwTurnManager::SuccessorOf(const Ref<BaseMvwStep>& last)
{
    const bool endsTurn = last.As<MvwHidingTortoisesStep>() != nullptr;
    // Raised before the origin is made, so the wait that opens a turn already bears its number.
    if (endsTurn)
        Number++;
    // Starts at the last step's end, not at the time of the call, so late calls add no drift.
    const StepOrigin origin{last->EndTime(), ServerSeed, Number};

    if (endsTurn || last.As<MvwPlayingIntroStep>())
        return MakeRef<MvwWaitingToStartStep>(origin);
    if (last.As<MvwWaitingToStartStep>())
        return MakeRef<MvwShowingTortoisesStep>(origin);
    if (const auto tortoises = last.As<MvwShowingTortoisesStep>()) {
        Grid = tortoises->GetGrid();
        return MakeRef<MvwFeintingStep>(origin, 1, Grid);
    }
    if (const auto feint = last.As<MvwFeintingStep>())
        return MakeRef<MvwWaitingDelayAfterFeintStep>(origin, feint->LoopCount);
    if (const auto delay = last.As<MvwWaitingDelayAfterFeintStep>())
        return MakeRef<MvwMovingSnakesStep>(origin, delay->LoopCount, Grid);
    if (const auto strike = last.As<MvwMovingSnakesStep>())
        return MakeRef<MvwWaitingBetweenSnakes>(origin, strike->LoopCount);
    if (const auto pause = last.As<MvwWaitingBetweenSnakes>()) {
        // In turn 2 the limit is 2: after pause 1 comes feint 2, and after pause 2 the tortoises
        // go down.
        if (pause->LoopCount < MaxLoopCount())
            return MakeRef<MvwFeintingStep>(origin, pause->LoopCount + 1, Grid);
        return MakeRef<MvwHidingTortoisesStep>(origin);
    }
    throw InvalidOperationError("CalculateTurnAndStep - caiu no default");
}

std::string MvwTurnManager::ToString() const
{
    return fmt::format("Turn: {} - {}", Number, Steps.empty() ? "" : Steps.back()->ToString());
}

} // namespace Kwex::Valdor
