/*
 * Hands hub messages as JSON text straight to the hub's methods in a booted game, without a
 * connection in between. Receive looks up the method by its target name and calls it in a loop;
 * the two benchmarks differ in the message they prepare, a full party or a player with many
 * friends.
 */
#include "benchmarks/game/SampleParty.h"
#include "engine/base/Lists.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "game/services/account/AccountService.h"
#include "game/services/match/MatchService.h"
#include "tests/support/ErrorLog.h"
#include "tests/support/LocalBackend.h"
#include "tests/support/RunningGame.h"

#include <benchmark/benchmark.h>

// All that the main thread of the booted game does for a hub message: reading its text, the line in the log, mapping,
// storing, telling the listeners.
namespace Kwex::Valdor {
namespace {

struct BootedGame {
    BootedGame()
    {
        Backend.ExportToEnvironment();
        RunningGame::LoadStartScene();
        std::stop_source booting;
        // The stop source lives only in the constructor. It is asked to stop once the game has
        // booted, so that the unattended player does not go on into the measurement.
        UnattendedPlayer::Play({}, booting.get_token()).Forget();
        if (!StepUntil(RunningGame::HasBooted, TimeSpan::FromMinutes(2)))
            throw Error("The game did not boot.");
        booting.request_stop();
    }

    /// The first push, which has every part, as the log shows it.
    Wire::PlayerInfoNotification FullPlayerPush()
    {
        const std::vector<std::string> lines = Log.Lines();
        const std::string line = First(lines, [](const std::string& each) { return each.find("Player Info") != each.npos; });
        // Cuts from the first opening brace to the last closing one. With braces at 12 and 18 the
        // length is 18 + 1 - 12 = 7.
        return ReadRecord<Wire::PlayerInfoNotification>(line.substr(line.find('{'), line.rfind('}') + 1 - line.find('{')));
    }

    ErrorLog Log;
    LocalBackend Backend;
    Engine Running{Folders::ThrowAway()};
};

template <class Hub, class Service>
void Receive(benchmark::State& state, std::string_view target, const std::string& json)
{
    const HubMethods<Hub> methods = Hub::Methods();
    // The target must be one of the hub's methods, since the result is dereferenced at once.
    const auto& method = *FindBy(methods, &Realtime::HubMethod<Hub>::Target, target);
    const Ref<Hub> hub = GetService<Service>().template As<Hub>();
    // No frame is stepped between calls, so work left for the next frame is not counted.
    for (auto _ : state)
        method.Call(*hub, json);
    state.SetLabel("back to back; goal: under 1 ms");
}

void PartyUpdateOfSixSlots(benchmark::State& state)
{
    const BootedGame game;
    const Guid player = GetService<IAccountService>()->PlayerLocal()->Id;
    Receive<IMatchHub, IMatchService>(state, "PartyUpdate", FullPartyUpdate(player, "classic"));
}
BENCHMARK(PartyUpdateOfSixSlots)->Iterations(500)->Unit(benchmark::kMicrosecond);

void PlayerPushWith300Friends(benchmark::State& state)
{
    BootedGame game;
    Wire::PlayerInfoNotification push = game.FullPlayerPush();
    // Fills up to 300: a list of 5 gets 295 new ids.
    while (push.Friendship->Friends.size() < 300)
        push.Friendship->Friends.push_back(Guid::New());
    Receive<IAccountHub, IAccountService>(state, "PlayerInfoNotification", WriteRecord(push, RecordRules::Hub()));
}
BENCHMARK(PlayerPushWith300Friends)->Iterations(100)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Kwex::Valdor
