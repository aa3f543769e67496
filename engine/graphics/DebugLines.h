#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Maths.h"

/// Thin lines in the world, for developers. They show for so many seconds of game time, and at least for one frame, to every
/// camera that sees the default layer. Where too many gather, the oldest go.
namespace Orbis::DebugLines {

void Line(Vector3 from, Vector3 to, Colour colour, float seconds = 0);

/// Three circles.
void Sphere(Vector3 centre, float radius, Colour colour, float seconds = 0);

} // namespace Orbis::DebugLines
