#pragma once
#include "engine/base/Rect.h"
#include "framework/Tamber.h"

namespace Orbis {
class Rectangle;
}

namespace Kwex::Tamber {

/// Stretches it over its parent, centred, and larger by the margins.
void ScaleToFitParent(Rectangle& rectangle, float marginWidth = 0, float marginHeight = 0);

Rect WorldRect(const Rectangle& rectangle);
Vector3 WorldCenter(const Rectangle& rectangle);

/// Moves its middle onto a point of the world, or onto another's middle; z stays.
void CenterTo(Rectangle& rectangle, Vector2 target);
void CenterTo(Rectangle& rectangle, const Rectangle& target);

/// Lays it over another, wherever that is.
void Cover(Rectangle& rectangle, const Rectangle& target);

} // namespace Kwex::Tamber
