#pragma once
#include "game/domain/match/SessionType.h"
#include "game/session/input/ComponentCoding.h"

namespace Kwex::Valdor {

/// What sets the entities of one mode apart from those of the others.
struct ModeSchema {
    /// Decides which systems derive what the display shows.
    enum class Kind {
        Race,
        Survival,
        PlayerScores, // these are also handed to the scene entity by entity
        Teams,
        TimedTeams,
    };

    /// Throws for a type that is no mini-game.
    static const ModeSchema& Of(SessionType sessionType);

    std::vector<SessionType> Serves;
    Kind RoundKind;
    std::vector<ComponentCoding> OwnComponents;
    std::string UnknownCodeMessage;
};

} // namespace Kwex::Valdor
