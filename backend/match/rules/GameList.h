#pragma once

#include "backend/match/Round.h"

namespace Kwex::Backend {

/// Played where a round's list names no game that is registered.
inline constexpr std::string_view StandInGame = "CampingRun";

/// Only these are drawn.
bool IsRegistered(const std::string& game);

/// A game that isn't registered, and was asked for by a switch, gets the general rules of its kind.
RulesMaker RulesFor(const MiniGame& game);

template <class GameRules>
std::unique_ptr<Rules> MakeRulesOf(Round& round)
{
    return std::make_unique<GameRules>(round);
}

} // namespace Kwex::Backend
