/*
 * Runs a Connection over loopback UDP against a server played by hand, and pins down what goes
 * over the wire. Datagrams are spelled in hex: two bytes of length that count the whole datagram,
 * a type (01 unreliable, 02 reliable, 03 acknowledgement), for the latter two an id of four bytes,
 * then any payload. The Connection's time stands still until a test moves Milliseconds.
 */
#include "realtime/transport/Connection.h"
#include "tests/support/Datagrams.h"
#include "tests/support/ErrorLog.h"

#include <gmock/gmock.h>

#include <future>

namespace Kwex::Realtime {

namespace {

using namespace Orbis;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

class UdpConnection : public testing::Test {
protected:
    void SetUp() override
    {
        Send(PacketType::Unreliable, 0xAB); // so that the server knows where to answer
        ASSERT_EQ(Server.Hear(), "04 00 01 AB");
    }

    void TearDown() override
    {
        Link.Close();
        // A test that provokes an error has to take it from the log itself, or it fails here.
        EXPECT_THAT(Log.TakeErrors(), IsEmpty());
        EXPECT_EQ(Link.Pool().IdleCount(), Link.Pool().MadeCount());
    }

    void Send(PacketType type, std::uint8_t payload)
    {
        PacketWriter packet = Link.NewPacket(type);
        packet.WriteByte(payload);
        Link.Send(std::move(packet));
    }

    std::string Receive() { return ToHex(Link.ReceivePacket().Rest()); }

    /// Lets the connection take in what the server has sent, and expects none of it to be passed up.
    void ReceiveNothing()
    {
        // The marker goes last, so anything passed up before it would be returned in its place and
        // fail the comparison.
        Server.SendPayload("EE");
        EXPECT_EQ(Receive(), "EE");
    }

    // The id goes lowest byte first: 302 becomes 2E 01 00 00. Only two bytes are filled in, so ids
    // must stay below 65536.
    static std::string Reliable(int id) { return fmt::format("08 00 02 {:02X} {:02X} 00 00 77", id % 256, id / 256); }

    ErrorLog Log;
    HandServer Server;
    std::atomic<int> Milliseconds = 0;
    // Declared last, since it needs the port of Server when built and reads Milliseconds through
    // its clock; it is therefore also destroyed first.
    Connection Link{"127.0.0.1", Server.Port(), 1400, [this] { return TimeSpan::FromMilliseconds(Milliseconds); }};
};

TEST_F(UdpConnection, ResendsWhatIsNotAcknowledgedAndGivesItUpAfterFifteenSeconds)
{
    Server.Send("07 00 03 04 00 00 00"); // too early to count
    ReceiveNothing();
    Send(PacketType::Reliable, 0x0A);
    Send(PacketType::Reliable, 0x0B);
    EXPECT_EQ(Server.Hear(), "08 00 02 02 00 00 00 0A");
    EXPECT_EQ(Server.Hear(), "08 00 02 04 00 00 00 0B");
    Server.Send("07 00 03 02 00 00 00");
    // Has the acknowledgement read before the clock moves, or 0A would be due for resending too.
    ReceiveNothing();

    Milliseconds = 49;
    EXPECT_TRUE(Server.HearsNothing());
    // Only 0B comes again. The acknowledgement of id 4 that arrived before that id was sent has
    // not spared it.
    for (const int now : {50, 14'950}) {
        Milliseconds = now;
        EXPECT_EQ(Server.Hear(), "08 00 02 04 00 00 00 0B");
    }
    Milliseconds = 15'000;
    EXPECT_TRUE(Server.HearsNothing());
}

TEST_F(UdpConnection, AcknowledgesEveryDoubleButPassesItUpOnlyOnceItIsForgotten)
{
    for (int id = 2; id <= 301; id++) {
        Server.Send(Reliable(id));
        ASSERT_EQ(Receive(), "77");
        // Takes the acknowledgement off the socket, so that the one heard after the loop belongs
        // to the double.
        Server.Hear();
    }
    Server.Send(Reliable(2));
    ReceiveNothing();
    EXPECT_EQ(Server.Hear(), "07 00 03 02 00 00 00");

    // Ids 2 to 301 are 300, and 2 was still remembered among them. 302 pushes it out, so the same
    // 2 then counts as new.
    for (const int id : {302, 2}) {
        Server.Send(Reliable(id));
        EXPECT_EQ(Link.ReceivePacket().ReliableId(), id);
    }
    EXPECT_LE(Link.Pool().MadeCount(), 2U);
}

TEST_F(UdpConnection, TheServersMalformedDatagramsFailTheReceive)
{
    // The number in "invalid read" is the size of the read that failed: 2 for the length, 4 for
    // the id. The last case states its true length, 0x0579 = 1401, and so fails only for being one
    // byte over the 1400 given to Link.
    const std::vector<std::pair<std::string, std::string>> cases{
        {"", "invalid read from packet 2"},
        {"05 00 02 01 00", "invalid read from packet 4"},
        {"03 00 04", "invalid PacketType value: [4]"},
        {"05 00 01 00", "pacote com tamanho errado 5 4"},
        {"79 05 01" + std::string(2 * 1398, '0'), "too long"},
    };
    for (const auto& [datagram, message] : cases) {
        Server.Send(datagram);
        EXPECT_THAT([&] { Receive(); }, ThrowsMessage<Error>(HasSubstr(message)));
    }
}

TEST_F(UdpConnection, AnOverlongDatagramIsLoggedAndStillPassedUp)
{
    // With 3 bytes of header this makes 1300: over the 1200 that is logged, but within the 1400
    // that Link can receive.
    Server.SendPayload(std::string(2 * 1297, '0'));
    EXPECT_EQ(Link.ReceivePacket().Length(), 1300U);
    EXPECT_THAT(Log.TakeErrors(), ElementsAre(HasSubstr(R"(O pacote excedeu o limite de "1200": Tamanho: "1300".)")));
}

TEST_F(UdpConnection, NothingOfAStrangerIsRead)
{
    const UdpSocket stranger;
    // One well-formed, one malformed and one overlong: had any been read, it would be passed up or
    // throw.
    for (const std::string& datagram : {std::string("04 00 01 AA"), std::string("FF"), std::string(3000, '0')})
        stranger.Send(FromHex(datagram), Server.Client());
    ReceiveNothing();
}

TEST_F(UdpConnection, ClosingFailsAWaitingReceiveAndSilencesSends)
{
    std::future<std::string> waiting = std::async(std::launch::async, [this] { return Receive(); });
    EXPECT_EQ(waiting.wait_for(std::chrono::milliseconds(20)), std::future_status::timeout);
    Link.Close();
    EXPECT_THROW(waiting.get(), SocketException);
    // Resetting the socket after Close doesn't bring the sends back; they are dropped without
    // throwing.
    Link.ResetSocket();
    Send(PacketType::Reliable, 1);
    Send(PacketType::Unreliable, 1);
    EXPECT_TRUE(Server.HearsNothing());
}

TEST_F(UdpConnection, SendsToAnyoneButReliablyOnlyToItsServer)
{
    HandServer other;
    const Endpoint there = Endpoint::Parse("127.0.0.1", other.Port());
    PacketWriter packet = Link.NewPacket(PacketType::Unreliable);
    packet.WriteByte(0xCD);
    Link.Send(std::move(packet), there);
    EXPECT_EQ(other.Hear(), "04 00 01 CD");
    EXPECT_THROW(Link.Send(Link.NewPacket(PacketType::Reliable), there), InvalidOperationError);
}

TEST_F(UdpConnection, APacketTellsOfItsFieldsWhenAskedTo)
{
    PacketWriter packet = Link.NewPacket(PacketType::Unreliable);
    packet.WriteByte(1);
    DebugPacket& written = packet.DebugCreateDebugPacket();
    packet.WriteByte(2);
    written.DebugEnabled = true;
    packet.WriteUShort(5000);
    packet.WriteString("ab");
    packet.ToBytes();
    packet.ToBytes();
    // The bytes 1 and 2 were written before DebugEnabled and are not listed, yet they count in the
    // length: 2 + 1 + 1 + 1 + 2 + 3 = 10. The second ToBytes adds no entry.
    EXPECT_THAT(written.DebugBuffer, ElementsAre("ushort PacketLength: 10", "ushort: 5000", "byte: 2", "bytes: 61 62"));

    Server.SendPayload("FE FF FF FF");
    PacketReader arrived = Link.ReceivePacket();
    DebugPacket& read = arrived.DebugCreateDebugPacket();
    read.DebugEnabled = true;
    arrived.ReadInt();
    EXPECT_THAT(read.DebugBuffer, ElementsAre("int: -2"));
}

TEST(UdpAddress, MustBeNumericAndInRange)
{
    EXPECT_THROW(Connection("localhost", 1, 1), FormatError);
    EXPECT_THROW(Connection("", 1, 1), ArgumentError);
    EXPECT_THROW(Connection("127.0.0.1", 65536, 1), ArgumentError);
    EXPECT_THROW(Connection("127.0.0.1", 1, 0), ArgumentError);
}

} // namespace

} // namespace Kwex::Realtime
