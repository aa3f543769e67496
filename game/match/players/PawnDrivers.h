#pragma once
#include "engine/objects/ObjectRef.h"
#include "game/pawns/movement/NetworkPawnKey.h"
#include "game/session/Words.h"

namespace Kwex::Valdor {

class BaseBotManager;
class IServerOutputSystem;
class PawnController;

/// Hands a pawn to one of the three who may drive it in a round, and keeps what the server is told in step with that.
struct PawnDrivers {
    void GiveToLocalPlayer(PawnController& pawn) const;
    void GiveToBot(PawnController& pawn, float dumbness) const;

    /// From then on it follows the server's keys. A former bot drops the states that it was in, which would steer against
    /// them; but one that has its verdict stays as it is.
    void GiveToNetwork(PawnController& pawn, bool hasVerdict) const;

    /// At the round's end, when no more keys come for another client's pawn: it lands and stands, as it does with its host.
    static void LeaveToItself(PawnController& pawn);

    /// Before the pawn is destroyed. Does nothing unless it is a bot of this client.
    void DismissBot(PawnController& pawn) const;

    Ref<IServerOutputSystem> Output;
    ObjectRef<BaseBotManager> BotManager;
};

/// The player's pawn as the server last saw it, stamped now.
NetworkPawnKey NetworkKeyOf(const Entity& player);

} // namespace Kwex::Valdor
