#include "game/session/output/OutputData.h"

#include "game/session/Quantizing.h"

namespace Kwex::Valdor {

namespace {

float RadiansOnTheWire(float heading)
{
    constexpr float RadiansPerDegree = 0.017453292f;
    return std::max(heading * RadiansPerDegree, 0.f);
}

} // namespace

bool PlayerMovementFrameOutputData::CanBeSent() const
{
    return Quantized::Position.Holds(Position) && Quantized::Velocity.Holds(Velocity)
        && Quantized::Radians.Holds(RadiansOnTheWire(Heading));
}

void PlayerMovementFrameOutputData::ToPacket(PacketWriter& writer) const
{
    writer.WriteUShort(PacketNumber);
    writer.WriteByte(static_cast<std::uint8_t>(ServerOutputSerializationCode::PlayerMovementFrame));
    Quantized::Position.Write(writer, Position);
    Quantized::Velocity.Write(writer, Velocity);
    Quantized::Radians.Write(writer, RadiansOnTheWire(Heading));
    writer.WriteUShort(BitsOf(AnimationFlags));
    writer.WriteULong(BitsOf(VfxTypeFlags));
    writer.WriteByte(Version);
    writer.WriteUShort(0); // the server expects these two bytes
}

} // namespace Kwex::Valdor
