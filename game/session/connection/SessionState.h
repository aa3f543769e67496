#pragma once
#include "game/domain/Record.h"

#include <limits>

namespace Kwex::Valdor {

/// The timing of a session, as it was at one moment.
struct SessionState {
    /// Throws for 0.
    void UpdateTickRate(int rate);
    void UpdatePing(TimeSpan roundTrip);

    /// How old the news of another pawn may be.
    TimeSpan GetMaxConnectionDelay(TimeSpan dt) const { return CurrentPing + TickTime + dt + CommDelayThreshold; }

    /// The same in ticks; 0 before the join response.
    int GetMaxTicksDelay(TimeSpan dt) const;
    std::string ToString() const;

    int TickRate = 0;
    TimeSpan TickTime;
    TimeSpan CurrentPing = TimeSpan::FromMilliseconds(500);
    TimeSpan CurrentJitterPing;
    TimeSpan MinPing{std::numeric_limits<std::int64_t>::max()};
    TimeSpan MaxPing;
    TimeSpan CommDelayThreshold = TimeSpan::FromMilliseconds(500);
};
using ISessionState = SessionState;

} // namespace Kwex::Valdor
