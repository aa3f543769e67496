#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/ObjectRef.h"

// Where keys and gamepads lead. It all follows from the screen as it looks: nobody authors an order.
namespace Orbis {

class SceneObject;

/// Whether a finger could touch it, if need be after scrolling. What lies behind a modal is out of a gamepad's reach too.
bool IsWithinReach(SceneObject& object);

/// The one nearest to the upper left corner.
ObjectRef<SceneObject> FindFirstSelectable();

/// The nearest one in a direction along an axis, preferring those in line.
ObjectRef<SceneObject> FindNextSelectable(SceneObject& from, Vector2 direction);

void ScrollIntoView(SceneObject& object);

} // namespace Orbis
