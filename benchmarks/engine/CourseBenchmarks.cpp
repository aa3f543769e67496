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

/// Whole frames of the race course with ten runners at 1280 by 720.
void DrawCourse(benchmark::State& state, QualityLevel level, std::string_view figure)
{
    Engine engine(Folders::ThrowAway());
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
    for (auto _ : state)
        drawBatch();
    state.SetItemsProcessed(state.iterations() * Batch);
    state.SetLabel(fmt::format("beside: course {}, {}", figure, NameOf(level)));
    state.counters["draws"] = Engine::Get<Renderer>().Counts().Draws;
}

/// The driver decides once for each process whether it rasterises, so ./bench starts this program once for either kind.
[[maybe_unused]] const bool AreListed = [] {
    const bool rasterises = std::getenv("GALLIUM_NOOP") == nullptr;
    for (const QualityLevel level : {QualityLevel::Low, QualityLevel::Middle, QualityLevel::High}) {
        const std::string name = fmt::format("Course{}/{}", rasterises ? "Frame" : "WithoutRasteriser", NameOf(level));
        auto* const listed = benchmark::RegisterBenchmark(name.c_str(), DrawCourse, level, rasterises ? "frame" : "CPU");
        if (rasterises)
            listed->UseRealTime()->Iterations(2);
        else
            listed->Iterations(11); // few: without its rasteriser the driver frees nothing
    }
    return true;
}();

} // namespace
} // namespace Orbis
