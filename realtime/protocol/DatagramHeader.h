#pragma once
#include "realtime/protocol/FieldWriter.h"

namespace Kwex::Realtime {

enum class PacketType : std::uint8_t {
    Unknown = 0,
    Unreliable = 1, // sent once
    Reliable = 2,   // sent again until it is acknowledged or given up
    Ack = 3,
};

/// Throws InvalidOperationError for a byte that names none.
PacketType ToPacketType(std::uint8_t value);

/// What opens every datagram of a round: its whole length in two bytes, its type, and an id where the type has one.
struct DatagramHeader {
    /// Passes every network uncut. A receiver takes longer ones too.
    static constexpr std::size_t MaximumAcceptedLength = 1200;

    /// From a reader over one whole datagram, which then stands at the payload. Throws InvalidOperationError where the header
    /// is cut, of no known type, or names another length.
    static DatagramHeader Read(FieldReader& datagram);

    bool HasId() const { return Type == PacketType::Reliable || Type == PacketType::Ack; }
    std::size_t Size() const { return HasId() ? 7 : 3; }

    /// Keeps the header's room at the start of an empty writer; `Finish` fills it once the payload stands.
    void Begin(FieldWriter& datagram) const;
    ByteView Finish(const FieldWriter& datagram) const;

    PacketType Type = PacketType::Unknown;
    std::uint32_t ReliableId = 0;
};

} // namespace Kwex::Realtime
