/*
 * Shows the card of the player handed over with the scene data, and restarts the game at the press
 * of its one button.
 */
#include "game/screens/settings/account/PlayerSyncModalScene.h"

#include "engine/tasks/Tasks.h"
#include "game/screens/settings/account/PlayerAccountCardController.h"
#include "game/services/ApplicationService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PlayerSyncModalScene::Describe(TypeBuilder<PlayerSyncModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerSyncModalScene");
    type.Base<BaseValdorModal>();
    type.Required("PlayerAccountCardController", &PlayerSyncModalScene::PlayerAccountCardController);
    type.Required("OkButton", &PlayerSyncModalScene::OkButton);
}
LIST_TYPE(PlayerSyncModalScene);

Task<> PlayerSyncModalScene::DidLoad()
{
    PlayerAccountCardController->Setup(*SceneData()->PlayerLocal);
    // The button is disabled by its click, so the restart is asked for only once.
    OkButton->SetDisableAfterClick([this] { GetService<IApplicationService>()->ResetApp(); });
    return CompletedTask();
}

} // namespace Kwex::Valdor
