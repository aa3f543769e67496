#pragma once
#include "engine/base/Maths.h"
#include "game/session/Words.h"

/// The fields that take more than one call of the writer. Deserializer.h reads their counterparts.
namespace Kwex::Valdor::Serializer {

void SerializeVector2(FieldWriter& packet, Vector2 value);
void SerializeVector3(FieldWriter& packet, Vector3 value);

/// As the axis and the angle in radians.
void SerializeQuaternion(FieldWriter& packet, Quaternion rotation);

/// The same in four bytes. They hold no sign, so it throws for an axis whose parts point both ways.
void SerializeQuaternionQuantized(FieldWriter& packet, Quaternion rotation);

/// A negative angle becomes 0.
void SerializeRadiansQuantized(FieldWriter& packet, float radians);

/// Whole milliseconds. Anything over 65.5 s begins anew at 0.
void SerializeShortTimeSpan(FieldWriter& packet, TimeSpan value);

} // namespace Kwex::Valdor::Serializer
