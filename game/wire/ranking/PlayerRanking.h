#pragma once
#include "game/domain/ranking/PlayerRanking.h"
#include "game/wire/rewards/GameContent.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct PlayerRanking {
    static void Describe(TypeBuilder<PlayerRanking>& type);

    Ref<Valdor::PlayerRanking> ToDomain() const;

    Guid Id; // of the player
    std::string RankingIdentifier;
    int Position = 0;
    bool IsJoined = false;
    int Points = 0;
    bool HasPrize = false;
    // Starts as Unknown, so a shape whose states were not filled in does not pass for one in a
    // real state.
    PlayerRankingStates States = PlayerRankingStates::Unknown;
    std::string Theme;
    std::string EventName;
};

struct PlayerRankingProfile {
    static void Describe(TypeBuilder<PlayerRankingProfile>& type);

    Ref<Valdor::PlayerRankingProfile> ToDomain() const;

    std::string Username;
    std::string AvatarUrl;
    Guid Id;
    bool IsJoined = false;
    int Points = 0;
    bool HasPrize = false;
};

struct PlayerRankingProfiles {
    static void Describe(TypeBuilder<PlayerRankingProfiles>& type);

    Ref<PlayerRankingProfileList> ToDomain() const;

    // Wire:: is needed because the member has the same name as its element type.
    ListOrNull<Wire::PlayerRankingProfile> PlayerRankingProfile;
};

struct PlayerRankingResult {
    static void Describe(TypeBuilder<PlayerRankingResult>& type);

    Ref<Valdor::PlayerRankingResult> ToDomain() const;

    int Position = 0;
    std::optional<GameContent> Reward;
};

} // namespace Kwex::Valdor::Wire
