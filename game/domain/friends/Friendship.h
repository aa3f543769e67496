/*
 * Declares how a player's friends and invites are held and how requests about them can end. The
 * outcomes are enum values, with Unknown as the zero value, so a result never set does not pass
 * for a success.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

enum class GetPlayerStatus { Unknown, Ok, NotFound };
void Describe(TypeBuilder<GetPlayerStatus>& type);

enum class InvitePlayerStatus {
    Unknown,
    InvitedNewPlayer,
    AlreadyFriends,
    PendingInvite,
    ReceiverInviteListIsFull,
    PlayerNotFound,
    TryingAddYourself,
};
void Describe(TypeBuilder<InvitePlayerStatus>& type);

enum class AcceptPlayerStatus {
    Unknown,
    InviteAccepted,
    PlayerNotFound,
    ReceiverFriendListIsFull,
    SenderFriendListIsFull,
    BothPlayerListIsFull,
};
void Describe(TypeBuilder<AcceptPlayerStatus>& type);

/// A player as lists show them.
class PlayerSummary : public Shared {
public:
    PlayerSummary(std::string avatarUrl, std::string username, int level, Guid id);

    // Members are initialised in this order, not in that of the constructor's parameters.
    int Level = 0;
    Guid Id;
    std::string Username;
    std::string AvatarUrl;
};
using IPlayerSummary = PlayerSummary;

class Friendship : public Shared {
public:
    Friendship(std::vector<Ref<PlayerSummary>> invites, std::vector<Ref<PlayerSummary>> friends);

    std::vector<Ref<PlayerSummary>> Friends;
    std::vector<Ref<PlayerSummary>> Invites; // those received
};

class GetPlayerResult : public Shared {
public:
    GetPlayerResult(GetPlayerStatus status, Ref<Valdor::PlayerSummary> playerSummary);

    GetPlayerStatus Status = GetPlayerStatus::Unknown;
    // The member has the name of its type, so the type is written with its namespace to keep the
    // two apart.
    Ref<Valdor::PlayerSummary> PlayerSummary;
};
using IGetPlayerResult = GetPlayerResult;

} // namespace Kwex::Valdor
