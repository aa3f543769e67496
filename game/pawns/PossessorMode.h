#pragma once
#include "game/Valdor.h"

namespace Orbis {
template <class T>
class TypeBuilder;
}

namespace Kwex::Valdor {

/// Who drives a pawn.
enum class PossessorMode {
    LocalPlayer,
    BotPlayer, ///< a bot that this client hosts
    NetworkPlayer,
    Npc, ///< a tutorial's scripted runner, or one that nobody drives any longer
    PlayerReplay,
    None,
};
void Describe(TypeBuilder<PossessorMode>& type);

/// Those whose fate this client decides, and tells the server.
constexpr bool IsPlayedHere(PossessorMode mode)
{
    return mode == PossessorMode::LocalPlayer || mode == PossessorMode::BotPlayer;
}

} // namespace Kwex::Valdor
