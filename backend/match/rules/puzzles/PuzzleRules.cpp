#include "backend/match/rules/puzzles/PuzzleRules.h"

namespace Kwex::Backend {

void PuzzleRules::Open()
{
    SetOut(Quiz.Courses.at(Round.Setup.Game.Name));
    DecksInUse().Save();
}

void PuzzleRules::WriteLasting(EntityWriter& out, const RoundPlayer&) const
{
    for (const Station& station : Stations) {
        out.Begin(station.Entity);
        station.Write(out.Add(station.Code));
    }
}

// A developer who chooses the seed wants the same questions each time.
Decks& PuzzleRules::DecksInUse()
{
    return Round.Setup.Decks && !Round.Setup.IsSeedChosen ? *Round.Setup.Decks : OwnDecks;
}

} // namespace Kwex::Backend
