/*
 * Declares the ranking event from the player's side: the standing, the rows of the leaderboard and
 * a result that may carry a reward. The objects hold plain data that their constructors take in
 * unchecked. State and IsJoined are separate members; Reset clears both, but otherwise nothing
 * here keeps them in line, so whoever writes one has to think of the other.
 */
#pragma once
#include "game/domain/ranking/RankingTheme.h"

namespace Kwex::Valdor {

class GameContent;
class RankingConfig;
class RankingEventData;

enum class PlayerRankingStates { Unknown, Ongoing, Completed, Available };
void Describe(TypeBuilder<PlayerRankingStates>& type);

/// The signed-in player's standing in the ranking event.
class PlayerRanking : public Shared {
public:
    PlayerRanking(Guid localPlayerId, std::string id, int position, bool isJoined, int points, bool hasPrize,
        PlayerRankingStates state, RankingTheme theme, std::string eventName);

    // At most one of these three is true, and none is while State is Unknown, as after Reset.
    bool Available() const { return State == PlayerRankingStates::Available; }
    bool Ongoing() const { return State == PlayerRankingStates::Ongoing; }
    bool Completed() const { return State == PlayerRankingStates::Completed; }

    /// Forgets the standing, but not the event.
    void Reset();

    /// Whether to invite the player to the event.
    bool CanShowRankingEvent(const RankingEventData& eventData, const RankingConfig& config) const;

    std::string Id; // of the event
    Guid LocalPlayerId;
    int Position = 0;
    bool IsJoined = false;
    int Points = 0;
    bool HasPrize = false;
    PlayerRankingStates State = PlayerRankingStates::Unknown;
    RankingTheme Theme = RankingTheme::Unknown;
    std::string EventName;
};
using IPlayerRanking = PlayerRanking;

/// A row of the leaderboard.
class PlayerRankingProfile : public Shared {
public:
    PlayerRankingProfile(std::string username, std::string avatarUrl, Guid id, bool isJoined, int points, bool hasPrize);

    std::string Username;
    std::string AvatarUrl;
    Guid Id;
    bool IsJoined = false;
    int Points = 0;
    bool HasPrize = false;
};

class PlayerRankingProfileList : public Shared {
public:
    // The rows keep the order in which they are given; they aren't sorted by Points here.
    explicit PlayerRankingProfileList(std::vector<Ref<PlayerRankingProfile>> playerRankingProfiles);

    std::vector<Ref<PlayerRankingProfile>> PlayerRankingProfiles;
};

class PlayerRankingResult : public Shared {
public:
    PlayerRankingResult(int position, Ref<GameContent> reward);

    // A null Reward is what marks a result without a prize; Position has no say in it.
    bool IsRewarded() const { return Reward != nullptr; }

    int Position = 0;
    Ref<GameContent> Reward;
};

} // namespace Kwex::Valdor
