/*
 * Connects the network error panel with the account, the contact service and the opener. Load
 * fills the panel from the scene data and keeps the task for the answer; WaitOption then awaits
 * that task, closes the overlay and passes the answer on.
 */
#include "game/screens/shell/networkerror/NetworkErrorScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/shell/networkerror/NetworkErrorModalController.h"
#include "game/services/account/IAccountService.h"
#include "game/services/contact/IContactUsService.h"

namespace Kwex::Valdor {

void NetworkErrorScene::Describe(TypeBuilder<NetworkErrorScene>& type)
{
    type.Name("Kwex.Valdor.Engine.NetworkError.NetworkErrorScene");
    type.Base<ShellOverlayScene>();
    type.Required("ModalController", &NetworkErrorScene::ModalController);
}
LIST_TYPE(NetworkErrorScene);

Task<> NetworkErrorScene::Load()
{
    const Ref<NetworkErrorSceneData> data = SceneData();
    const Ref<IPlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    // With no local player an empty id goes in, and the panel hides its id text.
    ModalController->Init(data->CanClose, data->HasContactUs, player ? player->Id : Guid(), data->SupportCode);
    if (data->OtherCause)
        ModalController->ShowCause(data->Title, *data->OtherCause);
    ModalController->ContactUsClicked.Subscribe(
        *this, [this](Guid playerId) { GetService<IContactUsService>()->SendContactUs(playerId.ToString()); });
    WaitOptionTask = ModalController->WaitOption();
    return CompletedTask();
}

Task<NetworkErrorModalOption> NetworkErrorScene::WaitOption()
{
    // Load must have run before this, or value() throws std::bad_optional_access.
    const NetworkErrorModalOption option = co_await WaitOptionTask.value();
    co_await GetManager<SceneManager>()->CloseOverlay(Ref(this));
    co_return option;
}

void NetworkErrorScene::OnBackClick()
{
    ModalController->HandleBackClick();
}

} // namespace Kwex::Valdor
