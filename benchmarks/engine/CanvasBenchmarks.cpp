/*
 * Measures what one frame of a canvas costs after a given change, with layouts, meshes and
 * allocations counted beside the time. Time runs the frame: it applies the change, updates the
 * canvas system and binds the drawing. ChangeScreen feeds it the entries of a table, each on a
 * BusyScreen of its own, while RebuildPanels feeds it 500 panels that change all at once.
 * RebuildImmediately doesn't go through Time and builds a comparable interface in Dear ImGui. The
 * lambda at the end registers them all while the program starts.
 */
#include "benchmarks/support/Allocations.h"
#include "benchmarks/support/FoldersWithTests.h"
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Box.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/text/Label.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>
#include <imgui/imgui.h>

namespace Orbis {
namespace {

// Gives four digits for any turn from 0 up, so a label keeps its length while its text changes.
// 7919 shares no factor with 9000, so 9000 turns in a row give 9000 different numbers: turn 1
// gives 8919, turn 2 gives 15838 % 9000 + 1000 = 7838.
std::string Number(int turn)
{
    return std::to_string(1000 + turn % 9000 * 7919 % 9000);
}

/// A title, six wares, a ranking of 40 rows and a modal: about 500 rectangles.
struct BusyScreen {
    BusyScreen()
    {
        Engine::Get<Window>().OpenUnseen();
        Top = Instantiate("templates/canvas/Busy.json#Screen");
        Repeat(Top->At("Page/Middle/Wares"), 6);
        List = Rectangle::Of(Top->At("Page/Middle/Ranking/Window/Rows"));
        // The rows must exist before the loop below collects their labels; TwentyTexts needs at
        // least 20 of them.
        Repeat(List->Owner(), 40);
        for (const ObjectRef<SceneObject>& row : List->Owner().Children())
            Scores.push_back(row->At("Score").Find<Label>());
        Title = Top->At("Page/Head/Title").Find<Label>();
        Modal = Top->FindAt("Modal");
    }

    // Clones the first child until the parent has that many children, so there must be one to
    // start from. A parent that has enough already stays as it is.
    static void Repeat(SceneObject& parent, int count)
    {
        while (parent.ChildCount() < count)
            Clone(parent.Child(0), &parent);
    }

