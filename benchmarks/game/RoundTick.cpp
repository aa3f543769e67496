/*
 * Plays the same snapshot into a session again and again, and reports the time of a tick along
 * with the allocations, buffers and entities that it adds. Each tick queues the snapshot as a
 * received packet and updates the systems, whose output is serialised and then dropped. One
 * untimed tick comes first, and the baselines are taken after it, so the counters show only what
 * repetition costs.
 */
#include "benchmarks/support/Allocations.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/output/IOutputProvider.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IEcsListener.h"
#include "realtime/transport/PacketQueue.h"
#include "tests/support/Datagrams.h"
#include "tests/support/ErrorLog.h"
#include "tests/support/ScriptedPawn.h"

#include <benchmark/benchmark.h>

namespace Kwex::Valdor {

// One tick of a full race without the socket: a snapshot through all systems, and a frame for each of 16 pawns.
namespace {

constexpr int Pawns = 16;

struct NoSocket final : Shared, IOutputProvider, IEcsListener {
    // Writes the packet out in full, as its serialisation is part of the tick's cost.
    // DoNotOptimize keeps the compiler from dropping bytes that nobody reads.
    void SendGamePacket(const IOutputPacket& output, std::uint32_t entityId) override
    {
        PacketWriter packet({PacketType::Unreliable}, *Pool);
        packet.WriteUInt(entityId);
        output.ToPacket(packet);
        benchmark::DoNotOptimize(packet.ToBytes().data());
        Frames++;
    }
    // Reliable packets and sync calls are ignored, so Frames counts the unreliable packets alone.
    void SendGamePacketReliably(const IOutputPacket&, std::uint32_t) override {}
    void Sync(Entity&, bool) override {}
    void Sync() override {}

    // Serves both directions: the tick takes its snapshot's buffer here and the writer its
    // output's, so MadeCount covers both.
    std::shared_ptr<Realtime::PacketPool> Pool = std::make_shared<Realtime::PacketPool>(10240);
    double Frames = 0;
};

/// The player is 1 and the bots 2 to 16. Number 17 watches, or no bot's frame would be written.
std::vector<std::uint8_t> FullSnapshot()
{
    std::string hex = "00 00 FF 00 00 01 00 00 00 0F";
    // Each id is written as one byte followed by three zero bytes, so 10 becomes 0A 00 00 00. An
    // id above 255 would give three digits and shift all that follows.
    for (int id = 2; id <= Pawns; id++)
        hex += fmt::format("{:02X} 00 00 00", id);
    hex += "FE FC  FD 64 00 00 00 18 10270000 12 03 E8030000 2B 10 0A 00 34 2A 2D 204E0000 60EA0000 FA  FD 11 00 00 00 35 2A FA";
    for (int id = 1; id <= Pawns; id++)
        hex += fmt::format("FD {:02X} 00 00 00 35 16 0080 0080 0090 24 7F7FA0 23 40 22 0100 47 0000000000000000 26 07 FA", id);
    // These ten ids, 32 to 41, stay clear of the pawns' 1 to 16 and of the watcher's 17.
    for (int id = 32; id < 42; id++)
        hex += fmt::format("FD {:02X} 00 00 00 45 03 0080 0080 0090 F4010000 FA", id);
    return Realtime::FromHex(hex + "FB F9");
}

void RoundTickOfSixteen(benchmark::State& state)
{
    // Errors in the systems are looked for in this log after the loop, so it has to exist before
    // the session does.
    ErrorLog log;
    const auto ends = MakeRef<NoSocket>();
    const auto packets = MakeRef<PacketQueue>();
    SessionEcs round(SessionType::Cpr, packets, ends);
    round.RegisterListener(ends);
    round.SetConnected(true);
    round.GetSystem<ServerOutputSystem>()->SetEcsLocalPlayerInputs(MakeRef<ScriptedPawn>());
    for (std::uint32_t id = 2; id <= Pawns; id++)
        round.GetSystem<ServerOutputSystem>()->AddBot(id, MakeRef<ScriptedPawn>());

    const std::vector<std::uint8_t> snapshot = FullSnapshot();
    const auto tick = [&] {
        // The queue takes ownership of the buffer, so every tick needs another one. The reader is
        // made before the move, while the handle still gives the address; the bytes themselves
        // stay where they are.
        Realtime::PacketPool::Buffer buffer = ends->Pool->Take();
        std::ranges::copy(snapshot, buffer.get());
        const FieldReader payload({buffer.get(), snapshot.size()});
        packets->Enqueue({{PacketType::Unreliable}, payload, std::move(buffer)});
        round.Registry().UpdateSystems({});
    };
    tick();
    const std::size_t buffers = ends->Pool->MadeCount();
    const std::uint32_t lastEntity = round.Registry().ListEntities().back()->Id();
    const std::size_t allocations = AllocationCount();
    // The untimed tick has already counted its frames, which would raise the average.
    ends->Frames = 0;
    for (auto _ : state)
        tick();

    // kAvgIterations divides by the number of iterations: 1,600 frames in 100 ticks show as 16.
    // The two "new" counters below are totals of the whole run, so even a single extra buffer
    // shows.
    state.counters["allocations"] = {static_cast<double>(AllocationCount() - allocations), benchmark::Counter::kAvgIterations};
    state.counters["frames"] = {ends->Frames, benchmark::Counter::kAvgIterations};
    state.counters["new buffers"] = static_cast<double>(ends->Pool->MadeCount() - buffers);
    state.counters["new entities"] = round.Registry().ListEntities().back()->Id() - lastEntity;
    state.SetLabel("goal: under 50 us; allocations are copies of lists");
    if (!log.TakeErrors().empty())
        state.SkipWithError("A system failed.");
}
BENCHMARK(RoundTickOfSixteen)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Kwex::Valdor
