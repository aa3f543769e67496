#pragma once
#include "realtime/protocol/FieldReader.h"

#include <algorithm>
#include <string_view>

namespace Kwex::Realtime {

/// Writes little-endian fields into room that someone else owns. Each field's width stands in the name of its call, so that
/// no promoted number changes a layout. Throws InvalidOperationError where the room ends, and ArgumentError for a text or a
/// list whose count doesn't fit its byte; what was written is then of no use.
class FieldWriter : public TracedFields {
public:
    static constexpr std::size_t LargestCount = 255;

    explicit FieldWriter(std::span<std::uint8_t> room = {}) : Room(room) {}

    std::span<std::uint8_t> Written() const { return Room.first(Position); }
    std::size_t RoomLeft() const { return Room.size() - Position; }

    /// As they stand, without a count.
    void WriteBytes(ByteView bytes)
    {
        Put(bytes);
        Note(bytes);
    }

    void WriteBool(bool value) { WriteByte(value ? 1 : 0); }
    void WriteByte(std::uint8_t value) { WriteNumber(value); }
    void WriteUShort(std::uint16_t value) { WriteNumber(value); }
    void WriteInt(std::int32_t value) { WriteNumber(value); }
    void WriteUInt(std::uint32_t value) { WriteNumber(value); }
    void WriteLong(std::int64_t value) { WriteNumber(value); }
    void WriteULong(std::uint64_t value) { WriteNumber(value); }
    void WriteFloat(float value) { WriteNumber(value); }
    void WriteDouble(double value) { WriteNumber(value); }
    void WriteChar(char16_t value) { WriteNumber(value); }
    void WriteGuid(const Orbis::Guid& value);
    void WriteString(std::string_view text);

    /// The byte that opens a list.
    void WriteCount(std::size_t count);

    void WriteByteList(ByteView items);
    void WriteIntList(std::span<const std::int32_t> items);
    void WriteStringList(std::span<const std::string> items);

private:
    [[noreturn]] static void ThrowFull();

    void Put(ByteView bytes)
    {
        if (bytes.size() > RoomLeft())
            ThrowFull();
        std::ranges::copy(bytes, Room.data() + Position);
        Position += bytes.size();
    }

    template <class Number>
    void WriteNumber(Number number)
    {
        Put({reinterpret_cast<const std::uint8_t*>(&number), sizeof number});
        Note(number);
    }

    std::span<std::uint8_t> Room;
    std::size_t Position = 0;
};

} // namespace Kwex::Realtime
