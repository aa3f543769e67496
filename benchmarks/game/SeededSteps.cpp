/*
 * Times the building of a mode's turn manager from a seed and its advance to 150 seconds in a
 * single call, for three modes. One shared loop passes a different seed to each iteration, so the
 * result covers many sequences and not one lucky or unlucky one.
 */
#include "engine/assets/Assets.h"
#include "game/modes/memorydoors/MmdTurnManager.h"
#include "game/modes/platforms/SwsTurnManager.h"
#include "game/modes/snakes/MvwTurnManager.h"
#include "tests/support/EngineTest.h"

#include <benchmark/benchmark.h>

// What one tick of a client costs that joins after 150 s, without the views.

namespace Kwex::Valdor {

namespace {

constexpr TimeSpan SeededIntro = TimeSpan::FromSeconds(9), LateJoin = TimeSpan::FromSeconds(150);

template <class CatchUp>
void MeasureCatchUp(benchmark::State& state, CatchUp catchUp)
{
    // A byte wraps to 0 after 255, so the 256 iterations registered below use each seed exactly
    // once.
    std::uint8_t seed = 0;
    for (auto _ : state)
        catchUp(seed++);
    state.SetLabel("goal: 5 ms");
}

void CatchUpOnSnakes(benchmark::State& state)
{
    MeasureCatchUp(state, [](std::uint8_t seed) { MvwTurnManager(seed, SeededIntro).CalculateTurnAndStep(LateJoin); });
}
BENCHMARK(CatchUpOnSnakes)->Iterations(256);

void CatchUpOnPlatforms(benchmark::State& state)
{
    MeasureCatchUp(state, [](std::uint8_t seed) { SwsTurnManager(seed, {0, SeededIntro}, std::vector(25, 1.f)).Sync(LateJoin); });
}
BENCHMARK(CatchUpOnPlatforms)->Iterations(256);

void CatchUpOnMemoryDoors(benchmark::State& state)
{
    // The engine has to run before the asset is loaded and until the measurement ends. Loading
    // stays outside the timed loop, so reading the file doesn't count.
    const struct Running final : EngineTest {
        void TestBody() override {}
    } engine;
    const Ref<MmdRoundsConfig> rounds = Assets::Current().Load<MmdRoundsConfig>("modes/MmdRounds.json");
    MeasureCatchUp(state, [&](std::uint8_t seed) { MmdTurnManager(seed, SeededIntro, rounds).CalculateTurnAndStep(LateJoin); });
}
BENCHMARK(CatchUpOnMemoryDoors)->Iterations(256);

} // namespace

} // namespace Kwex::Valdor
