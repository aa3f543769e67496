/*
 * Runs a match by the clock: each sync turns the time since the start into a step, and hands that
 * to the monster and the hint. GameInit makes the round manager and BeginSteps, which brings the
 * seed, the turn manager; both must have run before the first SyncSteps. Beside this, pawns that
 * touch the elimination zone are knocked out, and the local player's knockout is reported as a
 * fall.
 */
#include "game/modes/memorydoors/MmdManagers.h"

#include "game/match/playfield/EliminationZone.h"
#include "game/modes/common/survival/SurvivalAnalyticsManager.h"
#include "game/modes/memorydoors/MmdHintView.h"
#include "game/modes/memorydoors/MmdObjectsSpawner.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void MmdPlayer::OnEliminated() const
{
    // A player without a pawn has nothing that could fall.
    if (Pawn)
        Pawn->FallOffMap(false);
}

void MmdPlayerManager::Describe(TypeBuilder<MmdPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdPlayerManager");
    type.Base<BasePlayerManager>();
    type.Required("EliminationZone", &MmdPlayerManager::EliminationZone);
}
LIST_TYPE(MmdPlayerManager);

void MmdPlayerManager::OnCreated()
{
    EliminationZone->OnEliminationZoneCollision.Subscribe(*this, [this](const PawnController& fallen) { KnockOut(fallen); });
}

void MmdPlayerManager::Eliminate(MmdPlayer& player)
{
    if (!player.IsLocal) // who has fallen already
        player.OnEliminated();
}

void MmdPlayerAnalyticsManager::Describe(TypeBuilder<MmdPlayerAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdPlayerAnalyticsManager");
    type.Base<BasePlayerAnalyticsManager>();
}
LIST_TYPE(MmdPlayerAnalyticsManager);

void MmdPlayerAnalyticsManager::Init(Ref<IOrbisSyncSystem> orbisSyncSystem)
{
    // The parameter is moved from here, so the handler below must use the member OrbisSyncSystem.
    BasePlayerAnalyticsManager::Init(std::move(orbisSyncSystem));
    Owner().Find<BasePlayerManager>()->OnLocalPlayerEliminated.Subscribe(*this,
        [this](const BasePlayer& player) { SendPlayerKnockout(*OrbisSyncSystem, player, CurrentSection(), DeathType::Fall); });
}

void MmdMultiplayerGameManager::Describe(TypeBuilder<MmdMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Mmd.MmdMultiplayerGameManager");
    type.Base<SeededGameManager>();
    type.Required("RoundsConfig", &MmdMultiplayerGameManager::RoundsConfig);
    type.Required("MmdObjectsSpawner", &MmdMultiplayerGameManager::Spawner);
    type.Required("HintView", &MmdMultiplayerGameManager::HintView);
}
LIST_TYPE(MmdMultiplayerGameManager);

void MmdMultiplayerGameManager::Validate() const
{
    if (RoundsConfig->Rounds.empty())
        throw InvalidOperationError("There is no round.");
    for (const MmdRoundConfig& round : RoundsConfig->Rounds) {
        // Called just for its exception when no wall has that many doors; the result is dropped.
        RoundsConfig->WallWith(round.DoorCount);
        // Each wall takes one slot of the hint: five walls with four slots are refused, four with
        // four pass.
        if (round.WallCount > std::ssize(HintView->Slots()))
            throw InvalidOperationError("A round has more walls than the hint has slots.");
        // An empty pool is allowed where a round asks for no obstacles.
        if (round.ObstacleCount > 0 && round.ObstaclePool.empty())
            throw InvalidOperationError("A round has no obstacles to draw from.");
    }
}

void MmdMultiplayerGameManager::GameInit()
{
    Owner().Find<MmdPlayerAnalyticsManager>()->Init(OrbisSyncSystem);
    // Making it also prepares the hint, which switches its slots off before the first step can
    // show them.
    RoundManager.emplace(*Spawner, *HintView);
}

void MmdMultiplayerGameManager::BeginSteps(std::uint8_t serverSeed, TimeSpan introLength)
{
    TurnManager.emplace(serverSeed, introLength, RoundsConfig.Get());
}

void MmdMultiplayerGameManager::SyncSteps(TimeSpan timeSinceStart)
{
    // The step has to be worked out first, as Sync reads it from the turn manager. Syncs that land
    // in the same step again have no further effect there.
    TurnManager->CalculateTurnAndStep(timeSinceStart);
    RoundManager->Sync(*TurnManager);
}

} // namespace Kwex::Valdor
