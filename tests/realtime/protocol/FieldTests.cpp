/*
 * Holds FieldWriter and FieldReader each to hex spelled out by hand, since a mere round trip would
 * let a mistake shared by both pass.
 */
#include "realtime/protocol/FieldWriter.h"
#include "tests/support/Datagrams.h"

#include <gmock/gmock.h>

namespace Kwex::Realtime {

using namespace Orbis;
using testing::ElementsAre;
using testing::ThrowsMessage;

TEST(Fields, AreWrittenLowestByteFirst)
{
    std::array<std::uint8_t, 64> room{};
    FieldWriter writer(room);
    writer.WriteGuid(*Guid::Parse("00112233-4455-6677-8899-aabbccddeeff"));
    writer.WriteUShort(5000);
    writer.WriteFloat(1.5f);
    writer.WriteIntList(std::array{-2});
    writer.WriteStringList(std::array<std::string, 2>{"é", ""});
    // The first three groups of the Guid are byte-reversed, the last two are not. A string's count
    // is in bytes, so "é" gives 02 C3 A9.
    EXPECT_EQ(ToHex(writer.Written()),
        "33 22 11 00 55 44 77 66 88 99 AA BB CC DD EE FF 88 13 00 00 C0 3F 01 FE FF FF FF 02 02 C3 A9 00");
}

TEST(Fields, AreReadAsTheServerWritesThem)
{
    // The 02 in the bool list reads as false, and the lone FF, which is not valid UTF-8, as
    // U+FFFD.
    const auto bytes = FromHex("33 22 11 00 55 44 77 66 88 99 AA BB CC DD EE FF  03 00 01 02  02 01 41 00 C7 00  03 'a' FF 'b'");
    FieldReader reader(bytes);
    EXPECT_EQ(reader.ReadGuid().ToString(), "00112233-4455-6677-8899-aabbccddeeff");
    EXPECT_THAT(reader.ReadBoolList(), ElementsAre(false, true, false));
    EXPECT_EQ(reader.ReadCharTwoDimensionalArray().At(1, 0), u'Ç');
    EXPECT_EQ(reader.ReadString(), "a\uFFFDb");
    EXPECT_FALSE(reader.CanRead());
}

TEST(Fields, AShortReadFailsAndMovesNothing)
{
    const auto bytes = FromHex("01 02 03");
    FieldReader reader(bytes);
    // Four bytes are wanted and three are left; the next read still starts at 01.
    EXPECT_THAT([&] { reader.ReadUInt(); }, ThrowsMessage<InvalidOperationError>("invalid read from packet 4"));
    EXPECT_EQ(reader.ReadUShort(), 0x0201);
}

TEST(Fields, WhatNoCountOrBufferCanHoldIsRefused)
{
    std::array<std::uint8_t, 300> room{};
    FieldWriter writer(room);
    EXPECT_THROW(writer.WriteString(std::string(256, 'a')), ArgumentError);
    writer.WriteString(std::string(255, 'a'));
    EXPECT_EQ(FieldReader(writer.Written()).ReadByteList().size(), 255U);
    // 255 characters and their count took 256 of the 300 bytes, so 44 are left where 45 are
    // needed.
    EXPECT_THROW(writer.WriteString(std::string(44, 'a')), InvalidOperationError);
}

} // namespace Kwex::Realtime
