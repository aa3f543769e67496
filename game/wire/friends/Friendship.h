#pragma once
#include "game/domain/friends/Friendship.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct PlayerSummaryModel {
    static void Describe(TypeBuilder<PlayerSummaryModel>& type);

    Ref<PlayerSummary> ToDomain() const;

    int LevelNumber = 0;
    Guid Player;
    std::string Username;
    std::string AvatarUrl;
};

struct Friendship {
    static void Describe(TypeBuilder<Friendship>& type);

    Ref<Valdor::Friendship> ToDomain() const;

    ListOrNull<PlayerSummaryModel> Friendships;
    ListOrNull<PlayerSummaryModel> Invites;
};

/// The answer to a look-up, an invitation or an acceptance. Each has its own words for Status and throws at any other.
struct FriendshipResult {
    static void Describe(TypeBuilder<FriendshipResult>& type);

    Ref<GetPlayerResult> ToGetPlayerResult() const;
    GetPlayerStatus ToGetPlayerStatus() const;
    InvitePlayerStatus ToInvitePlayerStatus() const;
    AcceptPlayerStatus ToAcceptPlayerStatus() const;

    std::string Status;
    std::optional<PlayerSummaryModel> FriendshipProfile;
};

} // namespace Kwex::Valdor::Wire
