/*
 * Measures what it costs to give 200 labels new text, once for the key assignment alone and once
 * with the canvas update that follows it. Both benchmarks set up the same fixture, which boots the
 * game, clones one label into a grid and collects the short texts. Each pass then takes the next
 * 200 keys, starting where the last pass stopped.
 */
#include "engine/canvas/CanvasSystem.h"
#include "engine/objects/Clone.h"
#include "game/services/texts/ITextService.h"
#include "game/widgets/TextController.h"
#include "tests/support/ApplicationTest.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {
namespace {

constexpr int LabelCount = 200;

/// The booted game with a grid of labels, each of which gets another of the game's one-line texts at every turn.
struct ScreenOfTexts final : ApplicationTest {
    ScreenOfTexts()
    {
        LaunchAndBoot();
        SceneObject& grid = Build(R"({"template": "templates/shell/ScreenCanvas.json", "children": [
            {"name": "Grid", "components": [{"_t": "Rectangle", "Fill": true}, {"_t": "GridGroup", "CellSize": [400, 40]}],
             "children": [{"components": [{"_t": "Label"}, {"_t": "TextController", "IgnoreTextKey": true}]}]}]})")
                                .At("Grid");
        // The label from the template counts as the first, so 199 clones are made, and the
        // controllers are collected only once the grid is full.
        while (grid.ChildCount() < LabelCount)
            Clone(grid.Child(0), &grid);
        for (const ObjectRef<SceneObject>& label : grid.Children())
            Labels.push_back(label->Find<TextController>());

        const Ref<ITextService> texts = GetService<ITextService>();
        for (const EnumerationName& name : TypeOf<TextKey>().Names)
            if (const auto key = static_cast<TextKey>(name.Value); key != TextKey::unknown && texts->GetString(key).size() <= 30)
                Keys.push_back(key);
        Step();
    }
    void TestBody() override {}

    void Relabel()
    {
        // Next is never reset. With 350 keys, the second pass starts at key 200 and wraps to key 0
        // after 150 labels. Keys must not be empty, because its size is the divisor.
        for (const ObjectRef<TextController>& label : Labels)
            label->SetTextKey(Keys[Next++ % Keys.size()]);
    }

    std::vector<ObjectRef<TextController>> Labels;
    std::vector<TextKey> Keys;
    std::size_t Next = 0;
};

void Relabel200Texts(benchmark::State& state)
{
    ScreenOfTexts screen;
    for (auto _ : state)
        screen.Relabel();
    state.SetLabel("from the keys into the labels; goal: under 1 ms");
}
BENCHMARK(Relabel200Texts)->Iterations(1000)->Unit(benchmark::kMicrosecond);

void Relabel200TextsUpToTheVertices(benchmark::State& state)
{
    ScreenOfTexts screen;
    const auto frame = [&] {
        screen.Relabel();
        CanvasSystem::Current().Update();
    };
    // Each frame moves Next on by 200, so 450 keys take three untimed frames. Without them, the
    // first use of each letter would fall into the timed loop.
    while (screen.Next < screen.Keys.size()) // all letters are in the atlas
        frame();
    for (auto _ : state)
        frame();
    state.SetLabel("with shaping, layout and meshes");
}
BENCHMARK(Relabel200TextsUpToTheVertices)->Iterations(300)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Kwex::Valdor
