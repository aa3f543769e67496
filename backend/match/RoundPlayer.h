#pragma once

#include "backend/match/Entrant.h"
#include "backend/match/wire/ClientMessage.h"
#include "backend/world/Settlement.h"

namespace Kwex::Backend {

/// An entrant in one round. Times are on the round's clock.
struct RoundPlayer {
    /// Neither decided nor gone, and no spectator from the start.
    bool IsRunning() const { return !OnlyWatches && !Outcome && !HasLeft; }
    bool IsQualified() const { return Outcome && Outcome->Qualified; }
    bool IsEliminated() const { return Outcome && !Outcome->Qualified; }

    Entrant Who;
    EntityId Entity = 0;
    /// Chooses the spawn point. Rules may shuffle those of the players while the round opens.
    std::uint8_t Index = 0;
    bool OnlyWatches = false;
    bool HasLeft = false;

    std::optional<RoundOutcome> Outcome;
    TimeSpan DecidedAt;
    int Points = 0;
    int ScoredAs = 0; ///< Counts the round's scorings: of equal points, the lower had them first.

    /// From the first frame on, which a bot may never have.
    std::optional<Backend::Movement> Movement;
    TimeSpan MovedAt;
    std::uint8_t Version = 0;
};

} // namespace Kwex::Backend
