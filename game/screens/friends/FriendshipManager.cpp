#include "game/screens/friends/FriendshipManager.h"

#include "framework/application/Lookups.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/popups/PopupManager.h"

namespace Kwex::Valdor {

template <class Status>
static void TellOf(Status status, const std::map<Status, TextKey>& messages)
{
    if (const auto message = messages.find(status); message != messages.end())
        GetPersistentObject<PopupManager>()->ShowText(message->second);
}

void FriendshipManager::Describe(TypeBuilder<FriendshipManager>& type)
{
    type.Name("Kwex.Valdor.Controller.FriendshipManager");
    type.Base<Component>();
}
LIST_TYPE(FriendshipManager);

void FriendshipManager::OnInviteSent(InvitePlayerStatus status)
{
    using enum InvitePlayerStatus;
    TellOf(status,
        {
            {InvitedNewPlayer, TextKey::friends_invite_sent},
            {AlreadyFriends, TextKey::friends_already_friends},
            {PendingInvite, TextKey::friends_pending_invite},
            {ReceiverInviteListIsFull, TextKey::friends_invited_invite_list_full},
            {PlayerNotFound, TextKey::friends_player_not_found},
            {TryingAddYourself, TextKey::network_error_modal_title},
        });
}

void FriendshipManager::OnInviteAccept(AcceptPlayerStatus status)
{
    using enum AcceptPlayerStatus;
    TellOf(status,
        {
            {PlayerNotFound, TextKey::friends_player_not_found},
            {ReceiverFriendListIsFull, TextKey::friends_inviter_friend_list_full},
            {BothPlayerListIsFull, TextKey::friends_inviter_friend_list_full},
            {SenderFriendListIsFull, TextKey::friends_sender_friend_list_full},
        });
}

} // namespace Kwex::Valdor
