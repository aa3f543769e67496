/*
 * Measures an engine frame while 2000 endless tweens run, either alone or grouped in sequences.
 * LiveTweens puts four tweens on each of 500 objects, steps once to get them going, then times
 * further steps and averages their allocations.
 */
#include "benchmarks/support/Allocations.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/assets/Scenes.h"
#include "engine/host/Engine.h"
#include "engine/objects/Scene.h"
#include "engine/objects/SceneObject.h"

#include <benchmark/benchmark.h>

namespace Orbis {
namespace {

constexpr int TweenCount = 2000;
constexpr int TweensOnAnObject = 4;
constexpr double FrameSeconds = 1.0 / 60;

/// The whole frame, with tweens of all eases on real objects. Goal: under 0.5 ms, and no allocation.
void LiveTweens(benchmark::State& state, bool inSequences)
{
    Engine engine(Folders::ThrowAway());
    int made = 0;
    while (made < TweenCount) {
        SceneObject& object = Scenes::Current().Active().Top().AddChild("Thing");
        // Made in both variants, but left empty when the tweens run alone.
        const Sequence sequence = Sequence::Create(object);
        const Tween tweens[TweensOnAnObject] = {TweenLocalPosition(object, Axis::X, 5, 1), TweenPosition(object, Axis::Y, 3, 1),
            TweenScale(object, Vector3(2), 1), TweenLocalAngles(object, {0, 0, 720}, 1)};
        for (const Tween& tween : tweens) {
            // Goes through the eases in turn, which relies on InOutFlash being the last one.
            // Endless loops keep tweens from finishing during the measurement.
            tween.SetEase(static_cast<Ease>(made++ % (static_cast<int>(Ease::InOutFlash) + 1))).SetLoops(Tween::Endless);
            // Inserted at 0, the four start together instead of one after another.
            if (inSequences)
                sequence.Insert(0, tween).SetLoops(Tween::Endless);
        }
    }
    // Keeps the cost of starting the tweens out of the figures.
    engine.Step(FrameSeconds);

    const std::size_t before = AllocationCount();
    for (auto _ : state)
        engine.Step(FrameSeconds);
    const std::size_t allocations = AllocationCount() - before;
    state.counters["allocations"] = benchmark::Counter(double(allocations), benchmark::Counter::kAvgIterations);
}

BENCHMARK_CAPTURE(LiveTweens, 2000 alone, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(LiveTweens, 2000 in 500 sequences, true)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Orbis
