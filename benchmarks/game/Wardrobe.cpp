/*
 * Visits a screen again and again in a running game and checks that the engine's counts end where
 * they began. Each visit function drives one screen from home, and the shared benchmark waits for
 * home, lets it rest, and compares a census from before the timed loop with one from after it. The
 * visits reach the game through global managers, so they need the GameAtHome that the benchmark
 * makes first.
 */
#include "benchmarks/game/GameAtHome.h"
#include "engine/input/Hand.h"
#include "game/pawns/characters/CharacterCustomize.h"
#include "game/screens/customization/CustomizationScene.h"
#include "game/screens/home/HomeScene.h"
#include "game/screens/productreceivedcontainer/ProductReceivedContainerScene.h"
#include "tests/scenes/samples/SampleContainers.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Kwex::Valdor {
namespace {

// `isReady` is asked only while Screen is showing, so it may look for objects that exist nowhere
// else.
template <class Screen>
void AwaitOnTop(const std::function<bool()>& isReady = [] { return true; })
{
    if (!StepUntil([&] { return RunningGame::Showing<Screen>() && isReady(); }, TimeSpan::FromSeconds(60)))
        throw Error("A screen did not come.");
}

void VisitWardrobe()
{
    GetManager<SceneManager>()->Push(MakeRef<CustomizationSceneData>(SourceScene::Home));
    AwaitOnTop<CustomizationScene>([] { return Scenes::Current().Find<CharacterCustomize>()->PawnLoaded(); });
    GetManager<SceneManager>()->Pop();
}

void OpenChest()
{
    const auto grant = SampleGrants::Of(SampleGrants::Chest(ChestRarity::Legendary));
    GetManager<SceneManager>()->OpenOverlay(MakeRef<ProductReceivedContainerSceneData>(grant)).Forget();
    for (const std::string button : {"Screen/SafeArea/Open", "Screen/SafeArea/Finish/Button"}) {
        AwaitOnTop<ProductReceivedContainerScene>([&] { return Hand::CanTap(RunningGame::OnTop(button)); });
        Hand::Tap(RunningGame::OnTop(button)).Forget();
    }
}

void LeavesNothingBehind50Times(benchmark::State& state, void (*visit)())
{
    GameAtHome game;
    const auto visitAndRest = [visit] {
        visit();
        AwaitOnTop<HomeScene>();
        // Both censuses follow the same rest, so work that ends soon after a visit isn't taken for
        // a leftover.
        StepFor(TimeSpan::FromSeconds(3));
    };
    visitAndRest(); // makes what is kept for good
    const Census before = game.Running.TakeCensus();
    for (auto _ : state)
        visitAndRest();
    // One comparison covers all visits: a single object left by each of 50 shows as a difference
    // of 50.
    if (const Census after = game.Running.TakeCensus(); after != before)
        state.SkipWithError(fmt::format("{} at the start, {} at the end", before, after).c_str());
    state.SetLabel("all that the engine counts is as at the start");
}
BENCHMARK_CAPTURE(LeavesNothingBehind50Times, Wardrobe, VisitWardrobe)
    ->Iterations(50)
    ->Repetitions(1)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(LeavesNothingBehind50Times, Chest, OpenChest)->Iterations(50)->Repetitions(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor
