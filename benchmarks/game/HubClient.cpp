/*
 * Compares two hub clients on the same local backend, by the CPU time a pushed message costs and
 * by the time they need to come back after an outage. TwoClients starts the backend, runs the
 * JavaScript client as a child process and connects ours. The benchmarks steer the backend with
 * text commands, step the engine until our listener has heard enough, and read the other client's
 * figures as lines from its output.
 */
#include "benchmarks/game/SampleParty.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "game/services/hub/SignalRService.h"
#include "game/wire/friends/Presence.h"
#include "game/wire/party/PartyMessages.h"
#include "tests/support/LocalBackend.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>
#include <thread>

// Our hub client beside the protocol's official JavaScript client, both on one backend.
namespace Kwex::Valdor {
namespace {

using namespace Realtime;
using Seconds = std::chrono::duration<double>;
using SteadyClock = std::chrono::steady_clock;

class JavaScriptClient {
public:
    explicit JavaScriptClient(const LocalBackend& backend)
    {
        // The variables must be set before popen, as the child inherits them and its shell expands
        // VALDOR_HOME in the command.
        setenv("NODE_EXTRA_CA_CERTS", backend.AuthorityFile().c_str(), 1);
        setenv("VALDOR_HOME", FindProgramHome().c_str(), 1);
        const std::string command
            = fmt::format(R"(node "$VALDOR_HOME/benchmarks/game/JavaScriptHubClient.js" "$VALDOR_HOME" {} {})", backend.BaseUrl(),
                backend.HubUrl());
        Output.reset(popen(command.c_str(), "re"));
    }

    // Blocks until the script prints a line, and no engine frame runs meanwhile. A line must fit
    // in 99 characters, or the rest would come back as the next one.
    std::string NextLine()
    {
        char line[100];
        if (!Output || !std::fgets(line, sizeof line, Output.get()))
            throw Error("The JavaScript client has ended; it has said why above.");
        return std::string(Trim(line));
    }

private:
    // pclose waits for the child to exit, so the script has to be told to end before this is
    // destroyed.
    std::unique_ptr<FILE, int (*)(FILE*)> Output{nullptr, pclose};
};

struct Counter final : Shared, IHubListener, ISignalRClientListener {
    static HubMethods<Counter> Methods() { return {{"OnParty", &Counter::OnParty}, {"OnOffline", &Counter::OnOffline}}; }

    void OnParty(const Wire::PartyUpdate&) { Pushes++; }
    void OnOffline(const Wire::PlayerOfflineNotification&) { Pushes++; }
    void OnClientClosed(const std::exception_ptr&) override {}
    void OnClientReconnecting(const std::exception_ptr&) override { LostAt = SteadyClock::now(); }
    void OnClientReconnected(const std::string&) override { Away = SteadyClock::now() - LostAt; }

    int Pushes = 0;
    SteadyClock::time_point LostAt;
    // Empty until the first reconnection. Nothing clears it afterwards, so one object can time
    // only one outage.
    std::optional<Seconds> Away;
};

struct TwoClients {
    TwoClients()
    {
        Ours->BuildHub(SignalRLogLevel::ErrorOnly, OurToken, "en", "1.0.0", SignalRService::ReconnectionSchedule());
        // The listener is registered before the connection starts, so it is in place for the first
        // push.
        Ours->RegisterHubListener(Heard);
        const Task<SignalRResponse> started = Ours->Start(Wire::SignalRCode::Start);
        RunUntil([&] { return started.IsDone(); });
    }

    // Runs before the members are destroyed, and so before pclose waits for the script.
    ~TwoClients() { Backend.Control("elsewhere"); } // ends the script

    /// Sixty frames a second, in real time. The engine's clock also counts what passed between two calls.
    void RunUntil(const std::function<bool()>& condition)
    {
        for (const auto start = SteadyClock::now(); !condition();) {
            // The limit of 60 s is checked against the last frame, and the condition before each
            // one, so a condition that already holds runs no frame.
            if (LastFrame - start > Seconds(60))
                throw Error("What the benchmark waits for did not come.");
            std::this_thread::sleep_until(LastFrame + Seconds(1.0 / 60));
            const auto now = SteadyClock::now();
            Running.Step(Seconds(now - std::exchange(LastFrame, now)).count());
        }
    }

    // std::clock adds up the CPU time of all threads of this process. The sleep between frames
    // costs next to nothing, but the work of the frames themselves is included.
    double OurCpuSeconds(int pushes, const std::string& message)
    {
        Heard->Pushes = 0;
        const std::clock_t start = std::clock();
        Backend.Control(fmt::format("flood {} {} {}", pushes, OurId, message));
        RunUntil([&] { return Heard->Pushes >= pushes; });
        return static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    }

