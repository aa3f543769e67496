#include "benchmarks/support/Clocks.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/platform/Window.h"
#include "game/debug/round/BenchmarkDrone.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/pawns/bots/RunnerBotController.h"
#include "tests/support/RoundTest.h"

#include <benchmark/benchmark.h>

#include <numeric>

namespace Kwex::Valdor {
namespace {

/// A round at Low with all 16 pawns, which plays itself.
struct UnattendedRace final : RoundTest {
    UnattendedRace(const std::string& round, bool isDrawn)
    {
        if (isDrawn)
            Engine::Get<Window>().OpenUnseen();
        Begin({.Round = round, .Seed = 1, .Players = 16}, RoundAlone::Player::Autopilot);
    }
    void TestBody() override {}

    using RoundTest::PlayFor;
    using RoundTest::PlayUntil;
    using RoundTest::Round;
};

/// The first frames of play at 1280 by 720, while the field is still together. Each has its tick of the server.
void RaceFrames(benchmark::State& state, const std::string& round, clockid_t clock)
{
    constexpr std::size_t Frames = 210;
    UnattendedRace race(round, true);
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
    const char* const ownGoal = round == "Cpr" ? "goal: 3 ms" : "goal: 1.5 times RaceWithoutRasteriser/Low";
    state.SetLabel(clock == CLOCK_MONOTONIC ? "goal: twice CourseFrame/Low" : ownGoal);
}

/// The driver decides once for each process whether it rasterises, so ./bench starts this program once for either kind.
[[maybe_unused]] const bool ListedRaceFrames = [] {
    constexpr std::pair<const char*, const char*> Rounds[] = {
        {"Race", "Cpr"},
        {"GardenDoors", "Trv"},
        {"BeachDoors", "Trvs"},
        {"Cannons", "Trc"},
        {"FlagTrail", "Ctv"},
        {"Letters", "Wlf"},
        {"LettersAtNight", "Wlfn"},
        {"Patterns", "Ptr"},
        {"PatternsOnTheLake", "Ptrc"},
        {"Flags", "Ctf2"},
        {"TimedFlags", "Ctfs"},
        {"Tag", "Jkp"},
        {"Coins", "Sup"},
        {"Platforms", "Sws"},
        {"Snakes", "Mvw"},
        {"MemoryDoors", "Mmd"},
    };
    const bool rasterises = !std::getenv("GALLIUM_NOOP");
    for (const auto& [name, round] : Rounds)
        benchmark::RegisterBenchmark((name + std::string(rasterises ? "Frame/Low" : "WithoutRasteriser/Low")).c_str(), RaceFrames,
            round, rasterises ? CLOCK_MONOTONIC : CLOCK_THREAD_CPUTIME_ID)
            ->UseManualTime()
            ->Iterations(1)
            ->Repetitions(1);
    return true;
}();

/// The drone's circle above a playfield in play, in full HD.
void DroneFrames(benchmark::State& state, const std::string& round)
{
    UnattendedRace race(round, true);
    race.PlayFor(1);
    BenchmarkDrone& drone = *Instantiate("templates/debug/round/Playfield.json").FindBelow<BenchmarkDrone>();
    drone.Increment = 0; // the waypoints alone, which build meshes and shaders
    drone.RenderCameras();
    drone.Increment = 0.5f;
    for (auto _ : state) {
        const double seconds = drone.RenderCameras() / 1e3;
        state.SetIterationTime(seconds / drone.RenderedFrames());
    }
    state.SetLabel("no goal; beside CourseFrame/Low, which has 1280 by 720");
}

[[maybe_unused]] const bool ListedDroneFrames = [] {
    if (!std::getenv("GALLIUM_NOOP"))
        for (const char* const round :
            {"Cpr", "Trv", "Trvs", "Trc", "Ctv", "Wlf", "Wlfn", "Ptr", "Ptrc", "Ctf2", "Ctfs", "Jkp", "Sup", "Sws", "Mvw", "Mmd"})
            benchmark::RegisterBenchmark(("DroneFrame/" + std::string(round)).c_str(), DroneFrames, round)
                ->UseManualTime()
                ->Iterations(1)
                ->Repetitions(1);
    return true;
}();

/// Half a minute in which the bots open holes. It does their manager's work, so as to time the main thread's share of it: a rescan
/// each second, and then one bot's search in each frame.
void LetterFloorRescans(benchmark::State& state)
{
    constexpr std::size_t FramesInASecond = 50, Frames = 30 * FramesInASecond;
    UnattendedRace race("Wlfn", false);
    race.PlayFor(1);
    BaseBotManager::Instance->StopScanning();
    NavigationGraph& graph = *NavigationGraph::Active();
    std::vector<double> seconds;
    for (auto _ : state)
        race.PlayUntil([&] {
            const std::size_t beat = seconds.size() % FramesInASecond;
            const auto bots = BaseBotManager::Instance->LiveBots();
            const double before = SecondsOn(CLOCK_THREAD_CPUTIME_ID);
            if (beat == 0) {
                graph.Scan();
            } else if (beat <= bots.size() && bots[beat - 1]->HasTarget()) {
                RunnerBotController& bot = *bots[beat - 1];
                benchmark::DoNotOptimize(graph.FindPath(bot.Position(), bot.GetTarget()->Position()));
                bot.SearchTarget(); // its own comes a frame later
            }
            seconds.push_back(SecondsOn(CLOCK_THREAD_CPUTIME_ID) - before);
            return seconds.size() == Frames;
        });
    std::ranges::sort(seconds);
    state.counters["ms, 99 of 100"] = seconds[Frames * 99 / 100] * 1e3;
    state.counters["ms, worst"] = seconds.back() * 1e3;
    state.SetLabel("goal: under 4 ms in 99 of 100");
}
BENCHMARK(LetterFloorRescans)->UseRealTime()->Iterations(1)->Repetitions(1);

void RaceUnattended(benchmark::State& state)
{
    UnattendedRace race("Cpr", false);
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
