/*
 * Reads values that span several fields, in wire order, and throws for codes without a meaning.
 * Each function moves the packet on by just what it reads, so a changed count or order would shift
 * whatever follows.
 */
#include "game/session/input/Deserializer.h"

#include "game/session/Quantizing.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// Braces keep the order of the wire.

Vector2 Deserializer::DeserializeVector2(FieldReader& packet)
{
    return {packet.ReadFloat(), packet.ReadFloat()};
}

Vector3 Deserializer::DeserializeVector3(FieldReader& packet)
{
    return {packet.ReadFloat(), packet.ReadFloat(), packet.ReadFloat()};
}

Colour Deserializer::DeserializeColor(FieldReader& packet)
{
    // Only three channels are sent; the fourth is fixed at 1.
    return {packet.ReadFloat(), packet.ReadFloat(), packet.ReadFloat(), 1};
}

Vector4 Deserializer::DeserializeQuantizedQuaternion(FieldReader& packet)
{
    using namespace Quantized;
    return {Share.Read(packet), Share.Read(packet), Share.Read(packet), Radians.Read(packet)};
}

Vector3 Deserializer::DeserializeVelocityQuantized(FieldReader& packet)
{
    // Judged for each axis by magnitude: 0.9 and -0.9 become 0, while 1 and -1 stay as sent.
    const auto atRestIfSlow = [](float speed) { return std::abs(speed) < 1 ? 0 : speed; };
    const Vector3 sent = Quantized::Velocity.Read(packet);
    return {atRestIfSlow(sent.x), atRestIfSlow(sent.y), atRestIfSlow(sent.z)};
}

void Deserializer::RefuseCode(std::string_view message, std::string_view parameter, int code)
{
    throw ArgumentError(fmt::format("{} ({}: {})", message, parameter, code));
}

} // namespace Kwex::Valdor
