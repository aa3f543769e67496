/*
 * Reads and writes the header that opens a datagram. Sending runs `Begin`, then the payload
 * through the same writer, then `Finish`, because the whole length is known only at the end.
 * Receiving runs `Read` before the payload's fields.
 */
#include "realtime/protocol/DatagramHeader.h"

#include <fmt/format.h>

#include <limits>

namespace Kwex::Realtime {

using Orbis::InvalidOperationError;

PacketType ToPacketType(std::uint8_t value)
{
    if (value > static_cast<std::uint8_t>(PacketType::Ack))
        throw InvalidOperationError(fmt::format("invalid PacketType value: [{}]", value));
    return static_cast<PacketType>(value);
}

DatagramHeader DatagramHeader::Read(FieldReader& datagram)
{
    const std::size_t length = datagram.ReadUShort();
    DatagramHeader header{ToPacketType(datagram.ReadByte())};
    if (header.HasId())
        header.ReliableId = datagram.ReadUInt();
    // The length counts the header too: a reliable packet with 5 bytes of payload must say 12.
    if (length != datagram.Length())
        throw InvalidOperationError(fmt::format("pacote com tamanho errado {} {}", length, datagram.Length()));
    return header;
}

void DatagramHeader::Begin(FieldWriter& datagram) const
{
    for (std::size_t place = 0; place < Size(); place++)
        datagram.WriteByte(0);
}

ByteView DatagramHeader::Finish(const FieldWriter& datagram) const
{
    const std::span<std::uint8_t> bytes = datagram.Written();
    if (bytes.size() > std::numeric_limits<std::uint16_t>::max())
        throw InvalidOperationError("The packet is longer than its header can say.");
    // A second writer over the same bytes starts at 0 and so fills the room that `Begin` kept.
    // `Type` must not change in between, or the header could be 7 bytes long where only 3 were
    // kept.
    FieldWriter header(bytes);
    header.WriteUShort(static_cast<std::uint16_t>(bytes.size()));
    header.WriteByte(static_cast<std::uint8_t>(Type));
    if (HasId())
        header.WriteUInt(ReliableId);
    return bytes;
}

} // namespace Kwex::Realtime
