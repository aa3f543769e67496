#pragma once

#include "backend/match/NetworkFaults.h"
#include "backend/match/RoundServer.h"
#include "backend/net/UdpPort.h"

#include <map>

namespace Kwex::Backend {

class Hub;
class World;

/// Gives a round its UDP port and its clock. Each round has a port of its own, as a join names no round.
class RoundPort : public std::enable_shared_from_this<RoundPort> {
public:
    static constexpr TimeSpan TickLength = TimeSpan::FromSeconds(1.0 / TicksPerSecond);

    struct Surroundings {
        EventLoop& Loop;
        Backend::World& World;
        const Backend::Hub& Hub;
        NetworkFaults& Faults;
    };

    /// The clock stands still but for `Step`, until it is started or the round has ended.
    RoundPort(Surroundings surroundings, const std::string& host, RoundSetup setup);

    void StartClock();
    bool IsStepped() const { return !ClockOrigin; }
    /// Reads all that has arrived, then ticks. What the network's faults delay comes so many ticks later.
    void Step(int ticks);
    /// Past the faults.
    void SendRaw(const UdpAddress& to, ByteView datagram) { Port.Send(to, datagram); }
    int Number() const { return Port.Number(); }
    /// Nobody needs the round any more.
    void Dismiss();

    const Guid Id = Guid::New();
    RoundServer Server;
    std::function<void()> OnTicked;

private:
    TimeSpan Now() const;
    void AwaitTick();
    void Tick();
    Guid Identify(const Guid& token) const;
    Guid WhoSent(const UdpAddress& from, ByteView datagram);
    void Receive(const UdpAddress& from, ByteView datagram);
    void Send(const UdpAddress& to, ByteView datagram);
    void SendSnapshot(const UdpAddress& to, ByteView datagram);
    /// Through the player's faults.
    template <class Deliver>
    void Pass(const Guid& player, ByteView datagram, Deliver deliver);
    void DeliverLate();

    Surroundings Outside;
    UdpPort Port;
    TimeSpan SteppedTime;
    std::multimap<TimeSpan, std::function<void()>> Late; ///< from while the clock stood still
    std::optional<std::chrono::steady_clock::time_point> ClockOrigin;
    TimeSpan NextTick;
};

} // namespace Kwex::Backend
