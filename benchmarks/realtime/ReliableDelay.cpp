/*
 * Sends numbered, time-stamped messages through this project's reliable connection and through
 * ENet, each over a simulated bad line, and compares the 99th percentiles of their delays. BadLine
 * is a relay between two local sockets: one thread takes datagrams in and drops or schedules them,
 * another sends them on when they are due. Tally sets the pace of sending and records what
 * arrives. The two runs go side by side on separate threads, each with its own line and tally.
 */
#include "realtime/transport/Connection.h"

#include <benchmark/benchmark.h>
#include <enet/enet.h>
#include <fmt/format.h>

#include <map>
#include <random>

namespace Kwex::Realtime {

// How late reliable messages arrive over a bad line, beside ENet over the same one. ENet keeps their order and ours doesn't,
// which the game has no need of.
namespace {

using namespace Orbis;
using namespace std::chrono_literals;
using Steady = std::chrono::steady_clock;

constexpr int MessagesPerSecond = 60;
constexpr int MessageCount = 30 * MessagesPerSecond;
constexpr std::size_t MessageSize = 64;
// The highest wanted quotient of the two percentiles: 70 ms beside ENet's 100 ms would just meet
// it.
constexpr double Goal = 0.7;

Endpoint Local(int port)
{
    return Endpoint::Parse("127.0.0.1", port);
}

/// Calls `work` on a thread of its own until it throws, as a receive does once its socket is closed.
template <class Work>
std::jthread UntilClosed(Work work)
{
    // `mutable` lets the work keep state from call to call, as the server's set of received ids
    // does. Only a SocketException ends the loop quietly; any other exception would end the
    // process.
    return std::jthread([work]() mutable {
        try {
            while (true)
                work();
        } catch (const SocketException&) { // NOLINT(bugprone-empty-catch): the end
        }
    });
}

/// Between one client and a server: each way 20 ms, give or take 2, and a tenth is lost.
class BadLine {
public:
    explicit BadLine(Endpoint server) : Server(server) {}
    // Closing the socket ends the taker's receive, and with it the loop that its thread would
    // otherwise never leave. The threads are joined afterwards, as the members are destroyed.
    ~BadLine() { Socket.Close(); }

    int Port() const { return Socket.LocalPort(); }

private:
    void Take()
    {
        std::vector<std::uint8_t> bytes(2048);
        const UdpSocket::Arrival arrival = Socket.Receive(bytes);
        bytes.resize(arrival.Length);
        // Whoever isn't the server is the client. Its address is learned from its datagrams, and
        // the server's answers go there.
        if (arrival.Sender != Server)
            Client = arrival.Sender;
        // The draw is made for each direction, so a message and its acknowledgement both get
        // through in 0.9 × 0.9 = 81 of 100 cases. Only the taker's thread uses `Random` and
        // `Client`, so neither needs the lock.
        if (Random() % 10 == 0)
            return;
        const std::lock_guard lock(Mutex);
        // The delay runs from 18 ms to just under 22, so a datagram can overtake one that came up
        // to 4 ms earlier. The map sorts by due time and, being a multimap, keeps two that are due
        // at the same instant.
        OnTheWay.emplace(Steady::now() + 18ms + std::chrono::microseconds(Random() % 4000),
            std::pair(arrival.Sender == Server ? Client : Server, std::move(bytes)));
    }

    void Deliver(const std::stop_token& end)
    {
        for (; !end.stop_requested(); std::this_thread::sleep_for(200us)) {
            const std::lock_guard lock(Mutex);
            for (auto next = OnTheWay.begin(); next != OnTheWay.end() && next->first <= Steady::now();
                next = OnTheWay.erase(next))
                Socket.Send(next->second.second, next->second.first);
        }
    }

    UdpSocket Socket;
    const Endpoint Server;
    Endpoint Client;
    std::mt19937 Random{1};
    std::mutex Mutex;
    std::multimap<Steady::time_point, std::pair<Endpoint, std::vector<std::uint8_t>>> OnTheWay;
    // The threads are declared last because they start at once and use the members above.
    // Destruction goes the other way round, so both are joined before the map, the mutex and the
    // socket are gone.
    std::jthread Taker = UntilClosed([this] { Take(); });
    std::jthread Deliverer{[this](const std::stop_token& end) { Deliver(end); }};
};

/// Each message carries its number and the time at which it left.
class Tally {
public:
    /// Calls `send` at the pace of the messages and `idle` in between, until all have come or no more can.
    template <class Send, class Idle>
    void Run(Send send, Idle idle)
    {
        const Steady::time_point start = Steady::now();
        for (int number = 0; number < MessageCount; number++) {
            // Each due time is reckoned from the start, so one late message doesn't delay the
            // rest: number 90 is due at 1.5 s. Multiplying before dividing keeps the rounding from
            // adding up.
            while (Steady::now() < start + std::chrono::microseconds(1s) * number / MessagesPerSecond)
                idle();
            std::array<std::uint8_t, MessageSize> message{};
            FieldWriter writer(message);
            writer.WriteInt(number);
            writer.WriteLong(Steady::now().time_since_epoch().count());
            send(message);
        }
        // Gives the last messages time to be sent again if they were lost.
        for (const auto end = Steady::now() + 2s; Steady::now() < end;)
            idle();
    }

