/*
 * Finds the bases in the scene, picks the base and spawn point for a player, and asks the server
 * for a capture when a carrier is in the right base. Init subscribes to each base; their touches
 * then arrive in OnPawnEnteredTeamBase, which checks the player and sends the command. The
 * indicator calls go to the base of a given player or, through LocalBase, to that of the one who
 * plays here.
 */
#include "game/modes/flags/field/Ctf2TeamBaseManager.h"

#include "engine/base/Errors.h"
#include "engine/objects/SceneObject.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/modes/flags/field/Ctf2TeamBaseController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/Spawner.h"
#include "game/session/components/CommandType.h"
#include "game/session/components/TeamDefinition.h"
#include "game/session/output/IServerOutputSystem.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

void Ctf2TeamBaseManager::Describe(TypeBuilder<Ctf2TeamBaseManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2TeamBaseManager");
    type.Base<Component>();
    type.Required("TeamsBaseHolder", &Ctf2TeamBaseManager::TeamsBaseHolder);
    type.Required("TeamASpawnPoints", &Ctf2TeamBaseManager::TeamASpawnPoints);
    type.Required("TeamBSpawnPoints", &Ctf2TeamBaseManager::TeamBSpawnPoints);
}
LIST_TYPE(Ctf2TeamBaseManager);

void Ctf2TeamBaseManager::Init(const Ref<IOrbisSyncSystem>& syncSystem)
{
    // Output and PlayerManager are set before the bases are subscribed to, as the handler uses
    // both.
    Output = syncSystem->GetSystem<ServerOutputSystem>();
    PlayerManager = Owner().Find<Ctf2PlayerManager>();
    TeamBases = TeamsBaseHolder->FindAllBelow<Ctf2TeamBaseController>();
    for (const ObjectRef<Ctf2TeamBaseController>& base : TeamBases) {
        base->Init();
        base->OnPawnEnteredTeamBase.Subscribe(*this, &Ctf2TeamBaseManager::OnPawnEnteredTeamBase);
    }
}

Ctf2TeamBaseController& Ctf2TeamBaseManager::GetBaseForPlayer(const Ctf2Player& player) const
{
    for (const ObjectRef<Ctf2TeamBaseController>& base : TeamBases)
        if (base->Team == player.Team)
            return *base;
    throw NotFoundError(fmt::format("The team {} has no base.", NameOf(player.Team)));
}

const SpawnPoint& Ctf2TeamBaseManager::GetSpawnForPlayer(const Ctf2Player& player) const
{
    // Whoever is not in TeamA gets a point of TeamB; unlike GetBaseForPlayer, this has no error
    // for a player of neither.
    return (player.Team == TeamDefinition::TeamA ? TeamASpawnPoints : TeamBSpawnPoints)->GetSpawnByIndex(player.Index);
}

void Ctf2TeamBaseManager::GlowBaseAndShowIndicator(const Ctf2Player& player) const
{
    if (!player.Spectator)
        GetBaseForPlayer(player).BaseShowGlowAndIndicator();
}

void Ctf2TeamBaseManager::ChillBaseAndHideIndicator() const
{
    if (const auto base = LocalBase())
        base->BaseHideGlowAndIndicator();
}

void Ctf2TeamBaseManager::HighlightIndicator() const
{
    constexpr int HighlightSeconds = 10;
    if (const auto base = LocalBase())
        base->ShowHighlight(HighlightSeconds);
}

// Null when the local player is a spectator or not in the list yet, which the callers take as
// nothing to do. A local player whose team has no base still makes GetBaseForPlayer throw.
ObjectRef<Ctf2TeamBaseController> Ctf2TeamBaseManager::LocalBase() const
{
    for (const Ref<Ctf2Player>& player : PlayerManager->AllPlayers())
        if (player->IsLocal && !player->Spectator)
            return GetBaseForPlayer(*player);
    return nullptr;
}

void Ctf2TeamBaseManager::OnPawnEnteredTeamBase(PawnController& pawn, Ctf2TeamBaseController& base)
{
    const Ctf2Player* const player = PlayerManager->FindPlayer(pawn);
    // The null check has to stand before the tests that read the player. A carrier of TeamA in the
    // base of TeamB is turned away here, as is one who has already qualified or been eliminated.
    if (!IsRunning() || !player || player->Team != base.Team || !player->HasFlag() || player->Qualified || player->Eliminated)
        return;
    // The hint goes away at once, without waiting for the server's answer.
    if (player->IsLocal)
        base.BaseHideGlowAndIndicator();
    Output->SendCommand(CommandType::Capture, player->ServerId);
}

} // namespace Kwex::Valdor
