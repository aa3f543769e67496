#include "benchmarks/support/FoldersWithTests.h"
#include "engine/base/Files.h"
#include "engine/graphics/Renderer.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/toys/ToyPictures.h"
#include "tests/scenes/RunnableScenes.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Orbis {
namespace {

constexpr int Rounds = 50;

/// The picture puts the scene's textures and meshes on the device. Steps aren't played: scene-tests does that.
void OpenDrawAndClose(const std::string& scene)
{
    const Task<> ready = RunnableScenes::Open(scene)->Finished();
    if (!StepUntil([&] { return ready.IsDone(); }, TimeSpan::FromSeconds(120)))
        throw Error("The scene did not open.");
    ready.Result();
    StepFor(TimeSpan::FromSeconds(1));
    Engine::Get<Renderer>().TakePicture();
    RunnableScenes::Close();
}

/// Goal: objects, tasks, textures and all else that the engine counts are back at the start value.
void OpenAndClose(benchmark::State& state, const std::string& scene)
{
    Engine engine(FoldersWithTests());
    Engine::Get<ToyPictures>().Shelf = FindProgramHome() / "build/toy-pictures";
    Engine::Get<Screen>().Resize(320, 180); // software draws it
    Engine::Get<Window>().OpenUnseen();
    Steps::ArePlayed = false;
    try {
        OpenDrawAndClose(scene); // makes what the engine keeps for good
        Census before = engine.TakeCensus();
        for (auto _ : state)
            OpenDrawAndClose(scene);
        Census after = engine.TakeCensus();
        if (after != before)
            throw Error(fmt::format("{} at the start, {} at the end", before, after));
        state.SetLabel(fmt::format(
            "{} objects, {} tasks, {} textures, as at the start", after["objects"], after["waiting tasks"], after["textures"]));
    } catch (const std::exception& error) {
        state.SkipWithError(error.what());
    }
}

[[maybe_unused]] const bool AreListed = [] {
    for (const std::string& scene : RunnableScenes::Names())
        benchmark::RegisterBenchmark(fmt::format("OpenedAndClosed{}Times/{}", Rounds, scene).c_str(), OpenAndClose, scene)
            ->Iterations(Rounds)
            ->Repetitions(1)
            ->UseRealTime()
            ->Unit(benchmark::kMillisecond);
    return true;
}();

} // namespace
} // namespace Orbis
