/*
 * Registers four actions by name, each of which makes something happen in the round at once that
 * would otherwise take running. They keep no state: each looks up its targets in the current scene
 * when it is called, so a new round needs no setting up.
 */
#include "engine/assets/Scenes.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/modes/coins/SupCollectibleController.h"
#include "game/modes/coins/SupGate.h"
#include "game/modes/coins/SupTeleporter.h"
#include "game/modes/tag/JkpGameManager.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

namespace {

/// Does for the local player what a round of turns is about, without the running.
class DebugTurns final : public Component {
public:
    static void Describe(TypeBuilder<DebugTurns>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugTurns");
        type.Base<Component>();
        type.Method("Catch", &DebugTurns::Catch);
        type.Method("CollectCoin", &DebugTurns::CollectCoin);
        type.Method("CloseGates", &DebugTurns::CloseGates);
        type.Method("OpenTeleporters", &DebugTurns::OpenTeleporters);
    }

    /// Whomever the player's symbol beats.
    void Catch()
    {
        // Reports a collision between the local pawn and each pawn in the list, wherever they
        // stand. What comes of it is left to OnPlayerCollided. Without a local pawn nothing is
        // reported.
        const PawnManager& pawns = *GameWorldEssentials::Essentials->PawnManager;
        const ObjectRef<JkpGameManager> game = Scenes::Current().Find<JkpGameManager>();
        if (const ObjectRef<PawnController> player = pawns.GetLocalPawn())
            for (const ObjectRef<PawnController>& other : pawns.GetPawns().Values())
                game->OnPlayerCollided(*player, *other);
    }

    void CollectCoin()
    {
        // The return ends the loop, so one call takes one coin at most: the first whose collider
        // is enabled. If there is none, nothing happens.
        for (const ObjectRef<SupCollectibleController>& coin : Scenes::Current().FindAll<SupCollectibleController>())
            if (coin->IsColliderEnabled())
                return coin->DebugCollect();
    }

    void CloseGates()
    {
        // Goes to all gates of the scene, with no look at their present state.
        for (const ObjectRef<SupGate>& gate : Scenes::Current().FindAll<SupGate>())
            gate->DebugClose();
    }

    void OpenTeleporters()
    {
        for (const ObjectRef<SupTeleporter>& teleporter : Scenes::Current().FindAll<SupTeleporter>())
            teleporter->DebugActivate();
    }
};

LIST_TYPE(DebugTurns);

} // namespace

} // namespace Kwex::Valdor
