/*
 * Switches a pawn between the local player, a bot, the network and no driver at all. Each
 * hand-over sets the possessor mode through Possess, and a pawn played on this client also gets a
 * LocalPlayerInputsController, which is passed to the server output. Whether a pawn is a bot is
 * read back from its possessor mode, so that mode must not be overwritten before DismissBot has
 * run. NetworkKeyOf stands apart and builds a key from an entity's components.
 */
#include "game/match/players/PawnDrivers.h"

#include "engine/tasks/Clock.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/players/LocalPlayerInputsController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/output/IServerOutputSystem.h"

namespace Kwex::Valdor {
namespace {

void Possess(PawnController& pawn, PossessorMode mode)
{
    pawn.SetPossessorMode(mode);
    // WritePositions is true for the network alone, so each change of driver also switches it on
    // or off. A pawn without this component only changes its mode.
    if (const ObjectRef<NetworkPawnMovement> movement = pawn.Owner().Find<NetworkPawnMovement>())
        movement->WritePositions = mode == PossessorMode::NetworkPlayer;
}

Ref<IEcsLocalPlayerInputs> AddInputs(PawnController& pawn)
{
    return Ref<LocalPlayerInputsController>(&pawn.Owner().Add<LocalPlayerInputsController>().Init());
}

} // namespace

void PawnDrivers::GiveToLocalPlayer(PawnController& pawn) const
{
    Possess(pawn, PossessorMode::LocalPlayer);
    Output->SetEcsLocalPlayerInputs(AddInputs(pawn));
}

void PawnDrivers::GiveToBot(PawnController& pawn, float dumbness) const
{
    Possess(pawn, PossessorMode::BotPlayer);
    const Ref<IEcsLocalPlayerInputs> inputs = AddInputs(pawn);
    BotManager->TakeControl(pawn, dumbness);
    Output->AddBot(pawn.PawnPlayer.ServerID, inputs);
}

void PawnDrivers::GiveToNetwork(PawnController& pawn, bool hasVerdict) const
{
    // Read before Possess overwrites the mode, since a former bot could not be recognised after
    // that.
    const bool wasBot = pawn.PossessorMode == PossessorMode::BotPlayer;
    DismissBot(pawn);
    Possess(pawn, PossessorMode::NetworkPlayer);
    // A pawn that was not a bot keeps its state machine and is not unfrozen.
    if (wasBot && !hasVerdict) {
        pawn.CreateStateMachine();
        pawn.MovementController->UnFreeze();
    }
}

void PawnDrivers::LeaveToItself(PawnController& pawn)
{
    Possess(pawn, PossessorMode::Npc);
    pawn.CreateStateMachine();
}

void PawnDrivers::DismissBot(PawnController& pawn) const
{
    if (pawn.PossessorMode != PossessorMode::BotPlayer)
        return;
    // The output was given the inputs component by AddBot, so it is told to drop the bot before
    // that component is destroyed below. GiveToBot added the component, which is why the lookup is
    // not tested.
    Output->RemoveBot(pawn.PawnPlayer.ServerID);
    BotManager->ReleaseControl(pawn);
    pawn.Owner().Find<LocalPlayerInputsController>()->Destroy();
}

NetworkPawnKey NetworkKeyOf(const Entity& player)
{
    NetworkPawnKey key;
    key.Position = player.GetComponent<Ecs::ServerPosition3>().Value;
    key.Velocity = player.GetComponent<Ecs::Velocity>().Value;
    key.Heading = player.GetComponent<Ecs::Heading>().Value;
    // An entity may lack either kind of flags, and the key then keeps its default for them. The
    // three values above are fetched without such a test.
    if (const auto* const animation = player.TryGetComponent<Ecs::AnimationFlags>())
        key.AnimationFlags = animation->Flags;
    if (const auto* const effects = player.TryGetComponent<Ecs::VfxFlags>())
        key.VfxTypeFlags = effects->Flags;
    key.Time = static_cast<float>(Clock::Current().RealTime().TotalSeconds());
    return key;
}

} // namespace Kwex::Valdor
