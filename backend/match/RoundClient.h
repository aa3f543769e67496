#pragma once

#include "backend/match/RoundWriter.h"
#include "backend/net/UdpAddress.h"
#include "realtime/protocol/ReceivedIds.h"
#include "realtime/protocol/ReliableOutbox.h"

#include <deque>

namespace Kwex::Backend {

/// What the server keeps of one human's client, across all its joins.
struct RoundClient {
    /// Something that must arrive, and in its order.
    struct Fact {
        Backend::Payload Payload;
        bool EndsWelcome = false;
        std::optional<OneOff> Tells;
    };

    bool IsWelcomed() const { return Address && HasWelcome; }

    RoundPlayer* Player = nullptr;
    std::optional<UdpAddress> Address; ///< While it is joined.
    UdpAddress LastAddress;
    bool HasWelcome = false;
    bool IsGone = false;

    std::deque<Fact> Facts; ///< Only the first is under way.
    Realtime::ReliableOutbox<Payload> UnderWay;
    std::uint32_t LastReliableId = 1; ///< A client finds the id 1 worth a line in its log.
    std::size_t ToldDestroyed = 0;
    Realtime::ReceivedIds Received;

    int Snapshots = 0;
    int SnapshotsOut = 0; ///< To its present address: those that the network's faults have let through, doubles included.
    std::optional<std::uint16_t> LastFrame;
    TimeSpan AnsweredAt;
    TimeSpan PingedAt;
    std::optional<TimeSpan> FrameAt;
    TimeSpan GotBotsAt;
};

} // namespace Kwex::Backend
