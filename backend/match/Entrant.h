#pragma once

#include "backend/world/Player.h"

namespace Kwex::Backend {

struct EquippedAbility {
    std::string Name;
    int Number = 0; ///< The game's for it.
    int Level = 0;
};

/// Someone in a match, human or bot, as they were when it began.
struct Entrant {
    Guid Id;
    Guid Party; ///< Empty for a bot that only fills the field.
    std::string Name;
    int Skin = 0;
    int Colour = 1;
    int Power = 0;
    bool IsBot = false;
    double Dumbness = 0;
    std::vector<EquippedAbility> Abilities;
    /// Of all games. They move with the match, so that a game that comes twice is held against its first result too.
    Records Bests;
};

} // namespace Kwex::Backend
