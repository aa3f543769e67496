/*
 * Keeps the state of one participant and passes verdicts on to their pawn. Most changes go through
 * RaiseOnce, which raises a flag or throws if it is already up, before anything else is touched.
 * The flags that came with the arrival count as raised. Playing flags stay up until the matching
 * Finish method lowers them.
 */
#include "game/match/players/BasePlayer.h"

#include "framework/utilities/TextForms.h"
#include "game/match/players/PawnDrivers.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/movement/NetworkPawnMovement.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// Throws before changing anything, so a repeated call leaves the player as they were.
static void RaiseOnce(bool& flag, std::string_view name)
{
    if (flag)
        throw InvalidOperationError(fmt::format("{} {}", name, FlagText(flag)));
    flag = true;
}

void Describe(TypeBuilder<PlayerInput>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Player.PlayerInput");
    type.Value<PlayerInput::Unknown>();
    type.Value<PlayerInput::Local>();
    type.Value<PlayerInput::Network>();
    type.Value<PlayerInput::LocalBot>();
}

// Without a server there is no entity, and the id is 0.
BasePlayer::BasePlayer(const PlayerArrival& arrival) : PlayerArrival(arrival), EntityId(Entity ? Entity->Id() : 0)
{
    // Someone without a pawn gets no movement either, which UpdateNetworkPlayerPosition has to
    // respect.
    if (Pawn)
        NetworkPawnMovement = Pawn->Owner().Find<Valdor::NetworkPawnMovement>();
}

bool BasePlayer::IsBot() const
{
    return Entity && Entity->HasComponent<Ecs::LocalBotTag>();
}

void BasePlayer::SetInput(PlayerInput input)
{
    // Only a repeat throws: Network and then LocalBot is accepted, LocalBot twice is not. As a
    // player starts with Unknown, setting that first throws too.
    if (Input == input)
        throw InvalidOperationError(fmt::format("Input {}", NameOf(Input)));
    Input = input;
}

// A verdict may also reach one who came as a spectator, and has no pawn.

void BasePlayer::Eliminate()
{
    // Comes first, so a second verdict throws before it could start the animation again. It also
    // throws for one who arrived already eliminated.
    RaiseOnce(Eliminated, "Eliminated");
    PlayingEliminatedAnimation = true;
    if (Pawn)
        Pawn->Eliminate();
}

void BasePlayer::Qualify()
{
    // Independent of Eliminated: neither verdict checks for the other.
    RaiseOnce(Qualified, "Qualified");
    PlayingQualifiedAnimation = true;
    if (Pawn)
        Pawn->Qualify();
}

void BasePlayer::Spectate()
{
    RaiseOnce(Spectator, "Spectator");
}

void BasePlayer::ShowSpectatorMode()
{
    RaiseOnce(ShowingSpectatorMode, "ShowingSpectatorMode");
}

void BasePlayer::ShowEliminatedBanner()
{
    RaiseOnce(ShownEliminatedBanner, "ShownEliminatedBanner");
}

void BasePlayer::ShowMedal(Valdor::MedalType medalType)
{
    // Ahead of the assignment, so a second medal cannot replace the first.
    RaiseOnce(MedalShown, "MedalShown");
    MedalType = medalType;
}

ObjectRef<PawnController> BasePlayer::Destroy()
{
    RaiseOnce(Destroyed, "Destroyed");
    // Leaves Pawn null, so a later verdict still sets its flags but reaches no pawn. The caller
    // now has the reference and decides what becomes of it.
    return std::exchange(Pawn, nullptr);
}

void BasePlayer::UpdateNetworkPlayerPosition() const
{
    // The order matters: local players and spectators drop out before the entity is touched.
    // Anyone else must have an entity, and a pawn with network movement once a server position
    // exists.
    if (!IsLocal && !Spectator && Entity->HasComponent<Ecs::ServerPosition3>())
        NetworkPawnMovement->UpdateLatestKey(CreateRunnerKey());
}

NetworkPawnKey BasePlayer::CreateRunnerKey() const
{
    // Needs an entity, so it cannot be called in a round without a server.
    return NetworkKeyOf(*Entity);
}

std::string BasePlayer::ToString() const
{
    std::string text;
    // Each entry ends in a semicolon and a space, the last one too: an index of 3 becomes Index:
    // "3"; with the quotes.
    const auto add = [&text](std::string_view name, const auto& value) { text += fmt::format("{}: \"{}\"; ", name, value); };
    add("EntityId", EntityId);
    add("ServerId", ServerId);
    add("Index", Index);
    add("Qualified", FlagText(Qualified));
    add("Eliminated", FlagText(Eliminated));
    add("IsLocal", FlagText(IsLocal));
    add("Input", NameOf(Input));
    add("Spectator", FlagText(Spectator));
    add("Destroyed", FlagText(Destroyed));
    add("PlayingQualifiedAnimation", FlagText(PlayingQualifiedAnimation));
    add("PlayingEliminatedAnimation", FlagText(PlayingEliminatedAnimation));
    add("ShowingSpectatorMode", FlagText(ShowingSpectatorMode));
    add("ShownEliminatedBanner", FlagText(ShownEliminatedBanner));
    return text;
}

} // namespace Kwex::Valdor
