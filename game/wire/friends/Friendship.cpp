/*
 * Converts friend lists and the answers to friend requests into domain objects. Friendship maps
 * its two lists of player summaries. FriendshipResult holds one status word whose meaning depends
 * on what was asked, so the caller has to pick the conversion that fits the request.
 */
#include "game/wire/friends/Friendship.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

void PlayerSummaryModel::Describe(TypeBuilder<PlayerSummaryModel>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerSummaryModel");
    type.Member("LevelNumber", &PlayerSummaryModel::LevelNumber);
    type.Member("Player", &PlayerSummaryModel::Player);
    type.Member("Username", &PlayerSummaryModel::Username);
    type.Member("AvatarUrl", &PlayerSummaryModel::AvatarUrl);
}

Ref<PlayerSummary> PlayerSummaryModel::ToDomain() const
{
    // The order differs from that of the fields. AvatarUrl and Username are both strings, so
    // swapping them would go unnoticed by the compiler.
    return MakeRef<PlayerSummary>(AvatarUrl, Username, LevelNumber, Player);
}

void Friendship::Describe(TypeBuilder<Friendship>& type)
{
    type.Name("Kwex.Valdor.Wire.Friendship");
    type.Member("Friendships", &Friendship::Friendships);
    type.Member("Invites", &Friendship::Invites);
}

Ref<Valdor::Friendship> Friendship::ToDomain() const
{
    // Invites come before friendships here, the reverse of Describe. Both wire lists have the same
    // type, so keep an eye on the order.
    return MakeRef<Valdor::Friendship>(Mapped(Invites), Mapped(Friendships));
}

void FriendshipResult::Describe(TypeBuilder<FriendshipResult>& type)
{
    type.Name("Kwex.Valdor.Wire.FriendshipResult");
    type.Member("Status", &FriendshipResult::Status);
    type.Member("FriendshipProfile", &FriendshipResult::FriendshipProfile);
}

Ref<GetPlayerResult> FriendshipResult::ToGetPlayerResult() const
{
    // Parsed first, so an unlisted word throws before the profile is mapped.
    const GetPlayerStatus status = ToGetPlayerStatus();
    return MakeRef<GetPlayerResult>(status, Mapped(FriendshipProfile));
}

GetPlayerStatus FriendshipResult::ToGetPlayerStatus() const
{
    using enum GetPlayerStatus;
    static constexpr Word<GetPlayerStatus> Words[] = {{"Unknown", Unknown}, {"Success", Ok}, {"NotFound", NotFound}};
    return ParseWord(Words, Status);
}

InvitePlayerStatus FriendshipResult::ToInvitePlayerStatus() const
{
    using enum InvitePlayerStatus;
    // The tables can't be merged: "Success" is Ok for a look-up, InvitedNewPlayer here and
    // InviteAccepted for an acceptance.
    static constexpr Word<InvitePlayerStatus> Words[] = {
        {"Unknown", Unknown},
        {"Success", InvitedNewPlayer},
        {"NotFound", PlayerNotFound},
        {"AreAlreadyFriends", AlreadyFriends},
        {"PendingInvitation", PendingInvite},
        {"Full", ReceiverInviteListIsFull},
        {"TryAddYourself", TryingAddYourself},
    };
    return ParseWord(Words, Status);
}

AcceptPlayerStatus FriendshipResult::ToAcceptPlayerStatus() const
{
    using enum AcceptPlayerStatus;
    // "PlayerListFull" stands for the receiver's friend list and "InviterListFull" for the
    // sender's.
    static constexpr Word<AcceptPlayerStatus> Words[] = {
        {"Unknown", Unknown},
        {"Success", InviteAccepted},
        {"NotFound", PlayerNotFound},
        {"PlayerListFull", ReceiverFriendListIsFull},
        {"InviterListFull", SenderFriendListIsFull},
        {"BothFull", BothPlayerListIsFull},
    };
    return ParseWord(Words, Status);
}

} // namespace Kwex::Valdor::Wire
