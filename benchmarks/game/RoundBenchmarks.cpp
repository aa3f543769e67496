#include "benchmarks/support/Clocks.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Window.h"
#include "tests/support/RoundTest.h"

#include <benchmark/benchmark.h>

#include <numeric>

namespace Kwex::Valdor {
namespace {

/// The bumper race at Low with all 16 pawns, which plays itself.
struct UnattendedRace final : RoundTest {
    explicit UnattendedRace(bool isDrawn)
    {
        if (isDrawn)
            Engine::Get<Window>().OpenUnseen();
        Begin({.Round = "Cpr", .Seed = 1}, RoundAlone::Player::Autopilot);
    }
    void TestBody() override {}

    using RoundTest::PlayFor;
    using RoundTest::PlayUntil;
    using RoundTest::Round;
};

/// Frames among the toadstools at 1280 by 720, while the field is still together. Each has its tick of the server.
void RaceFrames(benchmark::State& state, clockid_t clock)
{
    constexpr std::size_t Frames = 210;
    UnattendedRace race(true);
    Engine::Get<Renderer>().DrawsUnseen = true;
    race.PlayFor(1); // builds meshes and shaders

    std::vector<double> seconds;
    for (auto _ : state) {
        std::vector<double> stamps;
        race.PlayUntil([&] {
            if (clock == CLOCK_MONOTONIC)
                Engine::Get<Window>().WaitForDevice();
            stamps.push_back(SecondsOn(clock));
            return stamps.size() > Frames;
        });
        std::adjacent_difference(stamps.begin(), stamps.end(), stamps.begin());
        seconds.assign(stamps.begin() + 1, stamps.end());
        std::ranges::sort(seconds);
        state.SetIterationTime(seconds[seconds.size() / 2]);
    }
    state.counters["ms, 99 of 100"] = seconds[seconds.size() * 99 / 100] * 1e3;
    state.counters["draws"] = Engine::Get<Renderer>().Counts().Draws;
    state.SetLabel(clock == CLOCK_MONOTONIC ? "goal: twice CourseFrame/Low" : "goal: 3 ms");
}

/// The driver decides once for each process whether it rasterises, so ./bench starts this program once for either kind.
[[maybe_unused]] const auto* const ListedRaceFrames = (std::getenv("GALLIUM_NOOP")
        ? benchmark::RegisterBenchmark("RaceWithoutRasteriser/Low", RaceFrames, CLOCK_THREAD_CPUTIME_ID)
        : benchmark::RegisterBenchmark("RaceFrame/Low", RaceFrames, CLOCK_MONOTONIC))
                                                          ->UseManualTime()
                                                          ->Iterations(1)
                                                          ->Repetitions(1);

void RaceUnattended(benchmark::State& state)
{
    UnattendedRace race(false);
    const TimeSpan began = Clock::Current().RealTime();
    const double wall = SecondsOn(CLOCK_MONOTONIC);
    for (auto _ : state)
        race.Round->RunToEnd();
    state.counters["times real time"]
        = (Clock::Current().RealTime() - began).TotalSeconds() / (SecondsOn(CLOCK_MONOTONIC) - wall);
    state.SetLabel("goal: 5 times real time");
}
BENCHMARK(RaceUnattended)->UseRealTime()->Iterations(1)->Repetitions(1);

} // namespace
} // namespace Kwex::Valdor
