#pragma once
#include "engine/base/Maths.h"
#include "framework/Tamber.h"

namespace Orbis {
class Camera;
class Canvas;
class SceneObject;
} // namespace Orbis

namespace Kwex::Tamber {

/// What every screen's canvas has: the interface layer, drawn before a camera (none yet), not pixel perfect.
Canvas& ApplyKwexSettings(Canvas& canvas);

/// Makes the object such a canvas, touchable and scaled for the reference size.
Canvas& AddKwexCanvas(SceneObject& object, Camera& camera, int sortingOrder, Vector2 referenceResolution);

} // namespace Kwex::Tamber
