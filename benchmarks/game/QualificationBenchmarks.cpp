#include "engine/text/Label.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/qualification/QualificationSceneData.h"
#include "tests/support/ApplicationTest.h"
#include "tests/support/SampleRound.h"

#include <benchmark/benchmark.h>

#include <chrono>

namespace Kwex::Valdor {
namespace {

struct GameWithAStand final : ApplicationTest {
    GameWithAStand() { LaunchAndBoot(); }
    void TestBody() override {}

    /// Until the count shows, which it does when all stand.
    static void Fill()
    {
        GetPersistentObject<MatchFlowController>()->DebugSetQualificationState(
            MakeRef<QualificationSceneData>(SampleRound(8, 16)));
        StepUntil([] {
            return UnattendedPlayer::HasReached("Qualification")
                && !RunningGame::OnTop("SafeArea/Count/Text").Find<Label>()->Text().empty();
        });
    }
    using ApplicationTest::Step;
};

/// Goals: all stand within 1 s; then under 8 ms a frame. There is no picture here, so nothing is drawn.
void QualificationWith24Looks(benchmark::State& state)
{
    const GameWithAStand game;
    const auto start = std::chrono::steady_clock::now();
    game.Fill();
    state.counters["ms until all stand"]
        = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    for (auto _ : state)
        game.Step();
}
BENCHMARK(QualificationWith24Looks)->Iterations(600)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor
