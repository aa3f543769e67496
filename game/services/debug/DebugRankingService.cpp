/*
 * Plays the ranking backend with made-up answers, shaped by the position, points and prize
 * settings held in the service. RankingGet and RankingJoin replace Standing, as not joined and as
 * joined; RankingResult and IsRankingFinished read it, so it must be set by then. The two time
 * checks take the event from the registered IConfigService, which must already hold a
 * configuration with a ranking.
 */
#include "game/services/debug/DebugRankingService.h"

#include "engine/base/Random.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/config/Config.h"
#include "game/domain/player/Player.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/domain/rewards/GameContent.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/debug/MadeUpAnswer.h"
#include "game/services/debug/SampleAvatars.h"

#include <fmt/format.h>

#include <algorithm>

namespace Kwex::Valdor {

// Applies while the local player is tenth or better; a lower place needs more rivals, so position
// 12 lists eleven.
static constexpr int FewestRivals = 9;
static constexpr int WidestLead = 15;

// The std::max keeps the range from running backwards: with one point for the local player, the
// lower rivals' range of 1 to 0 becomes 1 to 1.
static Ref<PlayerRankingProfile> MadeUpRival(int number, int lowestPoints, int topPoints)
{
    return MakeRef<PlayerRankingProfile>(fmt::format("P{}", number), SampleAvatarUrl(Random::Range(0, SampleAvatarCount)), Guid(),
        true, Random::Range(lowestPoints, std::max(lowestPoints, topPoints)), false);
}

void DebugRankingService::ConfigurePlayerRanking(bool isJoined)
{
    // The id is new each time, so the standing returned by RankingJoin doesn't carry the one from
    // RankingGet.
    Standing = MakeRef<IPlayerRanking>(Guid::New(), "identificador", LocalPlayerPosition, isJoined, LocalPlayerPoints, HasPrize,
        PlayerRankingStates::Ongoing, Theme, "Event Name");
}

Task<IRankingService::StandingResponse> DebugRankingService::LoadOrCreate()
{
    throw InvalidOperationError("The debug ranking is never loaded.");
}

Task<IRankingService::StandingResponse> DebugRankingService::RankingGet()
{
    ConfigurePlayerRanking(false);
    co_return MadeUpAnswer(Standing, EndPoints::Ranking_Get);
}

Task<IRankingService::StandingResponse> DebugRankingService::RankingJoin()
{
    ConfigurePlayerRanking(true);
    co_return MadeUpAnswer(Standing, EndPoints::Ranking_Join);
}

Task<ServiceResponseOf<Ref<PlayerRankingProfileList>>> DebugRankingService::RankingList()
{
    const Guid ownId = GetService<IAccountService>()->PlayerLocal()->Id;
    std::vector profiles{MakeRef<PlayerRankingProfile>("PlayerLocal", SampleAvatarUrl(0), ownId, true, LocalPlayerPoints, false)};
    // Keeps the list ordered from most to fewest points. The search finds the place after equal
    // entries, so the local player, who is in the list first, stays ahead of a rival with the same
    // points: entering 7 into 9, 7, 5 gives 9, 7, the new 7, 5.
    const auto enter = [&profiles](const Ref<PlayerRankingProfile>& rival) {
        profiles.insert(std::ranges::upper_bound(profiles, rival->Points, std::greater(), &PlayerRankingProfile::Points), rival);
    };
    // Runs on through both loops, so no name repeats. At position 4, P0 to P2 are drawn from above
    // the player's points and P3 to P8 from the range below, which puts the player fourth of ten.
    int number = 0;
    for (; number < LocalPlayerPosition - 1; number++)
        enter(MadeUpRival(number, LocalPlayerPoints + 1, LocalPlayerPoints + WidestLead));
    for (; number < FewestRivals; number++)
        enter(MadeUpRival(number, 1, LocalPlayerPoints - 1));
    co_return MadeUpAnswer(MakeRef<PlayerRankingProfileList>(profiles), EndPoints::Ranking_List);
}

Task<ServiceResponseOf<Ref<PlayerRankingResult>>> DebugRankingService::RankingResult()
{
    const GrantedProducts prize{.CurrencyContents = {MakeRef<CurrencyContent>(10, 0)}};
    // Without a prize the result carries null and not an empty content.
    const auto result = MakeRef<PlayerRankingResult>(1, HasPrize ? MakeRef<GameContent>(prize) : nullptr);
    GetService<IValdorAnalyticsService>()->EventCompleted(*Standing);
    co_return MadeUpAnswer(result, EndPoints::Ranking_Result);
}

bool DebugRankingService::IsRankingStarted() const
{
    // Strictly later, so at the exact start time the event hasn't started yet.
    return DateTimeProvider::UtcNow() > GetService<IConfigService>()->Config()->RankingConfig->Start;
}

bool DebugRankingService::IsRankingFinished() const
{
    const Ref<RankingConfig> event = GetService<IConfigService>()->Config()->RankingConfig;
    // For a player who hasn't joined, the event is over once joining closes. With a limit of 15:00
    // and an end of 16:00, at 15:30 this is true for that player and false for one who has joined.
    return DateTimeProvider::UtcNow() > (Standing->IsJoined ? event->End : event->JoinLimit);
}

} // namespace Kwex::Valdor
