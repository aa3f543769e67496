/*
 * Describes the status enums of the friend requests and builds the objects that carry players and
 * results. The constructors only store what they get, without checks. Strings and lists are moved
 * in, not copied.
 */
#include "game/domain/friends/Friendship.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<GetPlayerStatus>& type)
{
    type.Name("Kwex.Valdor.GetPlayerStatus");
    type.Value<GetPlayerStatus::Unknown>();
    type.Value<GetPlayerStatus::Ok>();
    type.Value<GetPlayerStatus::NotFound>();
}

// The values are named from the sender's side: the receiver is the player being invited.
void Describe(TypeBuilder<InvitePlayerStatus>& type)
{
    type.Name("Kwex.Valdor.InvitePlayerStatus");
    type.Value<InvitePlayerStatus::Unknown>();
    type.Value<InvitePlayerStatus::InvitedNewPlayer>();
    type.Value<InvitePlayerStatus::AlreadyFriends>();
    type.Value<InvitePlayerStatus::PendingInvite>();
    type.Value<InvitePlayerStatus::ReceiverInviteListIsFull>();
    type.Value<InvitePlayerStatus::PlayerNotFound>();
    type.Value<InvitePlayerStatus::TryingAddYourself>();
}

// The full-list outcomes are split by whose list is full, with a value of its own for when both
// are.
void Describe(TypeBuilder<AcceptPlayerStatus>& type)
{
    type.Name("Kwex.Valdor.AcceptPlayerStatus");
    type.Value<AcceptPlayerStatus::Unknown>();
    type.Value<AcceptPlayerStatus::InviteAccepted>();
    type.Value<AcceptPlayerStatus::PlayerNotFound>();
    type.Value<AcceptPlayerStatus::ReceiverFriendListIsFull>();
    type.Value<AcceptPlayerStatus::SenderFriendListIsFull>();
    type.Value<AcceptPlayerStatus::BothPlayerListIsFull>();
}

// The picture's address comes before the name. Both are strings, so swapped arguments would still
// compile.
PlayerSummary::PlayerSummary(std::string avatarUrl, std::string username, int level, Guid id)
    : Level(level), Id(id), Username(std::move(username)), AvatarUrl(std::move(avatarUrl))
{
}

// Invites come first here, though Friends is declared first. The lists have the same type, so the
// compiler cannot catch a swap.
Friendship::Friendship(std::vector<Ref<PlayerSummary>> invites, std::vector<Ref<PlayerSummary>> friends)
    : Friends(std::move(friends)), Invites(std::move(invites))
{
}

// Status and summary are not checked against each other, so the caller must pass a pair that fits.
GetPlayerResult::GetPlayerResult(GetPlayerStatus status, Ref<Valdor::PlayerSummary> playerSummary)
    : Status(status), PlayerSummary(std::move(playerSummary))
{
}

} // namespace Kwex::Valdor
