#pragma once

#include "backend/match/wire/Codes.h"
#include "engine/base/TimeSpan.h"
#include "realtime/protocol/DatagramHeader.h"

#include <array>

namespace Kwex::Backend {

using Realtime::ByteView;
using Realtime::FieldWriter;

inline constexpr std::size_t LongestDatagram = Realtime::DatagramHeader::MaximumAcceptedLength;

template <class Code>
void WriteCode(FieldWriter& fields, Code code)
{
    fields.WriteByte(static_cast<std::uint8_t>(code));
}

/// Whole milliseconds in four bytes, or in two; what lies outside becomes the nearest that fits.
void WriteSpan(FieldWriter& fields, Orbis::TimeSpan span);
void WriteShortSpan(FieldWriter& fields, Orbis::TimeSpan span);

/// Gathers entity records, for others to pack into datagrams. It keeps its memory from one use to the next.
class EntityWriter {
public:
    /// What a reliable datagram has left after its header, channel and three markers. A longer record throws.
    static constexpr std::size_t LongestRecord = LongestDatagram - 11;

    EntityWriter() = default;
    EntityWriter(const EntityWriter&) = delete;

    /// Ends the record before it.
    void Begin(EntityId id);
    /// Begins a component of the present entity, and gives the writer for its fields.
    FieldWriter& Add(ComponentCode code);
    void AddCommand(CommandCode command);

    /// Ends the last record, and gives all in their order. They last until the next `Begin`.
    std::span<const ByteView> Finish();
    void Clear();

private:
    void EndRecord();

    std::array<std::uint8_t, LongestRecord> Room{};
    FieldWriter Fields;
    std::vector<std::uint8_t> Bytes;
    std::vector<std::size_t> Lengths;
    std::vector<ByteView> Records;
};

} // namespace Kwex::Backend
