#include "benchmarks/support/Clocks.h"
#include "benchmarks/support/FoldersWithTests.h"
#include "engine/assets/Templates.h"
#include "engine/graphics/Quality.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <cstdlib>

namespace Orbis {
namespace {

/// Frames overlap on the device, so they are timed in batches.
constexpr int Batch = 20;

/// The middle one counts, as in the reference program. Few: without its rasteriser the driver frees nothing.
constexpr std::size_t Batches = 11;

/// Whole frames of the race course with ten runners at 1280 by 720.
void DrawCourse(benchmark::State& state, QualityLevel level, std::string_view figure, clockid_t clock)
{
    Engine engine(FoldersWithTests());
    Engine::Get<Window>().OpenUnseen();
    Engine::Get<Quality>().SetLevel(level);
    Engine::Get<Renderer>().DrawsUnseen = true;
    Instantiate("templates/sceneries/Course.json");
    const auto drawBatch = [&] {
        for (int frame = 0; frame < Batch; frame++)
            engine.Step(1 / 60.0);
        Engine::Get<Window>().WaitForDevice();
    };
    drawBatch(); // builds meshes and shaders
    for (auto _ : state) {
        std::array<double, Batches> seconds{};
        for (double& batch : seconds) {
            batch = -SecondsOn(clock);
            drawBatch();
            batch += SecondsOn(clock);
        }
        std::ranges::sort(seconds);
        state.SetIterationTime(seconds[Batches / 2]);
    }
    state.SetItemsProcessed(state.iterations() * Batch);
    state.SetLabel(fmt::format("beside: course {}, {}", figure, NameOf(level)));
    state.counters["draws"] = Engine::Get<Renderer>().Counts().Draws;
}

/// The driver decides once for each process whether it rasterises, so ./bench starts this program once for either kind.
[[maybe_unused]] const bool AreListed = [] {
    const bool rasterises = std::getenv("GALLIUM_NOOP") == nullptr;
    for (const QualityLevel level : {QualityLevel::Low, QualityLevel::Middle, QualityLevel::High}) {
        const std::string name = fmt::format("Course{}/{}", rasterises ? "Frame" : "WithoutRasteriser", NameOf(level));
        const clockid_t clock = rasterises ? CLOCK_MONOTONIC : CLOCK_THREAD_CPUTIME_ID;
        benchmark::RegisterBenchmark(name.c_str(), DrawCourse, level, rasterises ? "frame" : "CPU", clock)
            ->UseManualTime()
            ->Iterations(1)
            ->Repetitions(rasterises ? 3 : 5);
    }
    return true;
}();

} // namespace
} // namespace Orbis
