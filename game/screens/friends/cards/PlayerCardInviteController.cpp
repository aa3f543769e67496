#include "game/screens/friends/cards/PlayerCardInviteController.h"

#include "framework/application/Lookups.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PlayerCardInviteController::Describe(TypeBuilder<PlayerCardInviteController>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerCardInviteController");
    type.Base<ListedPlayerCard>();
    type.Required("AcceptButton", &PlayerCardInviteController::AcceptButton);
    type.Required("DeclineButton", &PlayerCardInviteController::DeclineButton);
}
LIST_TYPE(PlayerCardInviteController);

void PlayerCardInviteController::Init(Ref<IPlayerSummary> summary)
{
    Show(std::move(summary));
    AcceptButton->SetClick([this] { OnClickAccept().Forget(); });
    DeclineButton->SetClick([this] { OnClickDecline().Forget(); });
}

Task<> PlayerCardInviteController::OnClickAccept()
{
    const auto response = co_await AsyncResponseCaller::Call(
        [id = PlayerSummary->Id] { return GetService<IFriendshipService>()->AcceptFriend(id); });
    if (response.Ok && response.Data == AcceptPlayerStatus::InviteAccepted && IsAlive())
        Remove();
}

Task<> PlayerCardInviteController::OnClickDecline()
{
    const auto response = co_await AsyncResponseCaller::Call(
        [id = PlayerSummary->Id] { return GetService<IFriendshipService>()->DeclineFriend(id); });
    if (response.Ok && IsAlive())
        Remove();
}

} // namespace Kwex::Valdor
