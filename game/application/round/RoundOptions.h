#pragma once
#include "engine/base/Type.h"
#include "game/Valdor.h"

#include <optional>
#include <string>

namespace Kwex::Valdor {

/// What the command line says of a round that is played alone. What it leaves out is as usual for that mode.
struct RoundOptions {
    static void Describe(TypeBuilder<RoundOptions>& type);

    bool NoTutorials = false; // for the whole game, without --round
    bool Tools = false;       // likewise, and with it
    bool Unattended = false;  // likewise: it plays match after match
    std::string Round;        ///< the name of a SessionType
    std::optional<int> Seed;
    std::optional<int> Players; ///< bots included
    std::optional<int> Places;  ///< how many go on; one makes it a final
    int People = 1;             ///< the clients to wait for
};

} // namespace Kwex::Valdor
