/*
 * Breaks vectors, rotations and time spans into the writer's plain fields, the larger helpers
 * building on the smaller ones.
 */
#include "game/session/output/Serializer.h"

#include "game/session/Quantizing.h"
#include "realtime/protocol/FieldWriter.h"

namespace Kwex::Valdor {

void Serializer::SerializeVector2(FieldWriter& packet, Vector2 value)
{
    packet.WriteFloat(value.x);
    packet.WriteFloat(value.y);
}

void Serializer::SerializeVector3(FieldWriter& packet, Vector3 value)
{
    SerializeVector2(packet, value);
    packet.WriteFloat(value.z);
}

void Serializer::SerializeQuaternion(FieldWriter& packet, Quaternion rotation)
{
    SerializeVector3(packet, glm::axis(rotation));
    packet.WriteFloat(glm::angle(rotation));
}

void Serializer::SerializeQuaternionQuantized(FieldWriter& packet, Quaternion rotation)
{
    Vector3 axis = glm::axis(rotation);
    float angle = glm::angle(rotation);
    // Turning by an angle about an axis equals turning by 2π minus that angle about the opposite
    // axis. So (0, -1, 0) with 1 radian leaves as (0, 1, 0) with about 5.283. An axis such as
    // (0.8, -0.6, 0) sums to 0.2, isn't flipped and keeps its negative part.
    if (axis.x + axis.y + axis.z < 0) { // the same turn, the other way round
        axis = -axis;
        angle = glm::two_pi<float>() - angle;
    }
    for (const float part : {axis.x, axis.y, axis.z})
        Quantized::Share.Write(packet, std::min(part, 1.f)); // rounding may take it past
    SerializeRadiansQuantized(packet, angle);
}

void Serializer::SerializeRadiansQuantized(FieldWriter& packet, float radians)
{
    Quantized::Radians.Write(packet, std::max(radians, 0.f));
}

void Serializer::SerializeShortTimeSpan(FieldWriter& packet, TimeSpan value)
{
    // The cast keeps the low 16 bits: 70000 ms leaves as 4464.
    packet.WriteUShort(static_cast<std::uint16_t>(value.Ticks / TimeSpan::TicksPerMillisecond));
}

} // namespace Kwex::Valdor
