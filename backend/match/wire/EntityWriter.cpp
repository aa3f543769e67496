/*
 * Builds one entity record at a time in Room, then appends it to Bytes and notes its length.
 * Finish cuts the views from Bytes only after the last record is in, since the buffer may move as
 * it grows.
 */
#include "backend/match/wire/EntityWriter.h"

#include <limits>

namespace Kwex::Backend {

template <class Number>
static Number WholeMilliseconds(Orbis::TimeSpan span)
{
    const std::int64_t milliseconds = span.Ticks / Orbis::TimeSpan::TicksPerMillisecond;
    // A negative span becomes 0, and 70 seconds in two bytes becomes 65535 instead of wrapping
    // round.
    return static_cast<Number>(std::clamp<std::int64_t>(milliseconds, 0, std::numeric_limits<Number>::max()));
}

void WriteSpan(FieldWriter& fields, Orbis::TimeSpan span)
{
    fields.WriteUInt(WholeMilliseconds<std::uint32_t>(span));
}

void WriteShortSpan(FieldWriter& fields, Orbis::TimeSpan span)
{
    fields.WriteUShort(WholeMilliseconds<std::uint16_t>(span));
}

void EntityWriter::Begin(EntityId id)
{
    EndRecord();
    Fields = FieldWriter(Room);
    WriteCode(Fields, Marker::BeginOfEntity);
    Fields.WriteUInt(id);
}

FieldWriter& EntityWriter::Add(ComponentCode code)
{
    WriteCode(Fields, code);
    return Fields;
}

void EntityWriter::AddCommand(CommandCode command)
{
    Add(ComponentCode::Command).WriteCount(1);
    WriteCode(Fields, command);
}

std::span<const ByteView> EntityWriter::Finish()
{
    EndRecord();
    Records.clear();
    ByteView rest = Bytes;
    for (const std::size_t length : Lengths) {
        Records.push_back(rest.first(length));
        rest = rest.subspan(length);
    }
    return Records;
}

void EntityWriter::Clear()
{
    // Drops a record still being written, too.
    Fields = FieldWriter();
    Bytes.clear();
    Lengths.clear();
}

void EntityWriter::EndRecord()
{
    // Nothing is open before the first Begin or after a Finish, and then no end marker may be
    // written.
    if (Fields.Written().empty())
        return;
    WriteCode(Fields, Marker::EndOfEntity);
    const ByteView record = Fields.Written();
    Bytes.insert(Bytes.end(), record.begin(), record.end());
    Lengths.push_back(record.size());
    Fields = FieldWriter();
}

} // namespace Kwex::Backend
