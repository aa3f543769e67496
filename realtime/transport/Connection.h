#pragma once
#include "realtime/protocol/ReceivedIds.h"
#include "realtime/protocol/ReliableOutbox.h"
#include "realtime/transport/NetworkClock.h"
#include "realtime/transport/Packet.h"
#include "realtime/transport/UdpSocket.h"

#include <condition_variable>
#include <thread>

namespace Kwex::Realtime {

/// Datagrams to and from one server: unreliable ones, and reliable ones that arrive once but in no certain order. It knows
/// nothing of what they say. One thread receives; any may send.
class Connection {
public:
    Connection(const std::string& ipAddress, int port, int packetBufferSize, NetworkClock clock = SteadyUnixTime);

    PacketWriter NewPacket(PacketType type);

    /// Returns at once. What the network does is logged and goes no further; a reliable packet is sent again until it is
    /// acknowledged, or silently given up.
    void Send(PacketWriter packet);

    /// The same to anyone. Throws for a reliable packet: only the server is heard, and so only it can acknowledge one.
    void Send(PacketWriter packet, Endpoint to) const;

    /// Waits for the next packet that is news to the layer above. Throws where the socket fails or is closed, or where the
    /// server's datagram is malformed.
    PacketReader ReceivePacket();

    /// A fresh socket, on another port.
    void ResetSocket();

    /// For good. A waiting receive fails.
    void Close();

    const PacketPool& Pool() const { return *Buffers; }

private:
    std::shared_ptr<UdpSocket> CurrentSocket() const;
    void SendDatagram(ByteView datagram, Endpoint to) const;
    void SendReliably(PacketWriter packet);
    void KeepResending(const std::stop_token& end);
    PacketReader ReceiveFromServer();
    bool IsNews(const PacketReader& packet);

    const Endpoint Server;
    const NetworkClock Now;
    const std::shared_ptr<PacketPool> Buffers;
    std::atomic<std::uint32_t> LastReliableId = 0;
    ReceivedIds Received; // the receiving thread's

    mutable std::mutex SocketMutex;
    std::shared_ptr<UdpSocket> Socket = std::make_shared<UdpSocket>();
    std::atomic<bool> IsClosed = false;

    std::mutex OutboxMutex;
    std::condition_variable_any OutboxFilled;
    ReliableOutbox<PacketWriter> Outbox;
    std::jthread Resender; // the last member, so that it ends before what it uses
};

} // namespace Kwex::Realtime
