/*
 * Runs the flooded round: the game manager builds the turns from the server's seed and then syncs
 * turns, water, monsters and players in that order. The player manager knocks out pawns played
 * here once the water reaches them, and holds those whose round is over at the surface. NewPlayers
 * shields arrivals from the water until LateSync has had the chance to move them. The managers
 * find each other through their common owner, so they must stand on the same object.
 */
#include "game/modes/platforms/SwsManagers.h"

#include "engine/base/Lists.h"
#include "engine/physics/Body.h"
#include "game/modes/platforms/SwsMonsterManager.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/modes/platforms/SwsWaterManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/looks/PawnAnimatorController.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"

namespace Kwex::Valdor {

void SwsPlayerManager::Describe(TypeBuilder<SwsPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsPlayerManager");
    type.Base<BasePlayerManager>();
}
LIST_TYPE(SwsPlayerManager);

Ref<SwsPlayer> SwsPlayerManager::CreatePlayer(const PlayerArrival& arrival)
{
    // Also listed as new, which exempts the player from CheckWaterKill until the next LateSync.
    return NewPlayers.emplace_back(MakeRef<SwsPlayer>(arrival));
}

void SwsPlayerManager::CheckWaterKill(const SwsPlayer& player)
{
    // A pawn that has only just come still stands at its spawn point, which LateSync is about to mend.
    const bool isNew = FindBy(NewPlayers, &SwsPlayer::EntityId, player.EntityId) != nullptr;
    // Skipping those already out or qualified makes the knock-out happen once; from then on OnStep
    // looks after them.
    if (isNew || !player.IsPlayedHere() || player.Eliminated || player.Qualified)
        return;
    if (player.Pawn->Owner().Position().y <= Owner().Find<SwsWaterManager>()->HeightToKill()) {
        player.Pawn->FallIntoWater(false);
        KnockOut(*player.Pawn);
        KeepAfloat(*player.Pawn); // at once: the picture of it may be taken in this very tick
    }
}

/// Whose round is over is still to be seen for a while, winners that were in mid-jump included.
void SwsPlayerManager::OnStep()
{
    for (const Ref<SwsPlayer>& player : AllPlayers()) {
        // Pawns of remote players are left alone; only those played here are moved.
        if (!(player->Qualified || player->Eliminated) || !player->Pawn || !player->Pawn->IsLocalPlayerOrBot())
            continue;
        KeepAfloat(*player->Pawn);
        if (player->IsLocal && !player->ShownEliminatedBanner) // its picture waits for the server, which a break may hold up
            player->Pawn->VfxController->Postpone(VfxType::DeathAcid);
    }
}

/// On the liquid, or on a pillar that has come up from below.
void SwsPlayerManager::KeepAfloat(const PawnController& pawn) const
{
    constexpr float Draught = 0.5f, Width = 0.3f;
    PawnMovementController& movement = *pawn.MovementController;
    const Vector3 feet = movement.Body->Position();
    // Feet may sink half a metre before they are held: with the liquid at 4 the surface is 3.5,
    // and a pawn at 3.2 is lifted to 3.5. A platform below the pawn that stands at 5 raises that
    // to 5.
    float surface = Owner().Find<SwsWaterManager>()->Height - Draught;
    for (const ObjectRef<SwsPlatformController>& platform : Owner().Find<SwsPlatformManager>()->PlatformControllers)
        if (platform->IsBelow(feet, movement.IsGrounded ? Width : 0)) // or one that falls past it would be pulled up
            surface = std::max(surface, platform->Position().y);
    // Still above the surface, so it goes on falling by itself until a later step finds it there.
    if (feet.y > surface)
        return;
    pawn.AnimatorController->SetAirborne(false);
    movement.SetGrounded(true); // which freezes it
    // Only the height changes, so the pawn stays where it went in.
    movement.Body->MovePosition({feet.x, surface, feet.z});
}

void SwsPlayerManager::LateSync()
{
    const float water = Owner().Find<SwsWaterManager>()->Height;
    // The first in the list that is above the liquid, not the nearest. It is null when every
    // platform is under.
    const auto* const dry = FindFirst(Owner().Find<SwsPlatformManager>()->PlatformControllers,
        [water](const ObjectRef<SwsPlatformController>& platform) { return platform->Position().y > water; });
    // The list is emptied whether or not anyone is moved, so the shield lasts for one LateSync
    // only. With no dry platform the newcomer stays put and is open to the next water check.
    for (const Ref<SwsPlayer>& player : std::exchange(NewPlayers, {}))
        if (dry && player->IsPlayedHere() && player->Pawn->Owner().Position().y <= water)
            player->Pawn->MovementController->SetPosition((*dry)->Position(), NoRotation);
}

void SwsPlayerManager::Eliminate(SwsPlayer& player)
{
    // The local player is left out, as CheckWaterKill starts that fall on this client.
    if (!player.IsLocal && player.Pawn)
        player.Pawn->FallIntoWater(false);
}

void SwsAnalyticsManager::Describe(TypeBuilder<SwsAnalyticsManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsAnalyticsManager");
    type.Base<SurvivalAnalyticsManager>();
}
LIST_TYPE(SwsAnalyticsManager);

void SwsMultiplayerGameManager::Describe(TypeBuilder<SwsMultiplayerGameManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sws.SwsMultiplayerGameManager");
    type.Base<SeededGameManager>();
}
LIST_TYPE(SwsMultiplayerGameManager);

void SwsMultiplayerGameManager::GameInit()
{
    // Both need the sync system before the first SyncSteps, in which the monster manager already
    // reads the server's components through it.
    Owner().Find<SwsMonsterManager>()->Init(OrbisSyncSystem);
    Owner().Find<SwsAnalyticsManager>()->Init(OrbisSyncSystem);
}

void SwsMultiplayerGameManager::BeginSteps(std::uint8_t serverSeed, TimeSpan introLength)
{
    SwsFlood& flood = Owner().Find<SwsWaterManager>()->Flood;
    // Set before the flood is handed to the turn manager below, which is built with it.
    flood.TimeInIntro = introLength;
    SwsPlatformManager& platforms = *Owner().Find<SwsPlatformManager>();
    // The heights go in by list order, and SpawnMonster later looks up a step's Platform in that
    // same list, so the order must not change in between.
    TurnManager.emplace(
        serverSeed, flood, Select(platforms.PlatformControllers, [](const auto& platform) { return platform->TargetHeight; }));
    TurnManager->OnRisePlatform.Subscribe(platforms, &SwsPlatformManager::RisePlatform);
    TurnManager->OnSpawnMonster.Subscribe(*Owner().Find<SwsMonsterManager>(), &SwsMonsterManager::SpawnMonster);
}

void SwsMultiplayerGameManager::SyncSteps(TimeSpan timeSinceStart)
{
    // Water goes before monsters, which drown by its HeightToKill. LateSync comes last, so that
    // newcomers are measured against the liquid of this tick.
    TurnManager->Sync(timeSinceStart);
    Owner().Find<SwsWaterManager>()->Sync(timeSinceStart);
    Owner().Find<SwsMonsterManager>()->Sync(timeSinceStart);
    Owner().Find<SwsPlayerManager>()->LateSync();
}

} // namespace Kwex::Valdor
