/*
 * Joins the coin mode to the general turn scene. It gives the board its way to the server, and
 * gives a view a controller that plays the synced turn on that board.
 */
#include "game/modes/coins/SupScene.h"

#include "engine/tasks/Tasks.h"
#include "game/domain/match/SessionType.h"
#include "game/match/GameSceneFactory.h"
#include "game/modes/coins/SupGameManager.h"
#include "game/modes/coins/SupOrbisSyncController.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

static const GameSceneFactory::Row<SupSceneData> SupRow{SessionType::Sup};

void SupScene::Describe(TypeBuilder<SupScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Sup.SupScene");
    type.Base<BaseTurnsGameScene>();
    type.Required("SupGameManager", &SupScene::SupGameManager);
}
LIST_TYPE(SupScene);

Task<> SupScene::GameDidLoad()
{
    // Until this is set, the board drops what pawns ask for.
    SupGameManager->ServerOutputSystem = OrbisSyncSystem->GetSystem<ServerOutputSystem>();
    return CompletedTask();
}

BaseOrbisSyncController& SupScene::InitOrbisSyncController(SceneObject& view)
{
    // Views get a controller of their own, but all of them work on the same board.
    auto& controller = view.Add<SupOrbisSyncController>();
    controller.Init(*SupGameManager, *DebugStep);
    return controller;
}

} // namespace Kwex::Valdor
