/*
 * Measures the social screens: how the friends list grows with its number of cards, what a single
 * friend's change of presence costs, and whether repeated visits leave anything behind. Overlays
 * are opened and closed through small helpers that step the game until it has settled, so one call
 * covers a complete transition. Friends come from the test backend, which is told how many to
 * supply before a screen is opened.
 */
#include "benchmarks/game/GameAtHome.h"
#include "framework/application/Lookups.h"
#include "game/screens/friends/FriendsListController.h"
#include "game/screens/friends/FriendsSceneData.h"
#include "game/screens/profile/ChangeAvatarScene.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/screens/profile/nickname/NicknameModalScene.h"
#include "game/screens/settings/SettingsSceneData.h"

#include <benchmark/benchmark.h>
#include <fmt/ranges.h>

namespace Kwex::Valdor {
namespace {

// Each round waits up to 60 seconds for a screen to show and then plays one more second. The
// helpers below rely on this, as neither waits for the navigation itself.
void Settle()
{
    for (int call = 0; call < 2; ++call) { // a screen asks the backend once it has come in
        StepUntil([] { return bool(RunningGame::Showing()); }, TimeSpan::FromSeconds(60));
        StepFor(TimeSpan::FromSeconds(1));
    }
}

void Open(Ref<ISceneData> overlay)
{
    GetManager<SceneManager>()->OpenOverlay(std::move(overlay), false).Forget();
    Settle();
}

void CloseTopmost()
{
    GetManager<SceneManager>()->PopOverlay();
    Settle();
}

// Changes the backend first and then waits at real pace, because the friends reach the player from
// there. The result refers to the player's own list, so a caller that needs an entry for longer
// should copy it.
const std::vector<Guid>& GiveFriends(GameAtHome& game, std::int64_t count)
{
    const Ref<IPlayerLocal> player = GetService<IAccountService>()->PlayerLocal();
    game.Backend.Control(fmt::format("crowd last {}", count));
    StepUntil([&] { return std::ssize(player->Friendship->Friends) == count; }, TimeSpan::FromSeconds(20), Pace::Real);
    return player->Friendship->Friends;
}

void FriendsScreenOpenedAndClosed(benchmark::State& state)
{
    GameAtHome game;
    GiveFriends(game, state.range(0));
    for (auto _ : state) {
        Open(MakeRef<FriendsSceneData>(SourceScene::Home));
        CloseTopmost();
    }
    // The flags multiply the cards by the iterations, divide by the time and invert the result,
    // which gives seconds for each card. With 300 cards and 0.6 s for an iteration, that is 2 ms.
    // Opening and closing are included.
    state.counters["a card"]
        = {double(state.range(0)), benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert};
    state.SetLabel("goal: a card of 300 within 1.5 times one of 30");
}
BENCHMARK(FriendsScreenOpenedAndClosed)->Arg(30)->Arg(300)->Iterations(3)->Unit(benchmark::kMillisecond);

void OneOf300FriendsComesOrGoes(benchmark::State& state)
{
    GameAtHome game;
    // Copies the id of the last friend, so later changes to the list can't affect it.
    const Guid id = GiveFriends(game, 300).back();
    Open(MakeRef<FriendsSceneData>(SourceScene::Home));
    const ObjectRef<FriendsListController> list = Scenes::Current().Find<FriendsListController>();
    bool isOnline = false;
    for (auto _ : state) {
        // The flag flips before it is tested, so the first iteration connects the friend and the
        // second disconnects it. Over 100 iterations each happens 50 times, and every call is a
        // real change.
        if ((isOnline = !isOnline))
            list->OnFriendConnected(id);
        else
            list->OnFriendDisconnected(id);
        // The frame belongs to the measurement, as work that the list puts off until the next
        // update would otherwise go unseen.
        game.Running.Step(HeadlessFrameSeconds);
    }
    state.SetLabel("with its frame; goal: under 4 ms");
}
BENCHMARK(OneOf300FriendsComesOrGoes)->Iterations(100)->Unit(benchmark::kMillisecond);

void SocialScreensOpenedAndClosed50Times(benchmark::State& state)
{
    GameAtHome game;
    const Guid own = GetService<IAccountService>()->PlayerLocal()->Id;
    const auto visitAll = [own] {
        // The scene data is made anew for each visit and dies with the loop, so none of it is
        // still held here when the census is taken. Each overlay is closed before the next one
        // opens, so they never pile up.
        for (const Ref<ISceneData>& screen : std::vector<Ref<ISceneData>>{MakeRef<FriendsSceneData>(SourceScene::Home),
                 MakeRef<ProfileSceneData>(own, ProfileAnalyticsSourceElement::ProfileNavigation, SourceScene::Home),
                 MakeRef<ChangeAvatarSceneData>(), MakeRef<NicknameModalSceneData>(true, false), MakeRef<SettingsSceneData>()}) {
            Open(screen);
            CloseTopmost();
        }
    };
    visitAll(); // makes what is kept for good
    const Census before = game.Running.TakeCensus();
    for (auto _ : state)
        visitAll();
    // The baseline comes after one full visit, so what is created once and kept doesn't count.
    // Growth in any later visit makes the two differ, and the message prints both.
    if (const Census after = game.Running.TakeCensus(); after != before)
        state.SkipWithError(fmt::format("{} at the start, {} at the end", before, after).c_str());
    state.SetLabel("all that the engine counts is as at the start");
}
BENCHMARK(SocialScreensOpenedAndClosed50Times)->Iterations(50)->Repetitions(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor
