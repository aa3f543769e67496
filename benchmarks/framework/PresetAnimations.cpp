/*
 * Measures preset animations in running scenes: the cost of a frame full of tweens, the time to
 * open an animated screen, and what remains after opening and closing it many times. Bench writes
 * the screen's template and shader as content and plays them through once, so the baselines that
 * the benchmarks take afterwards do not include the first opening. Scenes are assembled as JSON
 * text with Repeated, and time passes only when a benchmark steps the engine.
 */
#include "benchmarks/support/Allocations.h"
#include "engine/assets/Templates.h"
#include "engine/graphics/Shaders.h"
#include "framework/motion/KinomatorBase.h"
#include "tests/support/EngineTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace Kwex::Tamber {
namespace {

constexpr double FrameSeconds = 1.0 / 60;
constexpr int CardCount = 50;
constexpr int ShiningCards = 3;
// With the card itself that makes 20 objects, and 50 cards make the 1,000.
constexpr int PartsOfACard = 19;

// Puts the comma before every item but the first, so the result fits between JSON brackets without
// a trailing one. A count of 0 gives an empty string.
std::string Repeated(int count, const std::function<std::string(int)>& make)
{
    std::string all;
    for (int index = 0; index < count; index++)
        all += (index > 0 ? "," : "") + make(index);
    return all;
}

struct Bench final : EngineTest {
    using EngineTest::Build;

    /// 1,000 objects on 50 cards. Each card has a picture with a material, which only three of them animate.
    Bench()
    {
        WriteContent(
            "shaders/Dial.glsl", "#include \"Layer.glsl\"\nuniform float _Dial; // = 1\nvec4 paint() { return vec4(_Dial); }\n");
        // One picture with the material, three labels and fifteen solid images make the 19. All
        // cards share this text.
        const std::string parts = Repeated(PartsOfACard, [](int index) -> std::string {
            if (index == 0)
                return R"({"components": [{"_t": "Image", "Material": "shaders/Dial.glsl"}]})";
            if (index <= 3)
                return R"({"components": [{"_t": "Label", "Text": "Ware"}, {"_t": "DsText"}]})";
            return R"({"components": [{"_t": "DsImageSolid", "Style": "small sky"}]})";
        });
        const std::string cards = Repeated(CardCount, [&](int index) {
            const char* const shine
                = R"("Intro": {"FirstChild": {"MaterialPropertyFloat": {"Property": "_Dial", "To": 0, "Time": 0.3}}})";
            // Doubled braces are fmt's escape for a single one, so the Presets value becomes the
            // inserted text in one pair of braces. Cards from the fourth on insert nothing and get
            // an empty object.
            return fmt::format(R"({{"components": [{{"_t": "Box", "Style": "card paper"}}, {{"_t": "CanvasGroup"}},
                {{"_t": "Kinomator", "Set": "motion/Card.json", "Presets": {{{}}}}}], "children": [{}]}})",
                index < ShiningCards ? shine : "", parts);
        });
        WriteContent("Screen.json",
            R"({"components": [{"_t": "Canvas"}, {"_t": "GridGroup"},
            {"_t": "KinomatorHolder", "AutoFindOnPlay": true, "OffsetDelay": 0.04, "OffsetLimit": 0.28}], "children": [)"
                + cards + "]}");
        OpenAndClose();
    }

    void TestBody() override {}

    /// The outro cuts the intro short for the later cards, and the screen goes while some of it still plays.
    static void OpenAndClose()
    {
        SceneObject& screen = Instantiate("Screen.json");
        for (const KinomationPreset preset : {KinomationPreset::Intro, KinomationPreset::Outro}) {
            screen.Find<KinomatorBase>()->PlayAnimation(preset, screen, [] {});
            // Four frames of 0.09 s give each preset 0.36 s. The outro follows without a pause,
            // and Destroy comes straight after its last frame.
            for (int frame = 0; frame < 4; frame++)
                Engine::Current().Step(0.09);
        }
        screen.Destroy();
        Step(2);
    }
};

