#include "game/screens/profile/AddFriendController.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/screens/friends/FriendLimit.h"
#include "game/services/account/IAccountService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void AddFriendController::Describe(TypeBuilder<AddFriendController>& type)
{
    type.Name("Kwex.Valdor.Controller.AddFriendController");
    type.Base<Component>();
    type.Required("Button", &AddFriendController::Button);
    type.Required("Text", &AddFriendController::Text);
    type.Required("FriendListFull", &AddFriendController::FriendListFull);
}
LIST_TYPE(AddFriendController);

void AddFriendController::Init(Guid playerId, bool isLocal)
{
    Owner().SetActive(!isLocal);
    if (isLocal)
        return;
    Button->SetClick([this, playerId] { Invite(playerId).Forget(); });
    ShowStanding(playerId);
}

void AddFriendController::ShowStanding(Guid playerId)
{
    const Ref<IAccountService> account = GetService<IAccountService>();
    const bool hasAsked = account->HavePendingInvite(playerId);
    const bool areFriends = account->AreFriends(playerId);
    if (hasAsked)
        Text->SetTextKey(TextKey::friends_profile_invite_received);
    else
        Text->SetTextKey(areFriends ? TextKey::friends_profile_friend_added : TextKey::friends_profile_add_friend);
    const bool isStranger = !hasAsked && !areFriends;
    FriendListFull->SetActive(isStranger && IsFriendListFull());
    Button->SetInteractable(isStranger && !IsFriendListFull());
}

Task<> AddFriendController::Invite(Guid playerId)
{
    Text->SetTextKey(TextKey::friends_profile_invite_sent);
    Button->SetInteractable(false);
    const auto response = co_await GetService<IFriendshipService>()->InvitePlayer(playerId);
    if (response.Fail() && IsAlive()) // no popup tells of it
        ShowStanding(playerId);
}

} // namespace Kwex::Valdor
