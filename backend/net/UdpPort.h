#pragma once

#include "backend/net/EventLoop.h"
#include "backend/net/UdpAddress.h"

#include <span>
#include <string>

namespace Kwex::Backend {

/// A UDP socket on any free port of one address. It never blocks, and what can't be sent is lost like any datagram.
class UdpPort {
public:
    using Receiver = std::function<void(const UdpAddress& from, std::span<const std::uint8_t> datagram)>;

    /// The receiver must not destroy the port.
    UdpPort(EventLoop& loop, const std::string& host, Receiver receiver);
    ~UdpPort();

    int Number() const;
    void Send(const UdpAddress& to, std::span<const std::uint8_t> datagram);
    /// Hands over at once what has arrived, without waiting for the loop to come round.
    void Drain();

private:
    struct Socket;

    std::shared_ptr<Socket> Open;
};

} // namespace Kwex::Backend
