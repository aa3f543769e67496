#include "engine/assets/Templates.h"
#include "engine/host/Engine.h"
#include "engine/navigation/NavigationGraph.h"
#include "engine/objects/SceneObject.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <thread>

namespace Orbis {
namespace {

/// What a second of the race asks of the main thread: a rescan of the whole course, and one search a frame for 15 bots, each
/// 30 m long. Goal: under 2 ms in 99 of 100 frames.
void RescanAndSearch(benchmark::State& state)
{
    using Timer = std::chrono::steady_clock;
    constexpr int Bots = 15, FramesInASecond = 30;
    Engine engine(Folders::ThrowAway());
    NavigationGraph& graph = *Clone(*Template("templates/worlds/Cpr/Playfield.json"), nullptr).FindBelow<NavigationGraph>();
    const auto millisecondsOf = [](auto work) {
        const Timer::time_point start = Timer::now();
        work();
        return std::chrono::duration<double, std::milli>(Timer::now() - start).count();
    };
    const auto awaitScan = [&] {
        for (; graph.IsScanning(); std::this_thread::sleep_for(std::chrono::milliseconds(1)))
            engine.Step(0.0);
    };
    graph.Scan();
    awaitScan();

    std::vector<double> frames;
    float along = 0;
    for (auto _ : state) {
        graph.Centre.x += 0.01f; // or there would be nothing new to scan
        frames.push_back(millisecondsOf([&] { graph.Scan(); }));
        for (int bot = 0; bot < Bots; bot++) {
            along = Wrap(along + 23, 325);
            frames.push_back(millisecondsOf([&] {
                const Vector3 start = graph.NearestPoint({0, 4, along}).value();
                benchmark::DoNotOptimize(graph.FindPath(start, {0, 4, along + 30}));
            }));
        }
        frames.insert(frames.end(), FramesInASecond - Bots - 1, 0);
        awaitScan();
    }
    std::ranges::sort(frames);
    state.counters["ms in 99 of 100 frames"] = frames[frames.size() * 99 / 100];
    state.counters["worst"] = frames.back();
}

/// The time is that of the scan, on its worker.
BENCHMARK(RescanAndSearch)->Iterations(20)->UseRealTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Orbis
