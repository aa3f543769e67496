/*
 * Measures frames of the booted game on its home screen, once with a full party update handed to
 * the hub listener before each frame and once with nothing happening. The second is the base from
 * which to judge the first.
 */
#include "benchmarks/game/GameAtHome.h"
#include "benchmarks/game/SampleParty.h"
#include "engine/base/Records.h"
#include "framework/application/Lookups.h"
#include "game/services/account/IAccountService.h"
#include "game/services/match/IMatchHub.h"
#include "game/services/match/IMatchService.h"
#include "game/services/match/MatchService.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {

namespace {

/// With the frame that lays out what it has changed.
void HomeRedrawnForAPartyOfSix(benchmark::State& state)
{
    GameAtHome game;
    const Guid player = GetService<IAccountService>()->PlayerLocal()->Id;
    // Parsed once outside the loop, so reading the JSON is not in the result. The message carries
    // the local player's id.
    const auto update = ReadRecord<Wire::PartyUpdate>(FullPartyUpdate(player, "classic"), RecordRules::Hub());
    const Ref<IMatchHub> hub = GetService<IMatchService>().As<IMatchHub>();
    for (auto _ : state) {
        hub->OnPartyUpdate(update);
        game.Running.Step(HeadlessFrameSeconds);
    }
    state.SetLabel("goal: under 2 ms");
}
BENCHMARK(HomeRedrawnForAPartyOfSix)->Iterations(300)->Unit(benchmark::kMicrosecond);

void HomeAtRest(benchmark::State& state)
{
    GameAtHome game;
    for (auto _ : state)
        game.Running.Step(HeadlessFrameSeconds);
    state.SetLabel("a frame, without the rasteriser");
}
BENCHMARK(HomeAtRest)->Iterations(1000)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kwex::Valdor
