#pragma once
#include "engine/base/Maths.h"
#include "engine/base/Rect.h"
#include "game/Valdor.h"

namespace Orbis {
class Canvas;
class Rectangle;
} // namespace Orbis

namespace Kwex::Valdor {

/// A point of the world as an area of a canvas sees it.
struct CanvasProjection {
    /// Through the canvas's camera; a canvas without one sees what the first camera does. Throws where no camera runs.
    static CanvasProjection Of(Vector3 worldPoint, const Canvas& canvas, const Rectangle& area);

    Vector3 Position{0}; // z is negative behind the camera
    float Distance = 0;  // from the camera, in metres
};

/// Where in an area the middle of a widget may stand.
class UsableArea {
public:
    UsableArea(const Rect& area, Vector2 widgetSize, float margin);

    bool Shows(Vector3 position) const;
    float Top() const { return Size.y / 2; }

    /// The place on the border that lies towards a position outside; one behind the camera is mirrored.
    /// The padding keeps the two upper corners free.
    Vector2 Pin(Vector3 position, Vector2 scorePadding) const;

private:
    Vector2 Corner;
    Vector2 Size;
};

} // namespace Kwex::Valdor
