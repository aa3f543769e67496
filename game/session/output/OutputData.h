#pragma once
#include "engine/base/Maths.h"
#include "game/session/Words.h"
#include "game/session/components/CommandType.h"
#include "game/session/components/PawnFlags.h"
#include "realtime/transport/Packet.h"

namespace Kwex::Valdor {

enum class ServerOutputSerializationCode : std::uint8_t {
    Command = 11,
    PlayerMovementFrame = 12,
    CommandWithByteValue = 13,
    CommandWithByteAndStringValue = 14,
    CommandCreateBanana = 16,
    CommandCreateTornado = 18,
    CommandDestroyEntity = 19,
    CommandCreateSnowman = 20,
};

/// Where one pawn is in one tick. The only message that travels unreliably, and so the only one with a number.
struct PlayerMovementFrameOutputData final : IOutputPacket {
    /// Whether all of it lies in the ranges that the wire can carry.
    bool CanBeSent() const;
    void ToPacket(PacketWriter& writer) const override;

    std::uint16_t PacketNumber = 0;
    Vector3 Position{};
    Vector3 Velocity{};
    float Heading = 0; // degrees
    AnimationType AnimationFlags{};
    EcsVfxType VfxTypeFlags{};
    std::uint8_t Version = 0;
};

/// A reliable message: its code, and what `body(writer)` writes.
template <class Body>
class CommandOutputData final : public IOutputPacket {
public:
    CommandOutputData(ServerOutputSerializationCode outputCode, Body body) : OutputCode(outputCode), Serialize(std::move(body)) {}

    void ToPacket(PacketWriter& writer) const override
    {
        writer.WriteByte(static_cast<std::uint8_t>(OutputCode));
        Serialize(writer);
    }

private:
    ServerOutputSerializationCode OutputCode;
    Body Serialize;
};

} // namespace Kwex::Valdor
