#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/canvas/Theme.h"
#include "engine/graphics/DrawnLayer.h"
#include "engine/host/Engine.h"
#include "engine/platform/Window.h"
#include "engine/text/Label.h"
#include "framework/design/elements/DsImageSolid.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"

#include <benchmark/benchmark.h>

namespace Kwex::Tamber {
namespace {

/// Tiles of two themed elements each: a box, and a number on it.
class ThemedScreen {
public:
    explicit ThemedScreen(int tileCount)
    {
        Engine::Get<Window>().OpenUnseen();
        SceneObject& top = NewObject("Canvas");
        Shown = top.Add<Canvas>();
        const Ref<SceneObject> tile = ReadObjects(Authored::Parse(TileText, "tile"));
        for (int i = 0; i < tileCount; i++) {
            Tiles.emplace_back(Clone(*tile, &top));
            Rectangle::Require(*Tiles.back()).Put({0, 0}, {i % 16 * 80, i / 16 * 44}, {72, 36});
        }
    }

    /// Times a change with all that follows from it, up to the vertices on the device.
    void Time(benchmark::State& state, const std::function<void(int turn)>& change) const
    {
        int turn = 0;
        const auto frame = [&] {
            change(turn++);
            CanvasSystem::Current().Update();
            Shown->Drawing()->Bind();
        };
        while (turn < 100) // all letters are drawn and all lists have grown
            frame();
        for (auto _ : state)
            frame();
        state.counters["draws"] = double(Shown->Drawing()->Runs.size());
    }

    Engine Running{Folders::ThrowAway()};
    ObjectRef<Canvas> Shown;
    std::vector<ObjectRef<SceneObject>> Tiles;

private:
    static constexpr std::string_view TileText = R"({
        "components": [{"_t": "DsImageSolid", "Style": "small"}, {"_t": "DsLayoutChanger", "Layouts": {"Plain": {}, "Chosen": {
            ".": {"Solid": "button grape"}, "Text": {"Text": "number", "Colour": "white", "Rectangle": {"Fill": [0, 0, 7, 0]}}}}}],
        "children": [{"name": "Text", "components": [
            {"_t": "Label", "Text": "1234", "Alignment": "Centre"}, {"_t": "DsText", "Style": "label", "Colour": "ink"}]}]})";
};

/// Its yardstick is Canvas/DearImGui375Widgets: a fifth of that.
void ChangeOneText(benchmark::State& state)
{
    const ThemedScreen screen(250);
    Label& label = *screen.Tiles[100]->FindBelow<Label>();
    screen.Time(state, [&](int turn) { label.SetText(std::to_string(1000 + turn % 9000 * 7919 % 9000)); });
}
BENCHMARK(ChangeOneText)->Name("Design/OneTextAmong500Elements");

/// What counts is "draws".
void RestyleBoxes(benchmark::State& state)
{
    const ThemedScreen screen(250);
    const std::vector<std::string> shapes = Theme::Current().Numbers()["boxes"].Names();
    screen.Time(state, [&](int turn) {
        for (const ObjectRef<SceneObject>& tile : screen.Tiles) {
            DsImageSolid& solid = *tile->Find<DsImageSolid>();
            solid.SetSolidPreset(DsSolidComponent::OfPreset(shapes[std::size_t(turn++ % state.range(0)) % shapes.size()]));
            solid.UpdateDesign();
        }
    });
}
BENCHMARK(RestyleBoxes)->Name("Design/250BoxesOfSoManyPresets")->Arg(1)->Arg(10);

/// Each changes its box, and its text's style, colour and place. The goal is 4 ms.
void SwitchLayouts(benchmark::State& state)
{
    const ThemedScreen screen(200);
    screen.Time(state, [&](int turn) {
        for (const ObjectRef<SceneObject>& tile : screen.Tiles)
            tile->Find<DsLayoutChanger>()->ChangeTo(turn % 2 ? "Plain" : "Chosen");
    });
}
BENCHMARK(SwitchLayouts)->Name("Design/200EntriesSwitched");

} // namespace
} // namespace Kwex::Tamber
