#pragma once
#include "engine/base/Colour.h"
#include "engine/base/Maths.h"
#include "game/Valdor.h"

/// Figures of debug lines. Without a duration they show for one frame.
namespace Kwex::Valdor::DebugDrawingTool {

// These two lie flat.
void DrawCircle(int sides, Vector3 centre, float radius, Colour colour, float duration = 0);
void DrawSquare(Vector3 position, float halfWidth, Colour colour);

void DrawArrow(Vector3 position, Vector3 target, Colour colour);

} // namespace Kwex::Valdor::DebugDrawingTool
