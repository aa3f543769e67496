#include "game/screens/friends/InviteFriendScene.h"

#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/profile/PlayerCardController.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void InviteFriendScene::Describe(TypeBuilder<InviteFriendScene>& type)
{
    type.Name("Kwex.Valdor.Controller.InviteFriendScene");
    type.Base<BaseValdorModal>();
    type.Required("InviteButton", &InviteFriendScene::InviteButton);
    type.Required("CancelButton", &InviteFriendScene::CancelButton);
    type.Required("OverlayButton", &InviteFriendScene::OverlayButton);
    type.Required("PlayerCard", &InviteFriendScene::PlayerCard);
}
LIST_TYPE(InviteFriendScene);

Task<> InviteFriendScene::DidLoad()
{
    PlayerCard->Init(*SceneData()->PlayerSummary);
    InviteButton->SetClick([this] { OnClickInvite().Forget(); });
    CancelButton->SetClick([this] { OnBackClick(); });
    OverlayButton->SetClick([this] { OnBackClick(); });
    return CompletedTask();
}

Task<> InviteFriendScene::OnClickInvite()
{
    const Guid id = SceneData()->PlayerSummary->Id;
    (void)co_await AsyncResponseCaller::Call([this, id] { return GetService<IFriendshipService>()->InvitePlayer(id); });
    if (IsAlive())
        Close();
}

} // namespace Kwex::Valdor
