#pragma once
#include "game/session/Words.h"
#include "realtime/transport/Packet.h"

namespace Kwex::Valdor {

/// The first byte of every payload.
enum class AppPacketType : std::uint8_t { Session = 2, Game = 3 };

/// The second byte of a session message. They all travel unreliably.
enum class PacketSessionType : std::uint8_t {
    JoinRequest = 1,
    JoinResponse = 2,
    JoinRequired = 3,
    PingRequest = 5,
    PingResponse = 6,      // the client's reply, and the server's reading that echoes it
    LeaveNotification = 7, // a game needn't send it: the hub tells the server who leaves
    JoinDenied = 8,
};

class JoinSessionRequest final : public IOutputPacket {
public:
    explicit JoinSessionRequest(Guid token) : Token(token) {}

    void ToPacket(PacketWriter& writer) const override
    {
        writer.WriteByte(static_cast<std::uint8_t>(PacketSessionType::JoinRequest));
        writer.WriteGuid(Token);
    }

private:
    Guid Token; // the login's: it travels in the clear, and must stay out of every log
};

class LeaveSessionRequest final : public IOutputPacket {
public:
    void ToPacket(PacketWriter& writer) const override
    {
        writer.WriteByte(static_cast<std::uint8_t>(PacketSessionType::LeaveNotification));
    }
};

struct JoinResponse {
    static JoinResponse Read(FieldReader& packet) { return {packet.ReadByte(), packet.ReadUShort(), packet.ReadUShort()}; }

    std::uint8_t TickRate = 0;
    std::uint16_t ConnectionTimeoutMs = 0; // the client keeps to its own
    std::uint16_t CommDelayThresholdMs = 0;
};

class PingResponse final : public IOutputPacket {
public:
    PingResponse(std::int64_t serverTime, std::int64_t localTime) : ServerTime(serverTime), LocalTime(localTime) {}

    void ToPacket(PacketWriter& writer) const override
    {
        writer.WriteByte(static_cast<std::uint8_t>(PacketSessionType::PingResponse));
        writer.WriteLong(ServerTime);
        writer.WriteLong(LocalTime);
    }

private:
    std::int64_t ServerTime; // as the request had it
    std::int64_t LocalTime;  // milliseconds since 1970
};

struct PingReading {
    static PingReading Read(FieldReader& packet) { return {packet.ReadLong(), packet.ReadLong()}; }

    /// In milliseconds. Whatever the server echoes, sums of the result don't overflow.
    std::int64_t RoundTripTime(std::int64_t localTime) const
    {
        constexpr std::int64_t Longest = 1LL << 46;
        return localTime - std::clamp(PreviousLocalTime, localTime - Longest, localTime + Longest);
    }

    std::int64_t PreviousLocalTime = 0;
    std::int64_t ServerTime = 0;
};

} // namespace Kwex::Valdor
