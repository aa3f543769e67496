/*
 * Sets up the tag round's scene and holds back its entities until the round is complete enough to
 * show. GameDidLoad connects the manager to the output system, the pawns and the knockout report,
 * while Sync drops its calls until CheckEssentialInfo has succeeded once. Each view gets its own
 * JkpOrbisSyncController, and all of these share one manager and one debug label.
 */
#include "game/modes/tag/JkpScene.h"

#include "engine/tasks/Tasks.h"
#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/analytics/KnockoutReport.h"
#include "game/modes/common/turns/TurnNews.h"
#include "game/modes/tag/JkpGameManager.h"
#include "game/modes/tag/JkpOrbisSyncController.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<JkpSceneData> JkpRow{SessionType::Jkp};

void JkpScene::Describe(TypeBuilder<JkpScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Jkp.JkpScene");
    type.Base<BaseTurnsGameScene>();
    type.Required("JkpGameManager", &JkpScene::JkpGameManager);
}
LIST_TYPE(JkpScene);

Task<> JkpScene::GameDidLoad()
{
    JkpGameManager->Init(OrbisSyncSystem->GetSystem<ServerOutputSystem>(), *GameWorldEssentials::Essentials->PawnManager);
    JkpGameManager->OnLocalPlayerTagged.Subscribe(*this, &JkpScene::SendPlayerKnockout);
    TurnNews::ShowTurn(1, Ecs::JkpTurn::TotalTurns); // the display comes up before play begins
    return CompletedTask();
}

void JkpScene::Sync(Entity& entity, bool destroy)
{
    // The check is not made again once it has passed, so an entity that later comes without a
    // PlayerTag can't halt the round.
    HasEssentialInfo = HasEssentialInfo || CheckEssentialInfo();
    if (HasEssentialInfo)
        BaseTurnsGameScene::Sync(entity, destroy);
}

/// Markers are drawn only as a step begins, so every pawn must be there for the first.
bool JkpScene::CheckEssentialInfo() const
{
    // An empty list would pass all_of, but a local player is asked for first. With three indexed
    // entities of which two carry a PlayerTag, the scene goes on waiting.
    const auto isPlayer = [](const Ref<Ecs::Index>& index) { return index->HasComponent<Ecs::PlayerTag>(); };
    return OrbisSyncSystem->Any<Ecs::GameState>() && OrbisSyncSystem->Any<Ecs::LocalPlayerTag>()
        && std::ranges::all_of(OrbisSyncSystem->ListComponents<Ecs::Index>(), isPlayer);
}

BaseOrbisSyncController& JkpScene::InitOrbisSyncController(SceneObject& view)
{
    auto& controller = view.Add<JkpOrbisSyncController>();
    controller.Init(*JkpGameManager, *DebugStep);
    return controller;
}

void JkpScene::SendPlayerKnockout(Vector3 position)
{
    ReportKnockout(*OrbisSyncSystem, NoSection, position, DeathType::PlayerCaptured);
}

} // namespace Kwex::Valdor