    // The number of pushes goes ahead in a message of its own, then the flood follows. The
    // script's next line is read as its CPU seconds, so each call must consume exactly one line.
    double TheirCpuSeconds(int pushes, const std::string& message)
    {
        Backend.Control(fmt::format(R"(push {} EchoResponse {{"message":"{}"}})", TheirId, pushes));
        Backend.Control(fmt::format("flood {} {} {}", pushes, TheirId, message));
        return std::stod(Theirs.NextLine());
    }

    // The order of the members matters. The script needs the addresses of a running backend, its
    // first three lines are the token, our id and its own id in that order, and our client is
    // built with the listener.
    LocalBackend Backend;
    Engine Running{Folders::ThrowAway()};
    JavaScriptClient Theirs{Backend};
    const Guid OurToken = Guid::Parse(Theirs.NextLine()).value();
    const std::string OurId = Theirs.NextLine();
    const std::string TheirId = Theirs.NextLine();
    SteadyClock::time_point LastFrame = SteadyClock::now();
    const Ref<Counter> Heard = MakeRef<Counter>();
    const Ref<SignalRClient> Ours
        = MakeRef<SignalRClient>(HubOptions{.Url = Backend.HubUrl(), .TrustedAuthority = Backend.AuthorityFile()}, *Heard);
};

/// CPU of all threads from the socket to the typed message in its handler, once both clients are warm.
void HubPushCpu(benchmark::State& state, const std::string& message)
{
    constexpr int Burst = 2000;
    constexpr int WarmUps = 5;
    TwoClients clients;
    for (int burst = 0; burst < WarmUps; burst++) {
        clients.OurCpuSeconds(Burst, message);
        clients.TheirCpuSeconds(Burst, message);
    }

    double ours = 0;
    double theirs = 0;
    for (auto _ : state) {
        const double seconds = clients.OurCpuSeconds(Burst, message);
        // Time for one message: a burst of 0.02 s over 2000 pushes is reported as 10 µs.
        state.SetIterationTime(seconds / Burst);
        ours += seconds;
        theirs += clients.TheirCpuSeconds(Burst, message);
    }
    // The same for the other client: 0.4 s over 10 rounds is 0.04 s a burst, or 20 µs a message.
    state.counters["JavaScript, µs"] = theirs / static_cast<double>(state.iterations()) / Burst * 1e6;
    state.counters["ratio (goal 0.7)"] = ours / theirs;
}
// The text before the first space names the message, and the rest is its JSON.
BENCHMARK_CAPTURE(HubPushCpu, Presence, R"(PlayerOfflineNotification {"playerId":")" + Guid::New().ToString() + "\"}")
    ->UseManualTime()
    ->Iterations(10)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(HubPushCpu, PartyOfSix, "PartyUpdate " + FullPartyUpdate(Guid::New(), "classic"))
    ->UseManualTime()
    ->Iterations(10)
    ->Unit(benchmark::kMicrosecond);

/// From the loss to the new connection. The same outage strikes both clients.
void HubBackAfterOutage(benchmark::State& state, Seconds outage)
{
    TwoClients clients;
    for (auto _ : state) {
        clients.Backend.Kill();
        const auto returnAt = SteadyClock::now() + outage;
        // Frames go on during the outage, so our client can notice the loss and make its attempts.
        clients.RunUntil([&] { return SteadyClock::now() >= returnAt; });
        clients.Backend.Start();
        clients.RunUntil([&] { return clients.Heard->Away.has_value(); });

        const double ours = clients.Heard->Away->count();
        const double theirs = std::stod(clients.Theirs.NextLine());
        state.SetIterationTime(ours);
        state.counters["JavaScript, s"] = theirs;
        state.counters["ratio (goal 0.6)"] = ours / theirs;
    }
}
// One iteration, because Away stays set after the first return. Each repetition calls the function
// again with new clients.
BENCHMARK_CAPTURE(HubBackAfterOutage, HalfASecond, Seconds(0.5))
    ->UseManualTime()
    ->Iterations(1)
    ->Repetitions(2)
    ->Unit(benchmark::kSecond);
BENCHMARK_CAPTURE(HubBackAfterOutage, FiveSeconds, Seconds(5))
    ->UseManualTime()
    ->Iterations(1)
    ->Repetitions(2)
    ->Unit(benchmark::kSecond);

} // namespace
} // namespace Kwex::Valdor
