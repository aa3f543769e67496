#include "benchmarks/game/SampleParty.h"
#include "engine/assets/Folders.h"
#include "engine/base/Records.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "framework/application/Lookups.h"
#include "game/services/account/IAccountService.h"
#include "game/services/match/IMatchHub.h"
#include "game/services/match/IMatchService.h"
#include "game/services/match/MatchService.h"
#include "tests/support/ErrorLog.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

#include <benchmark/benchmark.h>

#include <stop_token>

namespace Kwex::Valdor {

namespace {

struct GameAtHome {
    GameAtHome()
    {
        Backend.ExportToEnvironment();
        RunningGame::LoadStartScene();
        UnattendedPlayer::Play({}, Booting.get_token()).Forget();
        if (!StepUntil(RunningGame::HasBooted, TimeSpan::FromMinutes(2)))
            throw Error("The game did not boot.");
        Booting.request_stop();
        StepUntil([] { return false; }, TimeSpan::FromSeconds(1), Pace::Real); // for the entrance, and the pictures
    }

    ErrorLog Log;
    LocalBackend Backend;
    Engine Running{Folders::ThrowAway()};
    std::stop_source Booting;
};

/// With the frame that lays out what it has changed.
void HomeRedrawnForAPartyOfSix(benchmark::State& state)
{
    GameAtHome game;
    const Guid player = GetService<IAccountService>()->PlayerLocal()->Id;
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
