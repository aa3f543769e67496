/*
 * Decodes a datagram's fields one after another from bytes that it doesn't own. Each read ends in
 * `Take`, the one place that checks what is left and moves the position. Numbers are then copied
 * out, while lists and grids repeat a single-field read as often as their leading count bytes say.
 * The bytes don't tell their types, so the calls must follow the order in which the fields were
 * written.
 */
#pragma once
#include "engine/base/Guid.h"
#include "realtime/protocol/DebugPacket.h"
#include "realtime/protocol/Grid.h"

#include <bit>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <vector>

namespace Kwex::Realtime {

static_assert(std::endian::native == std::endian::little, "Numbers are copied to and from datagrams as they lie in memory.");

/// Reads little-endian fields in place. Where too few bytes are left it throws InvalidOperationError and stays where it is.
class FieldReader : public TracedFields {
public:
    explicit FieldReader(ByteView bytes = {}) : Bytes(bytes) {}

    // The whole length, whatever has been read: `DatagramHeader::Read` compares it after taking
    // the header's fields.
    std::size_t Length() const { return Bytes.size(); }
    bool CanRead() const { return Position < Bytes.size(); }

    /// What is still unread. Like all views that the reader gives, it lasts as long as the bytes do.
    ByteView Rest() const { return Bytes.subspan(Position); }

    ByteView ReadBytes(std::size_t count)
    {
        const ByteView bytes = Take(count);
        Note(bytes);
        return bytes;
    }

    // Only 1 is true; 0 and 2 to 255 are false. A trace shows the field as a byte.
    bool ReadBool() { return ReadByte() == 1; }
    std::uint8_t ReadByte() { return ReadNumber<std::uint8_t>(); }
    std::uint16_t ReadUShort() { return ReadNumber<std::uint16_t>(); }
    std::int32_t ReadInt() { return ReadNumber<std::int32_t>(); }
    std::uint32_t ReadUInt() { return ReadNumber<std::uint32_t>(); }
    std::int64_t ReadLong() { return ReadNumber<std::int64_t>(); }
    std::uint64_t ReadULong() { return ReadNumber<std::uint64_t>(); }
    float ReadFloat() { return ReadNumber<float>(); }
    double ReadDouble() { return ReadNumber<double>(); }
    char16_t ReadChar() { return ReadNumber<char16_t>(); }
    Orbis::Guid ReadGuid();

    /// Always valid UTF-8: broken bytes become replacement characters.
    std::string ReadString();

    std::vector<std::uint8_t> ReadByteList() { return ReadList(&FieldReader::ReadByte); }
    std::vector<bool> ReadBoolList() { return ReadList(&FieldReader::ReadBool); }
    std::vector<std::uint16_t> ReadUShortList() { return ReadList(&FieldReader::ReadUShort); }
    std::vector<std::int32_t> ReadIntList() { return ReadList(&FieldReader::ReadInt); }
    std::vector<std::uint32_t> ReadUIntList() { return ReadList(&FieldReader::ReadUInt); }
    std::vector<std::string> ReadStringList() { return ReadList(&FieldReader::ReadString); }
    std::vector<Orbis::Guid> ReadGuidList() { return ReadList(&FieldReader::ReadGuid); }
    Grid<char16_t> ReadCharTwoDimensionalArray() { return ReadGrid(&FieldReader::ReadChar); }
    Grid<bool> ReadBoolTwoDimensionalArray() { return ReadGrid(&FieldReader::ReadBool); }

private:
    [[noreturn]] static void ThrowShortRead(std::size_t wanted);

    ByteView Take(std::size_t count)
    {
        // Compared with what is left, because `Position + count` could wrap round for a huge
        // count. The subtraction can't, as `Position` never passes the size.
        if (count > Bytes.size() - Position)
            ThrowShortRead(count);
        Position += count;
        return Bytes.subspan(Position - count, count);
    }

    template <class Number>
    Number ReadNumber()
    {
        Number number;
        // A field may lie at an address that its type doesn't allow, such as the id at offset 3 of
        // a header, so it is copied and not read through a cast pointer.
        std::memcpy(&number, Take(sizeof number).data(), sizeof number);
        Note(number);
        return number;
    }

    template <class Item>
    std::vector<Item> ReadItems(int count, Item (FieldReader::*read)())
    {
        std::vector<Item> items;
        // The count comes from one byte or from the product of two, so this reserves at most 255 *
        // 255 = 65025 items, even if the datagram then proves too short and a read throws.
        items.reserve(static_cast<std::size_t>(count));
        for (int index = 0; index < count; index++)
            items.push_back((this->*read)());
        return items;
    }

    template <class Item>
    std::vector<Item> ReadList(Item (FieldReader::*read)())
    {
        // The count byte is read before the items: 02 05 00 07 00 read with `ReadUShort` gives 5
        // and 7. A count of 0 gives an empty list.
        return ReadItems(ReadByte(), read);
    }

    template <class Cell>
    Grid<Cell> ReadGrid(Cell (FieldReader::*read)())
    {
        // Rows come before columns, and the cells follow row by row, as `Grid::PlaceOf` expects: 2
        // and 3 announce six cells.
        const int rows = ReadByte();
        const int columns = ReadByte();
        return {rows, columns, ReadItems(rows * columns, read)};
    }

    ByteView Bytes;
    std::size_t Position = 0;
};

} // namespace Kwex::Realtime
