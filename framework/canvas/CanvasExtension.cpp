/*
 * Gives canvases their common settings, and builds a complete one on an object by adding camera,
 * sorting order, touch and scaling to them.
 */
#include "framework/canvas/CanvasExtension.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/graphics/Camera.h"
#include "engine/objects/SceneObject.h"
#include "framework/canvas/ZCanvasScaler.h"

namespace Kwex::Tamber {

Canvas& ApplyKwexSettings(Canvas& canvas)
{
    canvas.Owner().Layer = InterfaceLayer;
    canvas.SetMode(CanvasMode::Camera);
    canvas.SetPixelPerfect(false);
    // Drops a camera that was set earlier, so AddKwexCanvas sets its own only after this call.
    canvas.SetCamera(nullptr);
    return canvas;
}

Canvas& AddKwexCanvas(SceneObject& object, Camera& camera, int sortingOrder, Vector2 referenceResolution)
{
    Canvas& canvas = ApplyKwexSettings(object.Add<Canvas>());
    canvas.SetCamera(camera);
    canvas.SetSortingOrder(sortingOrder);
    object.Add<Raycaster>();
    object.Add<ZCanvasScaler>().ApplyReferenceResolution(referenceResolution);
    return canvas;
}

} // namespace Kwex::Tamber
