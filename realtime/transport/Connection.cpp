#include "realtime/transport/Connection.h"

#include "engine/base/Require.h"
#include "framework/logging/Log.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

using namespace Orbis;
namespace Log = Tamber::Log;

Connection::Connection(const std::string& ipAddress, int port, int packetBufferSize, NetworkClock clock)
    : Server(Endpoint::Parse(ipAddress, port)), Now(std::move(clock)),
      Buffers(std::make_shared<PacketPool>(Require::Positive(packetBufferSize, "packetBufferSize")))
{
}

/// A reliable packet draws one id here and travels under the one it draws when it is sent: servers see 2, 4, 6.
PacketWriter Connection::NewPacket(PacketType type)
{
    return {{type, type == PacketType::Reliable ? ++LastReliableId : 0}, *Buffers};
}

void Connection::Send(PacketWriter packet)
{
    if (packet.Type() == PacketType::Reliable)
        SendReliably(std::move(packet));
    else
        Send(std::move(packet), Server);
}

void Connection::Send(PacketWriter packet, Endpoint to) const
{
    if (packet.Type() == PacketType::Unknown)
        throw InvalidOperationError("packetType desconhecido Unknown");
    if (packet.Type() == PacketType::Reliable)
        throw InvalidOperationError("A reliable packet can go only to the connection's server.");
    SendDatagram(packet.ToBytes(), to);
}

void Connection::SendReliably(PacketWriter packet)
{
    const std::uint32_t id = ++LastReliableId;
    packet.SetReliableId(id);

    const std::lock_guard lock(OutboxMutex); // also over the send, or the acknowledgement could come before it is awaited
    if (IsClosed)
        return;
    SendDatagram(packet.ToBytes(), Server);
    Outbox.Add(id, std::move(packet), Now());
    if (!Resender.joinable())
        Resender = std::jthread([this](const std::stop_token& end) { KeepResending(end); });
    OutboxFilled.notify_one();
}

void Connection::KeepResending(const std::stop_token& end)
{
    std::unique_lock lock(OutboxMutex);
    while (!end.stop_requested() && OutboxFilled.wait(lock, end, [this] { return !Outbox.IsEmpty(); })) {
        // Whatever is added meanwhile is due later than this, so nothing but the end need cut the wait short.
        const std::chrono::duration<double> wait((*Outbox.NextDue() - Now()).TotalSeconds());
        OutboxFilled.wait_for(lock, end, wait, [] { return false; });
        Outbox.ResendDue(Now(), [this](const PacketWriter& packet) { SendDatagram(packet.ToBytes(), Server); });
    }
}

void Connection::SendDatagram(ByteView datagram, Endpoint to) const
{
    try {
        CurrentSocket()->Send(datagram, to);
    } catch (const SocketException& error) {
        Log::I(this, fmt::format("SocketException ({}) -> {}", static_cast<int>(error.Code), error.what()));
        if (error.Code != SocketError::NetworkDown && error.Code != SocketError::NetworkUnreachable)
            Log::E(this, std::current_exception());
    }
}

PacketReader Connection::ReceivePacket()
{
    while (true)
        if (PacketReader packet = ReceiveFromServer(); IsNews(packet))
            return packet;
}

PacketReader Connection::ReceiveFromServer()
{
    const std::shared_ptr<UdpSocket> socket = CurrentSocket();
    PacketPool::Buffer buffer = Buffers->Take();
    const std::span room(buffer.get(), Buffers->BufferSize());
    UdpSocket::Arrival arrival = socket->Receive(room);
    while (arrival.Sender != Server) // before anything is read: a stranger's rubbish must not break the link
        arrival = socket->Receive(room);
    if (arrival.Length > room.size())
        throw SocketException(EMSGSIZE);

    FieldReader datagram(room.first(arrival.Length));
    const DatagramHeader header = DatagramHeader::Read(datagram);
    if (header.ReliableId == 1)
        Log::I(this, "Recebido pacote imutável.");
    if (arrival.Length > DatagramHeader::MaximumAcceptedLength)
        Log::E(this,
            Error(fmt::format(
                R"(O pacote excedeu o limite de "{}": Tamanho: "{}".)", DatagramHeader::MaximumAcceptedLength, arrival.Length)));
    return {header, datagram, std::move(buffer)};
}

bool Connection::IsNews(const PacketReader& packet)
{
    if (packet.Type() == PacketType::Ack) {
        const std::lock_guard lock(OutboxMutex);
        Outbox.Acknowledge(packet.ReliableId());
    }
    if (packet.Type() == PacketType::Reliable) {
        Send({{PacketType::Ack, packet.ReliableId()}, *Buffers}); // a double too: the first answer may have been lost
        return Received.Add(packet.ReliableId());
    }
    return packet.Type() == PacketType::Unreliable;
}

std::shared_ptr<UdpSocket> Connection::CurrentSocket() const
{
    const std::lock_guard lock(SocketMutex);
    return Socket;
}

void Connection::ResetSocket()
{
    const std::lock_guard lock(SocketMutex);
    if (!IsClosed)
        std::exchange(Socket, std::make_shared<UdpSocket>())->Close();
}

void Connection::Close()
{
    IsClosed = true;
    CurrentSocket()->Close();
    const std::lock_guard lock(OutboxMutex);
    Outbox.Clear();
}

} // namespace Kwex::Realtime
