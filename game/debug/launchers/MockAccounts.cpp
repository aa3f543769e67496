/*
 * Builds a complete local player out of fixed figures, to serve as the account that a sign-in
 * comes upon. Both entry points share one builder and differ in avatar and friend code; the
 * conflict also wraps its player in a social connect result.
 */
#include "game/debug/launchers/MockAccounts.h"

#include "framework/application/Lookups.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/domain/player/AuthData.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/player/PlayerStats.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/services/account/IAccountService.h"
#include "game/services/debug/SampleAvatars.h"

namespace Kwex::Valdor {

static Ref<PlayerStats> StatsOfPlayerToRecover()
{
    const auto stats = MakeRef<PlayerStats>();
    stats->TotalMatches = 10;
    stats->TotalWins = 5;
    stats->TotalDaysPlayed = 21;
    stats->TotalRounds = 30;
    stats->TotalFinalRounds = 8;
    stats->BronzeMedals = 4;
    stats->SilverMedals = 5;
    stats->GoldMedals = 2;
    // An object with nothing set on it, rather than a null, for code that reaches the records
    // through the stats.
    stats->GameRecords = MakeRef<GameRecords>();
    return stats;
}

// Needs the account service to be registered already, since the empty abilities come from there
// and not from a fixed value.
static Ref<PlayerLocal> PlayerToRecover(int avatar, std::string friendCode)
{
    const auto medalBar = MakeRef<DailyMedalBarConfig>(std::vector<DailyMedalItem>(), DateTimeProvider::UtcNow());
    // Designated initializers have to follow the order in which PlayerParts declares its members,
    // so a new part goes in at its declared place.
    const PlayerParts parts{
        .Profile = MakeRef<PlayerProfile>("Recovery Player", SampleAvatarUrl(avatar), false, std::move(friendCode)),
        .Custom = MakeRef<PlayerCustom>(8, 1),
        .Bank = MakeRef<PlayerBank>(200, 10),
        .Power = MakeRef<PlayerPower>(130),
        .Level = MakeRef<PlayerProgress>(2, 500, 1050),
        .Stats = StatsOfPlayerToRecover(),
        .Feature = MakeRef<PlayerFeature>(std::vector{Feature::Ranking}),
        .Friendship = MakeRef<PlayerFriendship>(std::vector<Guid>(), std::vector<Guid>()),
        .Abilities = GetService<IAccountService>()->CreateEmptyPlayerAbilities(),
        .DailyMedalProgress = MakeRef<PlayerDailyMedalProgress>(0, medalBar),
    };
    // The id is a default Guid for both accounts, so it can't be used to tell them apart.
    return MakeRef<PlayerLocal>(MakeRef<AuthData>(), Guid(), DateTime::From({2024, 4, 21}), parts);
}

Ref<PlayerSocialConnect> MockAccounts::Conflict()
{
    return MakeRef<PlayerSocialConnect>(Guid(), PlayerToRecover(1, "asdkfj34"), false, false);
}

Ref<PlayerLocal> MockAccounts::ToSync()
{
    return PlayerToRecover(2, "asldkjf3");
}

} // namespace Kwex::Valdor
