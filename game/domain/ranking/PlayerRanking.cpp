/*
 * Holds the ranking event as the player meets it: the own standing, the leaderboard's rows and a
 * result with its reward. The constructors store what they are given, without checks. Whether to
 * invite the player is decided from three sources: the standing, the device's note of what was
 * seen, and the event's settings, which in turn ask the clock.
 */
#include "game/domain/ranking/PlayerRanking.h"

#include "engine/base/Type.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/domain/ranking/RankingEventData.h"
#include "game/domain/rewards/GameContent.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<PlayerRankingStates>& type)
{
    type.Name("Kwex.Valdor.PlayerRankingStates");
    type.Value<PlayerRankingStates::Unknown>();
    type.Value<PlayerRankingStates::Ongoing>();
    type.Value<PlayerRankingStates::Completed>();
    type.Value<PlayerRankingStates::Available>();
}

PlayerRanking::PlayerRanking(Guid localPlayerId, std::string id, int position, bool isJoined, int points, bool hasPrize,
    PlayerRankingStates state, RankingTheme theme, std::string eventName)
    : Id(std::move(id)), LocalPlayerId(localPlayerId), Position(position), IsJoined(isJoined), Points(points), HasPrize(hasPrize),
      State(state), Theme(theme), EventName(std::move(eventName))
{
}

// Id, LocalPlayerId, Theme and EventName stay. As IsJoined becomes false, CanShowRankingEvent may
// say yes again.
void PlayerRanking::Reset()
{
    Position = 0;
    IsJoined = false;
    Points = 0;
    HasPrize = false;
    State = PlayerRankingStates::Unknown;
}

bool PlayerRanking::CanShowRankingEvent(const RankingEventData& eventData, const RankingConfig& config) const
{
    // The answer can change with time alone, because CanJoin reads the clock. State plays no part
    // in it.
    return !IsJoined && !eventData.AlreadySeen && config.CanJoin();
}

PlayerRankingProfile::PlayerRankingProfile(
    std::string username, std::string avatarUrl, Guid id, bool isJoined, int points, bool hasPrize)
    : Username(std::move(username)), AvatarUrl(std::move(avatarUrl)), Id(id), IsJoined(isJoined), Points(points),
      HasPrize(hasPrize)
{
}

PlayerRankingProfileList::PlayerRankingProfileList(std::vector<Ref<PlayerRankingProfile>> playerRankingProfiles)
    : PlayerRankingProfiles(std::move(playerRankingProfiles))
{
}

PlayerRankingResult::PlayerRankingResult(int position, Ref<GameContent> reward) : Position(position), Reward(std::move(reward)) {}

} // namespace Kwex::Valdor
