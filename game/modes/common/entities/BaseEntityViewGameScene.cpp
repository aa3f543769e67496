#include "game/modes/common/entities/BaseEntityViewGameScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/SpectatorManager.h"
#include "game/match/clock/TimeSynchronizerManager.h"
#include "game/match/display/QualificationBannerController.h"
#include "game/match/players/RoundNews.h"
#include "game/modes/common/entities/BaseOrbisSyncController.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/modes/GameModeConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void BaseEntityViewGameScene::Describe(TypeBuilder<BaseEntityViewGameScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.BaseEntityViewGameScene");
    type.Base<BaseMultiplayerGameScene>();
}

Task<> BaseEntityViewGameScene::GameDidLoad()
{
    return CompletedTask();
}

void BaseEntityViewGameScene::GameSync()
{
    throw InvalidOperationError("This mode takes its entities one by one, but its session hands them over in one call.");
}

void BaseEntityViewGameScene::Sync(Entity& entity, bool destroy)
{
    const std::uint32_t serverId = entity.GetComponent<Ecs::ServerId>().Value;
    BaseOrbisSyncController& controller = ControllerOf(entity, serverId);
    if (const auto* const time = entity.TryGetComponent<Ecs::ServerTime>())
        GameCanvasEssentials::Essentials->TimeSynchronizerManager->UpdateServerTime(time->TimeSinceStart.TotalSeconds());

    controller.Sync();
    if (destroy) {
        controller.EcsDestroy();
        controller.Owner().Destroy();
        EntitiesToOrbisEntities.erase(serverId);
    }
}

BaseOrbisSyncController& BaseEntityViewGameScene::ControllerOf(Entity& entity, std::uint32_t serverId)
{
    ObjectRef<BaseOrbisSyncController>& controller = EntitiesToOrbisEntities[serverId];
    if (controller)
        return *controller;

    if (!OrbisEntitiesContainer)
        OrbisEntitiesContainer = Owner().AddChild("OrbisEntitiesContainer");
    controller = InitOrbisSyncController(OrbisEntitiesContainer->AddChild(fmt::format("Entity_{}", serverId)));
    controller->Init(entity, /*classificationWindowController=*/nullptr, OrbisSyncSystem, BotManager,
        *Round().PartyUpdateInitializedGame, Round().GameModeConfig);
    controller->OnPlayerQualified.Subscribe(*this, &BaseEntityViewGameScene::OnQualified);
    controller->OnPlayerEliminated.Subscribe(*this, &BaseEntityViewGameScene::OnEliminated);
    controller->OnPlayerSpectating.Subscribe(*this, &BaseEntityViewGameScene::OnSpectator);
    controller->UpdateSpectatorManager.Subscribe(
        *GameCanvasEssentials::Essentials->SpectatorManager, &SpectatorManager::UpdateSpectatorPlayersList);
    return *controller;
}

void BaseEntityViewGameScene::OnQualified(bool isLocalPlayer)
{
    if (!isLocalPlayer || std::exchange(IsQualified, true))
        return;
    if (const Ref<Ecs::RoundRules> rules = OrbisSyncSystem->FirstOrDefault<Ecs::RoundRules>())
        RoundNews::PlayQualifiedBanner(rules->IsFinalRound);
    else
        Log::I(this, "Round Rules not Found!");
    AnalyticsFinishTime(true);
}

void BaseEntityViewGameScene::OnEliminated(bool isLocalPlayer)
{
    if (!isLocalPlayer || std::exchange(IsEliminated, true))
        return;
    GameCanvasEssentials::Essentials->QualificationBannerController->PlayEliminatedBanner();
    AnalyticsFinishTime(false);
}

void BaseEntityViewGameScene::OnSpectator(bool isLocalPlayer)
{
    if (isLocalPlayer && !std::exchange(IsSpectator, true))
        StartRoutine(BeginSpectating());
}

Routine BaseEntityViewGameScene::BeginSpectating()
{
    if (IsQualified || IsEliminated)
        co_await GameCanvasEssentials::Essentials->QualificationBannerController->Completed();
    GameCanvasEssentials::Essentials->SpectatorManager->ShowSpectatorMode(IsQualified);
}

} // namespace Kwex::Valdor