    void Arrived(ByteView message)
    {
        FieldReader reader(message);
        const int number = reader.ReadInt();
        const Steady::time_point left{Steady::duration(reader.ReadLong())};
        // `emplace` keeps the first delay if a number comes twice, while `Arrivals` counts both.
        Delays.emplace(number, std::chrono::duration<double, std::milli>(Steady::now() - left).count());
        Arrivals++;
    }

    // Both counts are needed: with one message lost and another doubled, `Arrivals` is still 1800
    // but `Delays` holds 1799.
    bool HasEachOnce() const { return Arrivals == MessageCount && Delays.size() == MessageCount; }

    double Percentile99() const
    {
        // A message that never came counts as infinitely late and sorts to the end. The result is
        // the element at 1800 * 99 / 100 = 1782, so 18 missing messages are enough to make it
        // infinite.
        std::vector<double> sorted(MessageCount, std::numeric_limits<double>::infinity());
        for (const auto& [number, delay] : Delays)
            sorted[static_cast<std::size_t>(number)] = delay;
        std::ranges::sort(sorted);
        return sorted[MessageCount * 99 / 100];
    }

private:
    std::map<int, double> Delays;
    int Arrivals = 0;
};

Tally OurDelays()
{
    Tally tally;
    UdpSocket server;
    const BadLine line(Local(server.LocalPort()));
    Connection client("127.0.0.1", line.Port(), 1200);
    // The client has to keep receiving, or it would not learn which messages were acknowledged.
    std::jthread acknowledgements = UntilClosed([&] { client.ReceivePacket(); });
    std::jthread serving = UntilClosed([&, received = ReceivedIds()]() mutable {
        std::array<std::uint8_t, 1200> room{};
        const UdpSocket::Arrival arrival = server.Receive(room);
        FieldReader datagram(std::span(room).first(arrival.Length));
        const DatagramHeader ack{PacketType::Ack, DatagramHeader::Read(datagram).ReliableId};
        // A repeated id is left out of the tally but still answered below, as the earlier
        // acknowledgement may have been lost.
        if (received.Add(ack.ReliableId))
            tally.Arrived(datagram.Rest());
        // The answer overwrites the buffer that `datagram` reads from, so the message must have
        // been tallied by now.
        FieldWriter answer(room);
        ack.Begin(answer);
        server.Send(ack.Finish(answer), arrival.Sender);
    });
    const auto send = [&](ByteView message) {
        PacketWriter packet = client.NewPacket(PacketType::Reliable);
        packet.WriteBytes(message);
        client.Send(std::move(packet));
    };
    tally.Run(send, [] { std::this_thread::sleep_for(200us); });
    client.Close();
    server.Close();
    // The serving thread writes to `tally`, so it must have ended before that is returned.
    serving.join();
    return tally;
}

Tally EnetDelays()
{
    using Host = std::unique_ptr<ENetHost, decltype(&enet_host_destroy)>;
    enet_initialize();
    ENetAddress address{};
    enet_address_set_host_ip(&address, "127.0.0.1");
    // The address still has port 0, so the system picks a free port, which is read back from the
    // host for the line.
    const Host server(enet_host_create(&address, 1, 1, 0, 0), enet_host_destroy);
    const Host client(enet_host_create(nullptr, 1, 1, 0, 0), enet_host_destroy);
    const BadLine line(Local(server->address.port));
    address.port = static_cast<enet_uint16>(line.Port());
    ENetPeer* const peer = enet_host_connect(client.get(), &address, 1, 0);

    Tally tally;
    // Both hosts are served on one thread, and Tally calls this between messages too, as ENet
    // sends, receives and repeats only when it is called.
    const auto serve = [&] {
        for (ENetHost* const host : {client.get(), server.get()}) {
            for (ENetEvent event{}; enet_host_service(host, &event, 0) > 0;) {
                if (event.type == ENET_EVENT_TYPE_RECEIVE) {
                    tally.Arrived({event.packet->data, event.packet->dataLength});
                    // A received packet belongs to the receiver, which has to free it.
                    enet_packet_destroy(event.packet);
                }
            }
        }
        std::this_thread::sleep_for(200us);
    };
    for (const auto end = Steady::now() + 5s; Steady::now() < end;) // to connect, and to learn the round trip
        serve();
    const auto send = [&](ByteView message) {
        enet_peer_send(peer, 0, enet_packet_create(message.data(), message.size(), ENET_PACKET_FLAG_RELIABLE));
        // Without this the message would wait for the next service call, and that wait would count
        // as delay.
        enet_host_flush(client.get());
    };
    tally.Run(send, serve);
    return tally;
}

void ReliableMessagesOverABadLine(benchmark::State& state)
{
    for (auto _ : state) {
        Tally enet;
        std::jthread beside([&] { enet = EnetDelays(); });
        const Tally ours = OurDelays();
        // The other thread assigns `enet`, so it may be read only after the join.
        beside.join();
        state.counters["p99 ms"] = ours.Percentile99();
        state.counters["ENet p99 ms"] = enet.Percentile99();
        state.counters["ratio"] = ours.Percentile99() / enet.Percentile99();
        state.SetLabel(fmt::format("goal: ratio at most {}", Goal));
        if (!ours.HasEachOnce() || !enet.HasEachOnce())
            state.SkipWithError("Not every message arrived exactly once.");
    }
}
BENCHMARK(ReliableMessagesOverABadLine)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace

} // namespace Kwex::Realtime