/// Whole frames, with the canvas's work for all that moves.
void PresetTweens(benchmark::State& state, const char* components, const char* timelines, int tweensOfAnObject)
{
    const Bench bench;
    // Keeps the total at 2000 tweens: 4 on each object give 500 objects, 2 give 1,000.
    const std::string objects = Repeated(2000 / tweensOfAnObject, [&](int) {
        return fmt::format(
            R"({{"components": [{}, {{"_t": "Kinomator", "PlayOnStart": true, "Presets": {{"Intro": {{"Loop": true, "Main": {{{}}}}}}}}}]}})",
            components, timelines);
    });
    bench.Build(R"({"components": [{"_t": "Canvas"}], "children": [)" + objects + "]}");
    // 90 frames are 1.5 s, longer than the 1 s of the timelines, so the loops have come round once
    // before the allocations are counted.
    for (int frame = 0; frame < 90; frame++)
        Engine::Current().Step(FrameSeconds);

    const std::size_t before = AllocationCount();
    for (auto _ : state)
        Engine::Current().Step(FrameSeconds);
    const std::size_t allocations = AllocationCount() - before;
    // kAvgIterations divides the total by the iterations, which makes it allocations per frame.
    state.counters["allocations"] = benchmark::Counter(double(allocations), benchmark::Counter::kAvgIterations);
    state.SetLabel("with the canvas's work; goal: under 0.5 ms, no allocation");
}
// The last argument must equal the number of timelines in the text above it, or the case no longer
// runs the 2000 tweens in its name.
BENCHMARK_CAPTURE(PresetTweens, 2000 on 500 boxes,
    R"({"_t": "Rectangle"}, {"_t": "Box", "Style": "card paper"}, {"_t": "CanvasGroup"})",
    R"("AnchoredPosition": {"To": [0, 28], "Time": 1, "Overshoot": 0.09}, "Scale": {"To": 2, "Time": 1, "Ease": "OutBack"},
       "Rotation": {"To": 10, "Time": 1, "Ease": "InOutSine"}, "Fade": {"To": 0.2, "Time": 1})",
    4)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PresetTweens, 2000 blends of 1000 themed boxes,
    R"({"_t": "Rectangle"}, {"_t": "DsImageSolid", "Style": "card paper"})",
    R"("DsImageSolidColor": {"To": {"Fill": "mint", "Outline": "ink"}, "Time": 1}, "DsImageSolidPreset": {"To": "modal", "Time": 1})",
    2)
    ->Unit(benchmark::kMicrosecond);

/// From the template to the end of the first frame of its intro.
void AnimatedScreenOpens(benchmark::State& state)
{
    const Bench bench;
    const int materials = LiveMaterialCount();
    for (auto _ : state) {
        SceneObject& screen = Instantiate("Screen.json");
        screen.Find<KinomatorBase>()->PlayAnimation(KinomationPreset::Intro);
        Engine::Current().Step(FrameSeconds);

        // Closing is not timed. The materials are counted first, while the screen still holds its
        // own, and the counter keeps the value of the last round.
        state.PauseTiming();
        state.counters["new materials"] = LiveMaterialCount() - materials;
        screen.Destroy();
        Engine::Current().Step(FrameSeconds);
        state.ResumeTiming();
    }
    state.SetLabel(
        fmt::format("1,000 objects, 50 animators; goal: {} materials, for what is animated by material", ShiningCards));
}
BENCHMARK(AnimatedScreenOpens)->Unit(benchmark::kMillisecond);

void AnimatedScreenOpenedAndClosed(benchmark::State& state)
{
    const Bench bench;
    Census before = Engine::Current().TakeCensus();

    for (auto _ : state)
        Bench::OpenAndClose();

    Census after = Engine::Current().TakeCensus();
    // Converted before subtracting, so that a count that has fallen shows as a negative number.
    for (const std::string kind : {"waiting tasks", "preset sequences", "tweens", "objects", "materials"})
        state.counters["more " + kind] = double(after[kind]) - double(before[kind]);
    state.SetLabel("500 times; goal: no more of anything");
}
// The label says 500 times, so the two must change together.
BENCHMARK(AnimatedScreenOpenedAndClosed)->Iterations(500)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Tamber
