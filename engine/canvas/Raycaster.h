#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Orbis {

class Camera;
class Graphic;
class Rectangle;

/// What a touch meets. False if nothing.
struct CanvasHit {
    ObjectRef<Graphic> Target;
    ObjectRef<SceneObject> Object;
    ObjectRef<Orbis::Camera> Camera; // absent on an overlay

    explicit operator bool() const { return bool(Target); }
};

/// Makes the graphics of its object's canvas touchable. A canvas below needs its own.
class Raycaster final : public Component {
public:
    static void Describe(TypeBuilder<Raycaster>& type);

    /// The touch target that is drawn above all others at a point, of all canvases in all scenes. Pixels count from the
    /// screen's lower left. Masks and canvas groups count, opacity doesn't.
    static CanvasHit TopmostAt(Vector2 screenPoint);
    /// Whether a touch on the rectangle's middle meets its object or something below that.
    static bool IsTouchable(const Rectangle& place);

private:
    struct Way;

    static Graphic* Search(const Rectangle& place, Vector2 point, Way way);
    static bool BlocksFromAbove(const Rectangle& place);
};

} // namespace Orbis
