#include "game/screens/friends/InviteFriendScene.h"

#include "engine/tasks/Tasks.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void InviteFriendScene::Describe(TypeBuilder<InviteFriendScene>& type)
{
    type.Name("Kwex.Valdor.Controller.InviteFriendScene");
    type.Base<FriendshipModal>();
    type.Required("InviteButton", &InviteFriendScene::InviteButton);
}
LIST_TYPE(InviteFriendScene);

Task<> InviteFriendScene::DidLoad()
{
    Ask(*SceneData()->PlayerSummary, *InviteButton, [this] { return OnClickInvite(); });
    return CompletedTask();
}

Task<ServiceResponse> InviteFriendScene::OnClickInvite()
{
    co_return co_await GetService<IFriendshipService>()->InvitePlayer(SceneData()->PlayerSummary->Id);
}

} // namespace Kwex::Valdor
