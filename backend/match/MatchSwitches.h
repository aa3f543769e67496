#pragma once

#include "backend/data/Content.h"

#include <deque>
#include <optional>

namespace Kwex::Backend {

/// What a developer or a test has turned. It holds for the matches and rounds that open afterwards.
struct MatchSwitches {
    std::deque<const MiniGame*> Games; ///< Each is used up by one round.
    std::optional<int> Seed;
    std::optional<int> Field;
    std::optional<double> Dumbness;
    std::optional<TimeSpan> Wait;
    std::optional<TimeSpan> Limit;
    std::optional<TimeSpan> Intro;
    std::optional<TimeSpan> Pause;
    bool CutsRaces = true;
};

/// A developer's wish for a match that opens with one certain round.
struct RoundOrder {
    const MiniGame* Game = nullptr;
    int Players = 0;
    int Places = 0;
    int People = 1; ///< The humans to wait for.
    std::optional<int> Seed;
    bool IsStepped = false;
};

} // namespace Kwex::Backend
