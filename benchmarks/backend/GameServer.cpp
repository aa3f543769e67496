#include "backend/match/RoundServer.h"
#include "backend/net/UdpPort.h"
#include "tests/backend/match/Field.h"
#include "tests/backend/match/Hex.h"

#include <benchmark/benchmark.h>

namespace Kwex::Backend {
namespace {

constexpr std::uint32_t LoopbackHost = 0x7f000001;

/// Sixteen humans on real sockets, with ten abilities standing. Timed: reading their frames, the tick, and sending.
void ServerTickForSixteenClients(benchmark::State& state)
{
    EventLoop loop;
    TimeSpan now;
    std::optional<RoundServer> server;
    UdpPort port(loop, "127.0.0.1", [&](const UdpAddress& from, ByteView datagram) { server->Receive(from, datagram, now); });
    const UdpAddress address{LoopbackHost, static_cast<std::uint16_t>(port.Number())};
    RoundSetup setup = SetUpField("Cpr", "ABCDEFGHIJKLMNOP", 10);
    setup.Settings.Intro = {};
    setup.Limit = setup.Settings.LifeTimes["Banana"] = TimeSpan::FromDays(1);
    const auto send = [&](const UdpAddress& to, ByteView datagram) { port.Send(to, datagram); };
    server.emplace(setup,
        RoundServer::Surroundings{send, send, [](const Guid& token) { return token; }, [](const Guid&) { return true; }});

    std::int64_t snapshots = 0;
    std::size_t snapshotLength = 0;
    std::deque<UdpPort> clients;
    std::vector<Payload> frames;
    for (const RoundPlayer& player : server->Round.Players()) {
        clients.emplace_back(loop, "127.0.0.1", [&, index = clients.size()](const UdpAddress&, ByteView datagram) {
            if (datagram[2] == 2) {
                clients[index].Send(address, Framed("03" + ToHex(datagram.subspan(3, 4))));
            } else if (datagram[2] == 1 && datagram[3] == 3) {
                ++snapshots;
                snapshotLength = datagram.size();
            }
        });
        clients.back().Send(address, Framed("01 02 01" + ToHex(player.Who.Id.Bytes)));
        frames.push_back(Framed(fmt::format("01 03 {:02x}000000 0000 0c {}", player.Entity, SomeMovement)));
    }

    const auto playTick = [&] {
        for (std::size_t index = 0; index < clients.size(); ++index)
            clients[index].Send(address, frames[index]);
        const auto start = std::chrono::steady_clock::now();
        port.Drain();
        server->Tick(now = now + TimeSpan::FromSeconds(1.0 / TicksPerSecond));
        const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
        std::ranges::for_each(clients, &UdpPort::Drain);
        return taken.count();
    };
    while (!server->Round.IsOngoing())
        playTick();
    for (int count = 0; count < setup.Settings.MostAbilities; ++count)
        server->Round.CreateAbility(server->Round.Players().front(), AbilityKinds[0], {});

    snapshots = 0;
    for (auto _ : state)
        state.SetIterationTime(playTick());
    if (snapshots != state.iterations() * std::ssize(clients))
        state.SkipWithError("Not every client got a snapshot in each tick.");
    state.counters["bytes a snapshot"] = static_cast<double>(snapshotLength);
    state.SetLabel("goal: under 1 ms");
}
BENCHMARK(ServerTickForSixteenClients)->UseManualTime()->Iterations(3000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Kwex::Backend
