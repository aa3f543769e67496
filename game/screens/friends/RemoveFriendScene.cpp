#include "game/screens/friends/RemoveFriendScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void RemoveFriendScene::Describe(TypeBuilder<RemoveFriendScene>& type)
{
    type.Name("Kwex.Valdor.Controller.RemoveFriendScene");
    type.Base<FriendshipModal>();
    type.Required("RemoveButton", &RemoveFriendScene::RemoveButton);
}
LIST_TYPE(RemoveFriendScene);

Task<> RemoveFriendScene::DidLoad()
{
    Ask(*SceneData()->PlayerSummary, *RemoveButton, [this] { return OnClickRemove(); });
    return CompletedTask();
}

Task<ServiceResponse> RemoveFriendScene::OnClickRemove()
{
    return GetService<IFriendshipService>()->RemoveFriend(SceneData()->PlayerSummary->Id);
}

void RemoveFriendScene::CloseScene(bool isRemoved)
{
    if (SceneResult)
        return;
    SceneResult = MakeRef<RemoveFriendSceneDataResult>();
    SceneResult->Removed = isRemoved;
    GetManager<SceneManager>()->CloseOverlay(Ref(this), SceneResult).Forget();
}

} // namespace Kwex::Valdor
