#pragma once
#include "engine/base/Errors.h"
#include "realtime/protocol/FieldReader.h"

#include <atomic>

namespace Kwex::Realtime {

/// An IPv4 address and a port.
struct Endpoint {
    /// The address is numeric: nothing is looked up. Throws where it is none, or the port is out of range.
    static Endpoint Parse(const std::string& ipAddress, int port);

    bool operator==(const Endpoint&) const = default;

    std::uint32_t Address = 0;
    std::uint16_t Port = 0;
};

/// The same numbers on every system, so that logs can be compared.
enum class SocketError { Unknown = -1, NetworkDown = 10050, NetworkUnreachable = 10051, ConnectionReset = 10054 };

class SocketException : public Orbis::Error {
public:
    explicit SocketException(int systemError);

    SocketError Code;
};

/// On a port of the system's choice. It is tied to no peer, so a peer's closed port fails no receive. From any thread.
class UdpSocket {
public:
    struct Arrival {
        Endpoint Sender;
        std::size_t Length = 0; // as it was sent, which may be more than the room it was given
    };

    UdpSocket();
    UdpSocket(const UdpSocket&) = delete;
    ~UdpSocket();

    std::uint16_t LocalPort() const;

    /// Does nothing once closed. Throws SocketException.
    void Send(ByteView datagram, Endpoint to) const;

    /// Waits for a datagram. Throws SocketException, also when the socket is closed meanwhile.
    Arrival Receive(std::span<std::uint8_t> room) const;

    void Close();

private:
    int Descriptor = -1;
    int Wake = -1; // closing a descriptor under a waiting thread would neither wake it nor be safe
    std::atomic<bool> IsClosed = false;
};

} // namespace Kwex::Realtime
