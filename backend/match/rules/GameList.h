#pragma once

#include "backend/match/Round.h"

namespace Kwex::Backend {

/// Its own, or else the general rules of its kind.
RulesMaker RulesFor(const MiniGame& game);

template <class GameRules>
std::unique_ptr<Rules> MakeRulesOf(Round& round)
{
    return std::make_unique<GameRules>(round);
}

} // namespace Kwex::Backend
