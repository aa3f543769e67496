#include "game/domain/friends/Friendship.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GetPlayerStatus>& type)
{
    type.Name("Kwex.Valdor.GetPlayerStatus");
    type.Value("Unknown", GetPlayerStatus::Unknown);
    type.Value("Ok", GetPlayerStatus::Ok);
    type.Value("NotFound", GetPlayerStatus::NotFound);
}

void Describe(TypeBuilder<InvitePlayerStatus>& type)
{
    type.Name("Kwex.Valdor.InvitePlayerStatus");
    type.Value("Unknown", InvitePlayerStatus::Unknown);
    type.Value("InvitedNewPlayer", InvitePlayerStatus::InvitedNewPlayer);
    type.Value("AlreadyFriends", InvitePlayerStatus::AlreadyFriends);
    type.Value("PendingInvite", InvitePlayerStatus::PendingInvite);
    type.Value("ReceiverInviteListIsFull", InvitePlayerStatus::ReceiverInviteListIsFull);
    type.Value("PlayerNotFound", InvitePlayerStatus::PlayerNotFound);
    type.Value("TryingAddYourself", InvitePlayerStatus::TryingAddYourself);
}

void Describe(TypeBuilder<AcceptPlayerStatus>& type)
{
    type.Name("Kwex.Valdor.AcceptPlayerStatus");
    type.Value("Unknown", AcceptPlayerStatus::Unknown);
    type.Value("InviteAccepted", AcceptPlayerStatus::InviteAccepted);
    type.Value("PlayerNotFound", AcceptPlayerStatus::PlayerNotFound);
    type.Value("ReceiverFriendListIsFull", AcceptPlayerStatus::ReceiverFriendListIsFull);
    type.Value("SenderFriendListIsFull", AcceptPlayerStatus::SenderFriendListIsFull);
    type.Value("BothPlayerListIsFull", AcceptPlayerStatus::BothPlayerListIsFull);
}

PlayerSummary::PlayerSummary(std::string avatarUrl, std::string username, int level, Guid id)
    : Level(level), Id(id), Username(std::move(username)), AvatarUrl(std::move(avatarUrl))
{
}

Friendship::Friendship(std::vector<Ref<PlayerSummary>> invites, std::vector<Ref<PlayerSummary>> friends)
    : Friends(std::move(friends)), Invites(std::move(invites))
{
}

GetPlayerResult::GetPlayerResult(GetPlayerStatus status, Ref<Valdor::PlayerSummary> playerSummary)
    : Status(status), PlayerSummary(std::move(playerSummary))
{
}

} // namespace Kwex::Valdor
