/*
 * Measures the shop and the reveal of a legendary outfit in three ways: the time of a frame in the
 * open shop, what remains after many visits, and the cost of drawing the reveal compared with the
 * launch screen. Two helpers bring the game to the wanted screen by stepping it, and the
 * benchmarks share them. The reveal is always opened over the shop, so the shop has to be open
 * first.
 */
#include "benchmarks/game/GameAtHome.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Window.h"
#include "game/screens/rewards/RevealGrant.h"
#include "game/screens/shop/ShopScene.h"
#include "tests/scenes/samples/SampleGrants.h"
#include "tests/support/ApplicationTest.h"

#include <benchmark/benchmark.h>
#include <fmt/ranges.h>

#include <chrono>

namespace Kwex::Valdor {
namespace {

void OpenShopWithItsCards()
{
    GetManager<SceneManager>()->Push(
        MakeRef<ShopSceneData>(ShopAnalyticsSourceElement::AddGems, SourceScene::Home, ShopInitTab::Default));
    // The scene alone isn't enough, as the offers become active separately. The order matters too:
    // the path is looked up only once the shop is showing.
    const auto hasCards = [] {
        return RunningGame::Showing<ShopScene>() && RunningGame::OnTop("SafeArea/Page/Fade/Window/List/Offers/Daily").IsActive();
    };
    // Throwing ends the run here, as the numbers would otherwise describe some other screen.
    if (!StepUntil(hasCards, TimeSpan::FromSeconds(60)))
        throw Error("The shop did not open.");
    StepFor(TimeSpan::FromSeconds(1));
}

void RevealLegendaryOutfit()
{
    const GrantedProducts outfit{.CharacterSkinContents = {SampleGrants::Outfit(CharacterSkinRarity::Legendary)}};
    // The task of the reveal is not awaited. The steps that follow carry it forward until its
    // overlay is up, and one more second lets it settle.
    RevealGrant(MakeRef<GameContent>(outfit), ProductReceivedOrigin::Unknown).Forget();
    StepUntil([] { return GetManager<SceneManager>()->HasOverlay(); }, TimeSpan::FromSeconds(60));
    StepFor(TimeSpan::FromSeconds(1));
}

void ShopWithPreviewsFlicking(benchmark::State& state)
{
    GameAtHome game;
    OpenShopWithItsCards();
    for (auto _ : state)
        game.Running.Step(HeadlessFrameSeconds);
    state.SetLabel("a frame, without the rasteriser; goal: under 1 ms");
}
BENCHMARK(ShopWithPreviewsFlicking)->Iterations(1000)->Unit(benchmark::kMicrosecond);

void ShopAndRevealOpenedAndClosed50Times(benchmark::State& state)
{
    GameAtHome game;
    const auto visit = [] {
        OpenShopWithItsCards();
        RevealLegendaryOutfit();
        // The reveal lies on top, so the first click on back closes it and the second closes the
        // shop.
        for (int screen = 0; screen < 2; screen++) {
            RunningGame::Showing()->OnBackClick();
            StepFor(TimeSpan::FromSeconds(2));
            // The condition is never true, so this simply lets 100 ms of real time pass. The
            // simulated steps before it may take far less than that, too little for calls that are
            // answered in real time.
            StepUntil([] { return false; }, TimeSpan::FromMilliseconds(100), Pace::Real); // for the calls that follow
        }
    };
    visit(); // makes what is kept for good
    const Census before = game.Running.TakeCensus();
    for (auto _ : state)
        visit();
    // Any difference fails the benchmark. One object left behind by each visit would show as 50
    // more at the end.
    if (const Census after = game.Running.TakeCensus(); after != before)
        state.SkipWithError(fmt::format("{} at the start, {} at the end", before, after).c_str());
    state.SetLabel("all that the engine counts is as at the start");
}
BENCHMARK(ShopAndRevealOpenedAndClosed50Times)->Iterations(50)->Repetitions(1)->Unit(benchmark::kMillisecond);

struct GameDrawnAtLow final : ApplicationTest {
    // The window is opened on construction, before either method launches the game, so the
    // renderer has something to draw to.
    GameDrawnAtLow() { Engine::Get<Window>().OpenUnseen(); }
    void TestBody() override {}

    static double FrameMilliseconds()
    {
        constexpr int Warming = 5; // builds meshes and shaders
        constexpr int Frames = 30;
        Engine::Get<Quality>().SetLevel(QualityLevel::Low);
        Engine::Get<Renderer>().DrawsUnseen = true;
        std::chrono::steady_clock::time_point start;
        // Counts from -5 to 29, so 35 frames are drawn. The clock starts at frame 0, and the time
        // is divided by the 30 frames after it.
        for (int frame = -Warming; frame < Frames; frame++) {
            if (frame == 0)
                start = std::chrono::steady_clock::now();
            Step();
            // Waiting for the device in every frame puts the drawing itself into the time, not
            // just the issuing of its commands.
            Engine::Get<Window>().WaitForDevice();
        }
        Engine::Get<Renderer>().DrawsUnseen = false;
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() / Frames;
    }

    static double LaunchFrame()
    {
        Launch();
        StayAtLaunch();
        return FrameMilliseconds();
    }

    static double RevealFrame()
    {
        LaunchAndBoot();
        OpenShopWithItsCards();
        RevealLegendaryOutfit();
        return FrameMilliseconds();
    }
};

void LegendaryRevealInSoftware(benchmark::State& state)
{
    for (auto _ : state) {
        // Each temporary game is destroyed at the end of its statement, so the launch game is gone
        // before the next one boots. The methods are static, but the object is needed for what its
        // constructor and destructor do.
        const double launch = GameDrawnAtLow().LaunchFrame();
        const double reveal = GameDrawnAtLow().RevealFrame();
        state.counters["launch, ms"] = launch;
        state.counters["reveal, ms"] = reveal;
        // Dividing by the launch frame takes out most of the machine's speed: 12 ms against 8 ms
        // gives 1.5, which is within the goal of 2.
        state.counters["ratio"] = reveal / launch;
    }
    state.SetLabel("a frame at Low, over the shop; goal: at most twice the launch screen's");
}
BENCHMARK(LegendaryRevealInSoftware)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor
