#include "game/screens/friends/RemoveFriendScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/profile/PlayerCardController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void RemoveFriendScene::Describe(TypeBuilder<RemoveFriendScene>& type)
{
    type.Name("Kwex.Valdor.Controller.RemoveFriendScene");
    type.Base<BaseValdorModal>();
    type.Required("RemoveButton", &RemoveFriendScene::RemoveButton);
    type.Required("CancelButton", &RemoveFriendScene::CancelButton);
    type.Required("OverlayButton", &RemoveFriendScene::OverlayButton);
    type.Required("PlayerCard", &RemoveFriendScene::PlayerCard);
}
LIST_TYPE(RemoveFriendScene);

Task<> RemoveFriendScene::DidLoad()
{
    PlayerCard->Init(*SceneData()->PlayerSummary);
    RemoveButton->SetClick([this] { OnClickRemove().Forget(); });
    CancelButton->SetClick([this] { OnBackClick(); });
    OverlayButton->SetClick([this] { OnBackClick(); });
    return CompletedTask();
}

Task<> RemoveFriendScene::OnClickRemove()
{
    const Guid id = SceneData()->PlayerSummary->Id;
    const auto response
        = co_await AsyncResponseCaller::Call([this, id] { return GetService<IFriendshipService>()->RemoveFriend(id); });
    if (IsAlive())
        CloseScene(response.Ok);
}

void RemoveFriendScene::CloseScene(bool removed)
{
    if (SceneResult)
        return;
    SceneResult = MakeRef<RemoveFriendSceneDataResult>();
    SceneResult->Removed = removed;
    GetManager<SceneManager>()->CloseOverlay(Ref(this), SceneResult).Forget();
}

} // namespace Kwex::Valdor
