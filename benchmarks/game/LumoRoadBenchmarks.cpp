/*
 * Flings through a lengthened Lumo road from one end to the other and reports the slowest frame,
 * along with the cells and materials gained on the way. The road is lengthened before its scene is
 * pushed, so the list is built from all 300 levels.
 */
#include "benchmarks/game/GameAtHome.h"
#include "benchmarks/support/Clocks.h"
#include "engine/widgets/RecyclingList.h"
#include "engine/widgets/ScrollView.h"
#include "game/domain/road/TrackLevels.h"
#include "game/screens/lumoroad/LumoRoadScene.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {

namespace {

constexpr int LongRoadLevels = 300;
constexpr float FlingPerFrame = 120;

/// The backend's levels, over and over.
void LengthenRoad()
{
    std::vector<Ref<Level>>& levels = GetService<ILumoRoadService>()->TrackLevels()->Levels;
    // Empties the service's own list in place and keeps the old levels to copy from.
    const std::vector<Ref<Level>> given = std::exchange(levels, {});
    for (int i = 0; i < LongRoadLevels; i++) {
        // The last given level stays last, and the others repeat before it. With 51 given, the
        // level at index 50 copies the first again and the one at 299 copies the last. At least
        // two are needed, or the remainder would divide by zero.
        const Level& model = i + 1 == LongRoadLevels ? *given.back() : *given[i % (given.size() - 1)];
        levels.push_back(MakeRef<Level>(i + 1, model.XpToLevelUp, model.Reward));
    }
}

void LumoRoadOf300LevelsEndToEnd(benchmark::State& state)
{
    GameAtHome game;
    LengthenRoad();
    GetManager<SceneManager>()->Push(MakeRef<LumoRoadSceneData>(SourceScene::Home));
    if (!StepUntil([] { return bool(RunningGame::Showing<LumoRoadScene>()); }, TimeSpan::FromSeconds(10)))
        return state.SkipWithError("The road did not open.");
    RecyclingList& list = *RunningGame::OnTop("Road/List").Find<RecyclingList>();
    const int cells = list.LiveCellCount();
    const std::size_t materials = game.Running.TakeCensus()["materials"];
    double worst = 0;
    // The extra step makes the last jump reach the end: a range of 1000 is visited up to 1080.
    for (auto _ : state)
        for (float offset = 0; offset < list.View().Range().x + FlingPerFrame; offset += FlingPerFrame) {
            const double start = SecondsOn();
            list.View().JumpTo(0, offset);
            game.Running.Step(HeadlessFrameSeconds);
            worst = std::max(worst, SecondsOn() - start);
        }
    state.counters["worst frame, ms"] = worst * 1000;
    state.counters["cells gained"] = list.LiveCellCount() - cells;
    state.counters["materials gained"] = double(game.Running.TakeCensus()["materials"]) - double(materials);
    state.SetLabel("goals: under 16 ms; nothing gained but the loop item's material");
}
BENCHMARK(LumoRoadOf300LevelsEndToEnd)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace Kwex::Valdor
