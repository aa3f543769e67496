/*
 * Shows the ranking board, its entry, end and info modals, each with chosen points, prices and
 * themes. Samples of the board really join a ranking and then set the player, while those of the
 * entry and end modals write straight into the standing or the config that the services hold.
 * Either way the values are in place before the overlay opens.
 */
#include "framework/application/Lookups.h"
#include "game/domain/ranking/PlayerRanking.h"
#include "game/domain/ranking/RankingConfig.h"
#include "game/screens/ranking/RankingSceneData.h"
#include "tests/scenes/samples/ScreenSample.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// The switch comes first so that it holds when the ranking is joined. The theme is set last, after
// the join and the change of player, so that neither can replace it.
static Task<> JoinRankingWith(Ref<ScreenSample> sample, int points, RankingTheme theme)
{
    const Ref<IRankingService> ranking = GetService<IRankingService>();
    sample->Switch("ranking-ends 200000 220000"); // whatever the day of the week
    co_await ranking->RankingJoin();
    // Sixteen of the widest letter show how the board copes with a long name. Doubled braces come
    // out as single ones.
    co_await sample->SetPlayer(fmt::format(R"({{"RankingPoints": {}, "Name": "WWWWWWWWWWWWWWWW"}})", points));
    ranking->PlayerRanking()->Theme = theme;
}

static Task<> ShowRankingBoard(Ref<ScreenSample> sample, int points, RankingTheme theme, bool isFirstTime = false)
{
    co_await JoinRankingWith(sample, points, theme);
    // Set on each call, also to false, so the board never depends on what the flag was before.
    GetService<IRankingService>()->SetFirstShowRankingList(isFirstTime);
    sample->OpenOverlay(MakeRef<RankingSceneData>());
}

// Doesn't join, so there must already be a standing to write to. Position and prize are
// independent here, and the caller has to pick a pair that makes sense.
static void ShowRankingEnd(int position, bool hasPrize, RankingTheme theme)
{
    const Ref<PlayerRanking> standing = GetService<IRankingService>()->PlayerRanking();
    standing->Position = position;
    standing->HasPrize = hasPrize;
    standing->Theme = theme;
    ScreenSample::OpenOverlay(MakeRef<RankingEventEndModalSceneData>(), /*withVisibleOverlay=*/false);
}

static void ShowRankingEntry(Cost price, RankingTheme theme)
{
    // Changes the config that the service holds, so the price stays for whatever reads it later.
    GetService<IConfigService>()->Config()->RankingConfig->Join = price;
    GetService<IRankingService>()->PlayerRanking()->Theme = theme;
    ScreenSample::OpenOverlay(MakeRef<RankingEventEntryModalSceneData>(), /*withVisibleOverlay=*/false);
}

SCREEN_SAMPLE(RankingEvent)
{
    co_await ShowRankingBoard(sample, 40, RankingTheme::Star, /*isFirstTime=*/true);
}

SCREEN_SAMPLE(RankingMoonPrize)
{
    co_await ShowRankingBoard(sample, 9000, RankingTheme::Moon);
    co_await sample->Tap("SafeArea/Event/Podium/First");
}

SCREEN_SAMPLE(RankingCloudWaiting)
{
    // Has to come before ShowRankingBoard, which joins the ranking.
    sample->Switch("ranking-size 4");
    co_await ShowRankingBoard(sample, 12, RankingTheme::Cloud);
}

SCREEN_SAMPLE(RankingDonut)
{
    co_await ShowRankingBoard(sample, 1, RankingTheme::Donut);
}

SCREEN_SAMPLE(RankingDuckNoPoints)
{
    // No points at all, next to the single point of RankingDonut.
    co_await ShowRankingBoard(sample, 0, RankingTheme::Duck);
}

SCREEN_SAMPLE(RankingEventEntryModal)
{
    // Both amounts are 0, the case of an entry that costs nothing.
    co_return ShowRankingEntry({CostType::Coins, 0, 0}, RankingTheme::Star);
}

SCREEN_SAMPLE(RankingEntryForGems)
{
    co_return ShowRankingEntry({CostType::Gems, 25, 25}, RankingTheme::Moon);
}

SCREEN_SAMPLE(RankingEventEndModal)
{
    co_return ShowRankingEnd(1, /*hasPrize=*/true, RankingTheme::Duck);
}

SCREEN_SAMPLE(RankingEndWithoutPrize)
{
    co_return ShowRankingEnd(17, /*hasPrize=*/false, RankingTheme::Moon);
}

SCREEN_SAMPLE(RankingEventInfoModal)
{
    co_return sample->OpenOverlay(
        MakeRef<RankingEventInfoModalSceneData>(GetService<IConfigService>()->Config()->RankingConfig->EventName));
}

} // namespace Kwex::Valdor
