/*
 * Checks and writes the movement frame of one pawn, whose fields must leave in exactly this order,
 * since nothing on the wire names them.
 */
#include "game/session/output/OutputData.h"

#include "game/session/Quantizing.h"
#include "game/session/output/Serializer.h"

namespace Kwex::Valdor {

static constexpr float RadiansPerDegree = 0.017453292f; // as the server has it

// Tests the heading at its upper end only, as SerializeRadiansQuantized raises a negative angle to
// 0. A heading of 90 degrees is compared as about 1.5708 radians.
bool PlayerMovementFrameOutputData::CanBeSent() const
{
    return Quantized::Position.Holds(Position) && Quantized::Velocity.Holds(Velocity)
        && Heading * RadiansPerDegree <= Quantized::Radians.Max;
}

void PlayerMovementFrameOutputData::ToPacket(PacketWriter& writer) const
{
    writer.WriteUShort(PacketNumber);
    writer.WriteByte(static_cast<std::uint8_t>(ServerOutputSerializationCode::PlayerMovementFrame));
    Quantized::Position.Write(writer, Position);
    Quantized::Velocity.Write(writer, Velocity);
    Serializer::SerializeRadiansQuantized(writer, Heading * RadiansPerDegree);
    writer.WriteUShort(BitsOf(AnimationFlags));
    writer.WriteULong(BitsOf(VfxTypeFlags));
    writer.WriteByte(Version);
    writer.WriteUShort(0); // the server expects these two bytes
}

} // namespace Kwex::Valdor
