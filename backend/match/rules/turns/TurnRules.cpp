/*
 * Moves a round through its timed steps by play time, entering each passed step in order even when
 * one tick spans several.
 */
#include "backend/match/rules/turns/TurnRules.h"

namespace Kwex::Backend {

void TurnRules::Tick(TimeSpan playTime)
{
    while (playTime >= StepBegan + StepLength()) {
        const bool endsTurn = Step == std::ssize(StepSeconds);
        if (endsTurn && Turn == Turns)
            return Round.Finish();
        // Must come before Step changes, as StepLength() depends on it.
        StepBegan = StepBegan + StepLength();
        Turn += endsTurn ? 1 : 0;
        Step = endsTurn ? 1 : Step + 1;
        BeginStep();
    }
    ScoreRules::Tick(playTime);
}

void TurnRules::WriteStep(FieldWriter& fields) const
{
    WriteCode(fields, Step);
    WriteShortSpan(fields, StepBegan + StepLength() - Round.PlayTime());
    WriteShortSpan(fields, StepLength());
}

} // namespace Kwex::Backend
