#include "game/modes/platforms/SwsManagers.h"

#include "engine/base/Lists.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/modes/platforms/SwsMonsterManager.h"
#include "game/modes/platforms/SwsPlatformController.h"
#include "game/modes/platforms/SwsPlatformManager.h"
#include "game/modes/platforms/SwsWaterManager.h"
#include "game/pawns/PawnController.h"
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
    return NewPlayers.emplace_back(MakeRef<SwsPlayer>(arrival));
}

void SwsPlayerManager::CheckWaterKill(const SwsPlayer& player)
{
    // A pawn that has only just come still stands at its spawn point, which LateSync is about to mend.
    const bool isNew = FindBy(NewPlayers, &SwsPlayer::EntityId, player.EntityId) != nullptr;
    if (isNew || !player.IsPlayedHere() || player.Eliminated || player.Qualified)
        return;
    if (player.Pawn->Owner().Position().y <= Owner().Find<SwsWaterManager>()->HeightToKill()) {
        player.Pawn->FallIntoWater(false);
        KnockOut(*player.Pawn);
    }
}

void SwsPlayerManager::LateSync()
{
    const float water = Owner().Find<SwsWaterManager>()->Height;
    const auto* const dry = FindFirst(Owner().Find<SwsPlatformManager>()->PlatformControllers,
        [water](const ObjectRef<SwsPlatformController>& platform) { return platform->Position().y > water; });
    for (const Ref<SwsPlayer>& player : std::exchange(NewPlayers, {}))
        if (dry && player->IsPlayedHere() && player->Pawn->Owner().Position().y <= water)
            player->Pawn->MovementController->SetPosition((*dry)->Position(), NoRotation);
}

void SwsPlayerManager::Eliminate(SwsPlayer& player)
{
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
    Owner().Find<SwsMonsterManager>()->Init(OrbisSyncSystem);
    Owner().Find<SwsAnalyticsManager>()->Init(OrbisSyncSystem);
}

void SwsMultiplayerGameManager::BeginSteps(std::uint8_t serverSeed, TimeSpan introLength)
{
    SwsFlood& flood = Owner().Find<SwsWaterManager>()->Flood;
    flood.TimeInIntro = introLength;
    SwsPlatformManager& platforms = *Owner().Find<SwsPlatformManager>();
    TurnManager.emplace(
        serverSeed, flood, Select(platforms.PlatformControllers, [](const auto& platform) { return platform->TargetHeight; }));
    TurnManager->OnRisePlatform.Subscribe(platforms, &SwsPlatformManager::RisePlatform);
    TurnManager->OnSpawnMonster.Subscribe(*Owner().Find<SwsMonsterManager>(), &SwsMonsterManager::SpawnMonster);
}

void SwsMultiplayerGameManager::SyncSteps(TimeSpan timeSinceStart)
{
    if (GameWorldEssentials::Essentials->GameStateManager->GetCurrentState() == LocalGameState::EndGame)
        return;
    TurnManager->Sync(timeSinceStart);
    Owner().Find<SwsWaterManager>()->Sync(timeSinceStart);
    Owner().Find<SwsMonsterManager>()->Sync(timeSinceStart);
    Owner().Find<SwsPlayerManager>()->LateSync();
}

} // namespace Kwex::Valdor
