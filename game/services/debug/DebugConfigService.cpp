/*
 * Builds a configuration in memory from fixed sample values, with the ranking event as the one
 * part a caller can shape. SetupRankingConfig makes a new IConfig and fills it from the helpers
 * here and the given DebugConfigRanking, so an object handed out earlier keeps its old event.
 * Times are taken from the clock at the moment of building and don't move afterwards, so a
 * configuration kept for long grows stale until it is built again.
 */
#include "game/services/debug/DebugConfigService.h"

#include "game/domain/DateTimeProvider.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/domain/config/NotificationConfig.h"
#include "game/domain/shop/DailySpin.h"
#include "game/domain/shop/Spin.h"

#include <limits>

namespace Kwex::Valdor {

namespace {

// The lowest value a signed 64-bit count can hold, so no other duration is shorter. Don't negate
// it: the result wouldn't fit.
constexpr TimeSpan SmallestDuration{std::numeric_limits<std::int64_t>::min()};

GlobalConfig MadeUpGlobals()
{
    return {.NameChangeCost = {CostType::Coins, 10, 10},
        .HomeButtonDelay = SmallestDuration,
        .RateUs = {.RatingMatchesCompleted = 10, .RatingDaysPlayed = 10, .RatingMatchesInterval = 10, .Enabled = true},
        .AppsFlyerConfig = {"debug"},
        .FriendshipConfig = {.MaxFriendship = 50, .MaxInviteFriendship = 30}};
}

AdsConfig MadeUpAdverts()
{
    const AdFormatConfig switchedOff{.Enabled = false, .AdUnit = {"value", "server", SmallestDuration}};
    const RewardedPlacementConfig placement{"name", true};
    // A spin without any prize categories, there only to fill its place in the rewarded settings.
    const Ref<Spin> spin = MakeRef<Spin>(Guid::New(), std::vector<Ref<SpinPrizeCategory>>());
    const RewardedConfig rewarded{switchedOff, {{"timed", false}, SmallestDuration, spin, 10, 10}, {placement, 1}, {placement, 2},
        {placement, 2}, placement};
    // The same switched-off format is used here twice and once more inside rewarded, so adverts
    // stay disabled although the placements are filled in.
    return {switchedOff, switchedOff, rewarded, {true, {0, 1}, {0, 1}, {0, 1}}};
}

Ref<NotificationConfig> MadeUpNotifications()
{
    const Tamber::NotificationElement element(
        "identificador", false, "id", "{}", Tamber::NotificationTrigger::Manual, "title", "body");
    const auto timed = MakeRef<ValdorTimeNotificationElement>(element, TimeSpan());
    const auto config = MakeRef<NotificationConfig>();
    // One element is shared by all six timed slots, and the three ranking slots below share
    // another, so changing an element through one slot would show in the others.
    config->DailySpin = config->CompleteMedalBar = timed;
    config->ChurnD2 = config->ChurnD3 = config->GameMode = config->IncompleteMedalBar = timed;
    config->RankingBegin = config->RankingRemind = config->RankingEnd
        = MakeRef<ValdorRankingNotificationElement>(element, TimeSpan());
    return config;
}

Ref<DailyMedalBarConfig> MadeUpMedalBar()
{
    std::vector<DailyMedalItem> milestones;
    // Makes ten steps, for 0 to 9 medals, and sets the flag on those at 3, 5 and 8.
    for (int medals = 0; medals < 10; medals++)
        milestones.push_back({medals, medals == 3 || medals == 5 || medals == 8});
    return MakeRef<DailyMedalBarConfig>(milestones, DateTimeProvider::UtcNow() + TimeSpan::FromMinutes(10));
}

} // namespace

// Members are initialised in the order the struct declares them, so StartTime has to stay declared
// before the two fields computed from it. Made at 12:00, this gives a start at 13:00, a join limit
// at 15:00 and an end at 16:00.
DebugConfigRanking::DebugConfigRanking()
    : StartTime(DateTimeProvider::UtcNow() + TimeSpan::FromHours(1)), JoinLimit(StartTime + TimeSpan::FromHours(2)),
      EndTime(StartTime + TimeSpan::FromHours(3))
{
}

Ref<RankingConfig> DebugConfigRanking::CreateRankingConfig() const
{
    const auto ranking = MakeRef<RankingConfig>();
    ranking->Enabled = true;
    ranking->Id = "DebugId";
    ranking->Start = StartTime;
    ranking->JoinLimit = JoinLimit;
    ranking->End = EndTime;
    ranking->Join = {CostCurrency, CostValue, CostValue};
    ranking->MedalPoints = {{MedalType::Gold, 10}, {MedalType::Silver, 5}, {MedalType::Bronze, 2}};
    // The spin ids are new on each call, so they can't be matched between two configurations.
    ranking->RankingReward.Rewards = {{.Coins = 100, .Position = 1, .Spin = Guid::New()},
        {.Coins = 10, .Gems = 10, .Position = 2, .Spin = Guid::New()}, {.Coins = 10, .Position = 3, .Spin = Guid::New()}};
    ranking->EventName = "Evento de debug";
    ranking->MaxPlayers = 12;
    return ranking;
}

Task<ServiceResponse> DebugConfigService::LoadConfig()
{
    // With no co_await or co_return this isn't a coroutine, so the exception leaves the call
    // itself and not the awaited task.
    throw InvalidOperationError("The debug configuration is never loaded.");
}

void DebugConfigService::SetupRankingConfig(const DebugConfigRanking& ranking)
{
    Built = MakeRef<IConfig>();
    Built->RankingConfig = ranking.CreateRankingConfig();
    Built->Global = MadeUpGlobals();
    Built->Env = {.ManageDataUrl = "url de coisa", .FaqUrl = "url faq"};
    Built->TimedReward.ShopDailySpin = MakeRef<DailySpin>(TimeSpan(), DateTimeProvider::UtcNow(), true, 10, 10);
    Built->AdsConfig = MadeUpAdverts();
    Built->Notification = MadeUpNotifications();
    Built->DailyMedalBar = MadeUpMedalBar();
}

} // namespace Kwex::Valdor