    // Declared first, so that it is running before the constructor asks for the window, and
    // outlives the references below.
    Engine Running{FoldersWithTests()};
    ObjectRef<SceneObject> Top;
    ObjectRef<SceneObject> Modal;
    ObjectRef<Rectangle> List;
    ObjectRef<Label> Title;
    std::vector<ObjectRef<Label>> Scores;
};

/// Times a change with all that follows from it, up to the vertices on the device.
void Time(benchmark::State& state, const Canvas& canvas, const std::function<void(int turn)>& change)
{
    CanvasSystem& system = CanvasSystem::Current();
    int turn = 0;
    const auto frame = [&] {
        change(turn++);
        system.Update();
        canvas.Drawing()->Bind();
    };
    while (turn < 200) // all letters are drawn and all lists have grown
        frame();

    // Counts are taken as differences, so the work of the warm-up turns drops out.
    const CanvasSystem::Counts before = system.Work();
    std::size_t allocations = 0;
    for (auto _ : state) {
        // Read close around the frame, so that allocations of the benchmark loop itself stay out
        // of the sum.
        const std::size_t known = AllocationCount();
        frame();
        allocations += AllocationCount() - known;
    }
    const CanvasSystem::Counts after = system.Work();
    const auto count
        = [&](const char* name, auto total) { state.counters[name] = {double(total), benchmark::Counter::kAvgIterations}; };
    count("allocations", allocations);
    count("layouts", after.Measured + after.Arranged - before.Measured - before.Arranged);
    count("meshes", after.Written - before.Written);
}

using Change = void (*)(BusyScreen& screen, int turn);

// The screen is built before the timed loop starts, and anew for each run, so no change meets what
// another one left behind.
void ChangeScreen(benchmark::State& state, std::string_view figure, Change change)
{
    BusyScreen screen;
    Time(state, *screen.Top->Find<Canvas>(), [&](int turn) { change(screen, turn); });
    state.SetLabel(fmt::format("beside: {}", figure));
}

struct NamedChange {
    const char* Name;
    std::string_view Figure;
    Change Apply;
};

// The lambdas capture nothing, which lets them become plain function pointers in a constant table.
// Each gets a rising turn and derives a new value from it, since setting the same value again
// might cost less.
constexpr NamedChange Changes[] = {
    {"Canvas/Idle", "idle", [](BusyScreen&, int) {}},
    {"Canvas/OneText", "one text", [](BusyScreen& screen, int turn) { screen.Scores[3]->SetText(Number(turn)); }},
    {"Canvas/OneTextThatMovesItsRow", "one text that moves its row",
        [](BusyScreen& screen, int turn) { screen.Title->SetText(turn % 2 ? "Valdor" : "Valdorissimo"); }},
    {"Canvas/TwentyTexts", "20 texts",
        [](BusyScreen& screen, int turn) {
            // Row 0 shows in one turn what row 1 showed in the turn before, so all 20 texts differ
            // from frame to frame.
            for (int row = 0; row < 20; row++)
                screen.Scores[std::size_t(row)]->SetText(Number(turn + row));
        }},
    {"Canvas/Scrolling", "scrolling the list",
        [](BusyScreen& screen, int turn) { screen.List->SetAnchoredPosition({0, turn % 500 * 3}); }},
    {"Canvas/AnotherWidth", "another width for all",
        [](BusyScreen&, int turn) { Engine::Get<Screen>().Resize(turn % 2 ? 1280 : 1400, 720); }},
    {"Canvas/ModalShownOrHidden", "modal shown or hidden",
        [](BusyScreen& screen, int turn) { screen.Modal->SetActive(turn % 2); }},
    {"Canvas/ModalFading", "modal fading",
        [](BusyScreen& screen, int turn) {
            // The screen is new and nothing else in this run shows the modal, so the fade does it
            // itself.
            screen.Modal->SetActive(true);
            // Climbs from 0 to 0.99 and starts over: turn 250 gives 0.5.
            screen.Modal->Find<CanvasGroup>()->SetAlpha(float(turn % 100) / 100);
        }},
};

void RebuildPanels(benchmark::State& state)
{
    Engine engine(Folders::ThrowAway());
    Engine::Get<Window>().OpenUnseen();
    SceneObject& top = NewObject("Canvas");
    const Canvas& canvas = top.Add<Canvas>();
    std::vector<ObjectRef<Box>> panels;
    for (int i = 0; i < 500; i++) {
        SceneObject& panel = top.AddChild("Panel");
        // 25 panels to a row and 20 rows: panel 26 lies at (50, 36), the last one at (1200, 684).
        panel.Add<Rectangle>().Put({0, 0}, {i % 25 * 50, i / 25 * 36}, {40, 30});
        panels.emplace_back(panel.Add<Box>())->SetStyle("button mint");
    }
    Time(state, canvas, [&](int turn) {
        for (const ObjectRef<Box>& panel : panels) {
            // The width runs from 40 to 47, below the spacing of 50, so neighbours never overlap.
            // It differs in each turn from the one before, which leaves no panel unchanged.
            panel->Place().SetSizeDelta({40 + turn % 8, 30});
            panel->SetAlpha(float(turn % 100) / 100);
        }
    });
}

/// The yardstick: what an interface costs that keeps nothing. It uploads nothing here.
void RebuildImmediately(benchmark::State& state)
{
    ImGui::CreateContext();
    ImGuiIO& settings = ImGui::GetIO();
    // Keeps ImGui from loading and saving window settings in a file.
    settings.IniFilename = nullptr;
    settings.DisplaySize = {1280, 720};
    // No rendering backend is set up here, so the font atlas has to be built by hand before the
    // first NewFrame.
    settings.Fonts->Build();
    std::array<bool, 125> ticked{};
    int turn = 0;
    for (auto _ : state) {
        ImGui::NewFrame();
        ImGui::SetNextWindowPos({0, 0});
        ImGui::SetNextWindowSize({1280, 720});
        ImGui::Begin("all", nullptr, ImGuiWindowFlags_NoTitleBar);
        for (int row = 0; row < int(ticked.size()); row++) {
            // ImGui tells widgets apart by label, and "Join" and "Ready" recur in each row; the
            // row number makes them distinct.
            ImGui::PushID(row);
            // Five groups share a line, so 125 groups of three widgets fill 25 lines.
            if (row % 5 > 0)
                ImGui::SameLine();
            ImGui::Text("Score %d", (turn + row) % 9000 * 7919 % 9000);
            ImGui::SameLine();
            ImGui::Button("Join");
            ImGui::SameLine();
            ImGui::Checkbox("Ready", &ticked[std::size_t(row)]);
            ImGui::PopID();
        }
        ImGui::End();
        ImGui::Render();
        turn++;
    }
    ImGui::DestroyContext();
    state.SetLabel("beside: immediate mode, 375 widgets");
}

// Its initialiser runs before main, which is what registers the benchmarks; the value itself is
// not read.
[[maybe_unused]] const bool AreListed = [] {
    for (const NamedChange& change : Changes)
        benchmark::RegisterBenchmark(change.Name, ChangeScreen, change.Figure, change.Apply);
    benchmark::RegisterBenchmark("Canvas/500PanelsRebuilt", RebuildPanels);
    benchmark::RegisterBenchmark("Canvas/DearImGui375Widgets", RebuildImmediately);
    return true;
}();

} // namespace
} // namespace Orbis
