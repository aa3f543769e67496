/*
 * Fits root canvases to the screen or to a camera's view, converts points between screen and
 * canvas, and tells the renderer how to draw each mesh. Nested canvases ask upwards through Outer
 * for the root's mode, camera and factor, and through Sorter for the canvas whose sorting counts.
 * Fit settles the factor and the rectangle, then Stand places the object in the world. Fit does
 * nothing unless the Rectangle names this canvas as its own, so TakeOverPlace makes that claim
 * first, and OnRemoved gives it up.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/graphics/Camera.h"
#include "engine/host/Engine.h"
#include "engine/platform/Screen.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Orbis {

void Describe(TypeBuilder<CanvasMode>& type)
{
    type.Name("Orbis.CanvasMode");
    type.Value<CanvasMode::Overlay>();
    type.Value<CanvasMode::Camera>();
    type.Value<CanvasMode::World>();
}

void Canvas::Describe(TypeBuilder<Canvas>& type)
{
    type.Name("Orbis.Canvas");
    type.Base<CanvasPart>();
    type.Member("Mode", &Canvas::OwnMode);
    type.Member("Camera", &Canvas::OwnCamera);
    type.Member("PlaneDistance", &Canvas::Distance);
    type.Member("SortingLayer", &Canvas::Layer);
    type.Member("SortingOrder", &Canvas::Order);
    type.Member("OverrideSorting", &Canvas::Overrides);
    type.Member("PixelPerfect", &Canvas::PixelPerfect);
    type.Member("ScaleFactor", &Canvas::Factor);
    type.Member("AdditionalShaderChannels", &Canvas::AdditionalShaderChannels);
}
LIST_TYPE(Canvas);

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

Canvas* Canvas::Outer() const
{
    // The search starts at the parent, because the canvas's own rectangle would lead back to
    // itself.
    const SceneObject* const parent = Owner().Parent();
    const Rectangle* const above = parent ? Rectangle::Of(*parent) : nullptr;
    return above ? above->NearestCanvas() : nullptr;
}

Canvas& Canvas::Root() const
{
    const Canvas* const outer = Outer();
    return outer ? outer->Root() : const_cast<Canvas&>(*this);
}

const Canvas& Canvas::Sorter() const
{
    // Stops at the first canvas that overrides the sorting, at the latest at the root. One that
    // overrides therefore also sorts the plain canvases below it.
    const Canvas* const outer = Overrides ? nullptr : Outer();
    return outer ? outer->Sorter() : *this;
}

bool Canvas::IsShown() const
{
    const Canvas* const outer = Outer();
    return IsRunning() && (!outer || outer->IsShown());
}

void Canvas::SetMode(CanvasMode mode)
{
    // A nested canvas stores this too, though Mode answers with the root's. Its own value counts
    // once it is a root itself.
    OwnMode = mode;
    Fit();
}

void Canvas::SetCamera(ObjectRef<Camera> camera)
{
    OwnCamera = camera;
    Fit();
}

void Canvas::SetPlaneDistance(float distance)
{
    Distance = distance;
    Fit();
}

void Canvas::SetOverrideSorting(bool overrides)
{
    if (std::exchange(Overrides, overrides) != overrides)
        Place().Wake();
}

void Canvas::SetPixelPerfect(bool isPixelPerfect)
{
    if (std::exchange(PixelPerfect, isPixelPerfect) != isPixelPerfect)
        Place().Wake();
}

bool Canvas::IsOverlay() const
{
    const Canvas& root = Root();
    return root.OwnMode == CanvasMode::Overlay || (root.OwnMode == CanvasMode::Camera && !root.OwnCamera);
}

Sorting Canvas::EffectiveSorting() const
{
    const Canvas& sorter = Sorter();
    return {sorter.Layer, sorter.Order};
}

float Canvas::ReferencePixelsPerUnit() const
{
    const ObjectRef<CanvasScaler> scaler = Root().Owner().Find<CanvasScaler>();
    return scaler ? scaler->ReferencePixelsPerUnit : CanvasScaler::UsualPixelsPerUnit;
}

ObjectRef<Camera> Canvas::EventCamera() const
{
    if (IsOverlay())
        return nullptr;
    // Camera mode without a camera has already returned as an overlay, so only a world canvas
    // falls back on the first camera.
    const ObjectRef<Camera> camera = GetCamera();
    return camera ? camera : Camera::First();
}

std::optional<Vector2> Canvas::ScreenToCanvas(Vector2 screenPoint) const
{
    const Canvas& root = Root();
    // On a screen of 1920 by 1080 with a factor of 2 the rectangle is 960 by 540 around its
    // centre. Pixel {960, 540} becomes {480, 270}, and adding the corner {-480, -270} gives {0,
    // 0}. CanvasToScreen takes the same steps backwards.
    if (root.OwnMode != CanvasMode::World)
        return screenPoint / root.Factor + root.Place().Area().Corner();
    const ObjectRef<Camera> camera = EventCamera();
    return camera ? camera->ScreenToLocal(screenPoint, root.Owner().LocalToWorld()) : std::nullopt;
}

Vector2 Canvas::CanvasToScreen(Vector2 point) const
{
    const Canvas& root = Root();
    if (root.OwnMode != CanvasMode::World)
        return (point - root.Place().Area().Corner()) * root.Factor;
    const Vector3 inWorld = root.Owner().LocalToWorld() * Vector4{point, 0, 1};
    const ObjectRef<Camera> camera = EventCamera();
    return camera ? camera->WorldToScreen(inWorld) : inWorld;
}

DrawnLayer* Canvas::Drawing() const
{
    return Mesh ? &Mesh->Layer : nullptr;
}

/// One that code has added to an inactive object takes over its rectangle only when it is created.
static bool IsBelowUncreatedCanvas(const SceneObject& object)
{
    const ObjectRef<Canvas> outer = object.Parent() ? object.Parent()->FindAbove<Canvas>() : nullptr;
    const Rectangle* const place = outer ? Rectangle::Of(outer->Owner()) : nullptr;
    return outer && !(place && place->NearestCanvas());
}

/// Sizes and places a root canvas on the screen. Writes nothing where all is as it was.
void Canvas::Fit()
{
    Rectangle* const place = Rectangle::Of(Owner());
    if (!place || place->OwnCanvas != this || !Owner().IsActive())
        return;
    const bool isOnScreen = IsRoot() && OwnMode != CanvasMode::World && !IsBelowUncreatedCanvas(Owner());
    // The exchange yields the old flag, so this runs once, when a canvas that was placed on the
    // screen has become a nested one. A root switched to world mode skips it and stays where it
    // stood.
    if (std::exchange(place->IsPlacedByCanvas, isOnScreen) && !isOnScreen && !IsRoot()) {
        // Made as a root and then hung below another canvas: the place before a camera means nothing there.
        Owner().SetLocalPosition({place->Placed, 0});
        Owner().SetLocalRotation(NoRotation);
        Owner().SetLocalScale(Vector3(1));
        place->Fill();
    }
    if (!isOnScreen)
        return;

    const Camera* const camera = OwnMode == CanvasMode::Camera ? OwnCamera.Get() : nullptr;
    // At least one pixel each way, since Stand divides by the height and an empty window would
    // give an empty rectangle.
    const Vector2 pixels = glm::max(camera ? camera->PixelSize() : Engine::Get<Screen>().Size(), 1.f);
    if (const ObjectRef<CanvasScaler> scaler = Owner().Find<CanvasScaler>(); scaler && scaler->IsEnabled())
        Factor = scaler->FactorFor(pixels);
    // The pixels are divided by it here and in ScreenToCanvas, so zero or a negative factor must
    // not remain.
    Factor = std::max(Factor, 0.001f);
    if (const Vector2 size = pixels / Factor; place->Size() != size || place->Pivot() != Vector2(0.5f))
        place->Put(Vector2(0.5f), Vector2(0), size);
    Stand(camera, pixels);
}

void Canvas::Stand(const Camera* camera, Vector2 pixels)
{
    // Without a camera one world unit is one pixel: at 1920 by 1080 and a factor of 2 the centre
    // stands at {960, 540} with a scale of 2.
    Stance wanted{{pixels / 2.f, 0}, NoRotation, Factor};
    if (camera) {
        const SceneObject& eye = camera->Owner();
        const Quaternion view = eye.Rotation();
        // The scale is the world height of a pixel at that distance times the factor. If the view
        // is 10 high there over 1000 pixels, a factor of 2 gives 0.02, and the rectangle of 500
        // units fills the 10 exactly. At a distance of 10 the eye is then 500 units away.
        wanted = {eye.Position() + view * Forward * Distance, view, camera->HeightAt(Distance) * Factor / pixels.y};
        wanted.EyeDistance = wanted.Scale > 0 ? Distance / wanted.Scale : 0;
    }
    SceneObject& object = Owner();
    // The version shows moves by others: the same stance must be written again if somebody has
    // moved the object since.
    if (wanted == Stood && object.PlaceVersion() == StoodVersion)
        return;
    // The wanted scale is one in the world, so the parent's is divided out. The lower bound keeps
    // a parent scaled to zero from causing a division by zero.
    const Vector3 inherited = object.Parent() ? object.Parent()->WorldScale() : Vector3(1);
    object.SetPosition(wanted.Position);
    object.SetRotation(wanted.Rotation);
    object.SetLocalScale(wanted.Scale / glm::max(glm::abs(inherited), 1e-6f));
    if (wanted.EyeDistance != Stood.EyeDistance) // what has a z is seen elsewhere now
        Place().Wake();
    Stood = wanted;
    // Read after the writes above, or they would look like somebody else's move at the next call.
    StoodVersion = object.PlaceVersion();
}

/// Tells the renderer where and when the mesh is drawn.
void Canvas::Present()
{
    if (!Mesh)
        return;
    DrawnLayer& layer = Mesh->Layer;
    // A mesh without runs is hidden as well. The fields below are left as they were until the
    // layer is shown again.
    layer.SetShown(IsShown() && !layer.Runs.empty());
    if (!layer.IsShown())
        return;
    const Canvas& root = Root();
    // Even a nested canvas is drawn with the root's matrix, so its vertices have to be in the
    // root's space.
    layer.World = root.Owner().LocalToWorld();
    // Its own runs know nothing of the lists that it scrolls with.
    for (const Rectangle* above = Place().Above(); above; above = above->Above())
        if (above->Drawn.IsCarrier)
            layer.World = glm::translate(layer.World, Vector3(above->Drawn.Shift, 0));
    layer.Sorting = {Layer, Order};
    layer.Sequence = Sequence;
    layer.Space = root.IsOverlay()           ? LayerSpace::Overlay
        : root.OwnMode == CanvasMode::Camera ? LayerSpace::Camera
                                             : LayerSpace::World;
    layer.Viewer = root.OwnCamera;
    layer.Holder = root.Owner();
}

void Canvas::ReleaseMesh()
{
    if (Mesh)
        Mesh->Layer.SetShown(false);
    Mesh = nullptr;
}

void Canvas::OnMembersChanged()
{
    CanvasPart::OnMembersChanged();
    TakeOverPlace();
}

/// Already in a sleeping tree: whoever is created before the canvas must find it, and find it as large as the screen.
void Canvas::TakeOverPlace()
{
    Rectangle& place = Place();
    place.OwnCanvas = this;
    place.Wake();
    Fit();
}

void Canvas::OnCreated()
{
    CanvasSystem::Current().Canvases.push_back(this);
    TakeOverPlace();
}

void Canvas::OnEnabled()
{
    CanvasPart::OnEnabled();
    // With a mesh of its own the vertices are still there and Present shows them again; otherwise
    // the rectangle has to be woken.
    if (!Mesh)
        Place().Wake();
    Fit();
}

void Canvas::OnDisabled()
{
    CanvasPart::OnDisabled();
    // Hides the mesh at once instead of waiting for the next Present.
    if (Mesh)
        Mesh->Layer.SetShown(false);
    else if (Rectangle* const place = Rectangle::Of(Owner()))
        place->Wake();
}

void Canvas::OnDestroyed()
{
    // Takes back the entry made in OnCreated, or the system would go on listing a destroyed
    // canvas.
    std::erase(CanvasSystem::Current().Canvases, this);
    ReleaseMesh();
}

void Canvas::OnRemoved()
{
    // Another canvas may have claimed the rectangle since, and its claim has to stay.
    if (Rectangle* const place = Rectangle::Of(Owner()); place && place->OwnCanvas == this) {
        place->OwnCanvas = nullptr;
        place->IsPlacedByCanvas = false;
        place->Wake();
    }
}

} // namespace Orbis
