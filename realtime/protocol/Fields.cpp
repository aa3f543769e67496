/*
 * Builds the compound fields, such as guids, texts and lists, from the byte and number calls of
 * reader and writer. The two sides mirror each other: a count byte stands before a text or a list,
 * and none before a guid, whose size is fixed.
 */
#include "engine/base/Text.h"
#include "realtime/protocol/FieldReader.h"
#include "realtime/protocol/FieldWriter.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

using namespace Orbis;

namespace {

/// Between the order of the text and that of the wire, where the first three groups are little-endian numbers.
Guid WithGroupsTurned(Guid guid)
{
    // Turning twice restores the guid, so reading and writing share this function. 00 11 22 33 44
    // 55 66 77 becomes 33 22 11 00 55 44 77 66; the last eight bytes stay as they are.
    const auto first = guid.Bytes.begin();
    std::reverse(first, first + 4);
    std::reverse(first + 4, first + 6);
    std::reverse(first + 6, first + 8);
    return guid;
}

} // namespace

Guid FieldReader::ReadGuid()
{
    Guid guid;
    std::ranges::copy(ReadBytes(guid.Bytes.size()), guid.Bytes.begin());
    return WithGroupsTurned(guid);
}

std::string FieldReader::ReadString()
{
    const ByteView bytes = ReadBytes(ReadByte());
    const std::string_view text(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    // Valid text is copied directly; only broken text takes the way through UTF-16 and back.
    return IsValidUtf8(text) ? std::string(text) : FromUtf16(ToUtf16(text));
}

void FieldReader::ThrowShortRead(std::size_t wanted)
{
    throw InvalidOperationError(fmt::format("invalid read from packet {}", wanted));
}

void FieldWriter::WriteGuid(const Guid& value)
{
    WriteBytes(WithGroupsTurned(value).Bytes);
}

void FieldWriter::WriteString(std::string_view text)
{
    // The count is of UTF-8 bytes, not characters: 128 times "é" makes 256 bytes and is refused.
    WriteByteList({reinterpret_cast<const std::uint8_t*>(text.data()), text.size()});
}

void FieldWriter::WriteCount(std::size_t count)
{
    // Checked before the cast, which would turn 256 into 0.
    if (count > LargestCount)
        throw ArgumentError(
            fmt::format("A text or list of {} doesn't fit a packet's field, which ends at {}.", count, LargestCount));
    WriteByte(static_cast<std::uint8_t>(count));
}

void FieldWriter::WriteByteList(ByteView items)
{
    WriteCount(items.size());
    WriteBytes(items);
}

void FieldWriter::WriteIntList(std::span<const std::int32_t> items)
{
    WriteCount(items.size());
    for (const std::int32_t item : items)
        WriteInt(item);
}

void FieldWriter::WriteStringList(std::span<const std::string> items)
{
    // Each text brings its own count as well: "a" and "bc" become 02 01 61 02 62 63.
    WriteCount(items.size());
    for (const std::string& item : items)
        WriteString(item);
}

void FieldWriter::ThrowFull()
{
    throw InvalidOperationError("The packet is full.");
}

} // namespace Kwex::Realtime
