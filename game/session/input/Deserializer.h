#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Maths.h"
#include "game/session/components/ServerComponent.h"
#include "realtime/protocol/FieldReader.h"

/// The fields that take more than one call of the reader. Serializer.h writes their counterparts.
namespace Kwex::Valdor::Deserializer {

Vector2 DeserializeVector2(FieldReader& packet);
Vector3 DeserializeVector3(FieldReader& packet);
Colour DeserializeColor(FieldReader& packet);

/// The axis, and in w the angle in radians.
Vector4 DeserializeQuantizedQuaternion(FieldReader& packet);

/// Slow parts are at rest: no step of the quantisation is zero, so a pawn that stands would creep.
Vector3 DeserializeVelocityQuantized(FieldReader& packet);

inline TimeSpan DeserializeTimeSpan(FieldReader& packet)
{
    return TimeSpan::FromMilliseconds(packet.ReadUInt());
}

inline TimeSpan DeserializeShortTimeSpan(FieldReader& packet)
{
    return TimeSpan::FromMilliseconds(packet.ReadUShort());
}

template <Ecs::IUpdatableComponent T>
void CreateOrUpdateComponent(Entity& entity, FieldReader& packet)
{
    entity.GetOrAddComponent<T>().UpdateProperties(packet);
}

/// For a byte that stands for nothing. Throws ArgumentError.
[[noreturn]] void RefuseCode(std::string_view message, std::string_view parameter, int code);

/// The meaning at the place of the next byte.
template <class Enumeration, std::size_t Count>
Enumeration DeserializeCode(
    FieldReader& packet, const std::array<Enumeration, Count>& meanings, std::string_view refusal, std::string_view parameter)
{
    const std::uint8_t code = packet.ReadByte();
    if (code >= Count)
        RefuseCode(refusal, parameter, code);
    return meanings[code];
}

} // namespace Kwex::Valdor::Deserializer
