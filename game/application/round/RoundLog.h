#pragma once
#include "engine/base/Maths.h"
#include "game/session/Words.h"
#include "game/session/components/GameStateValue.h"

#include <map>
#include <optional>

namespace Kwex::Valdor {

/// How a round went, as this client heard it from the server. Times are the match clock's.
class RoundLog {
public:
    enum class Verdict { None, Qualified, Eliminated };

    struct Phase {
        GameStateValue State;
        TimeSpan Began;
    };

    struct Player {
        std::string Name;
        bool IsLocal = false;
        Verdict Outcome = Verdict::None;
        TimeSpan DecidedAt;
        bool WasDecidedInPlay = false; ///< and not by the server's filling of places at the end
        Vector3 LastPosition{0};
    };

    /// After each frame.
    void Note(const EcsRegistry& round);

    /// The phases, then the players in the order of their verdicts.
    std::string ToString() const;

    TimeSpan Now;
    std::vector<Phase> Phases;
    std::vector<int> TeamScores;   ///< blue first; empty where there are no teams
    std::map<int, Player> Players; ///< by index
};

} // namespace Kwex::Valdor
