/*
 * Keeps two descriptions of an object's place in step: anchors, pivot, offset and extra size on
 * one side, local position and measured size on the other. The setters for placement write the
 * first and go through Update, which derives the second and descends to the children where the
 * size is new. OnMoved goes the other way when the object itself was moved. A rectangle holds the
 * canvas system only between OnEnabled and OnDisabled; outside that time sizes are still derived,
 * but layout marks are dropped. The conversions climb from parent to parent up to the root canvas.
 */
#include "engine/canvas/Rectangle.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/graphics/Camera.h"

namespace Orbis {

Rectangle::Rectangle() = default;
Rectangle::~Rectangle() = default;

Rectangle& Rectangle::Require(SceneObject& object)
{
    if (Rectangle* const place = Of(object))
        return *place;
    // Read before the rectangle is added, because Fill derives a new local position from the
    // anchors. Given back as the anchored position, it leaves the object where it was if the
    // parent's pivot is in its middle.
    const Vector2 position = object.LocalPosition();
    Rectangle& place = object.Add<Rectangle>();
    place.Fill();
    place.SetAnchoredPosition(position);
    return place;
}

Vector3 Rectangle::AnchoredPosition3D() const
{
    return {FromAnchors, Owner().LocalPosition().z};
}

void Rectangle::SetAnchors(Vector2 min, Vector2 max)
{
    LowAnchor = min;
    HighAnchor = max;
    Update();
}

void Rectangle::SetPivot(Vector2 pivot)
{
    if (pivot == PivotShare)
        return;
    PivotShare = pivot;
    Update();
    // The children's positions count from the pivot.
    for (const auto& child : Owner().ChildrenInPlace())
        if (Rectangle* const place = Of(*child))
            place->Update();
    // The area counts from the pivot, so the drawn place shifts even though Update stops early at
    // an unchanged size.
    MarkMoved();
    MarkLayout();
}

void Rectangle::SetAnchoredPosition(Vector2 position)
{
    FromAnchors = position;
    Update();
}

void Rectangle::SetAnchoredPosition3D(Vector3 position)
{
    SetAnchoredPosition(position);
    Owner().SetLocalPosition({Placed, position.z});
}

void Rectangle::SetSizeDelta(Vector2 delta)
{
    ExtraSize = delta;
    Update();
}

void Rectangle::SetOffsetMin(Vector2 offset)
{
    // The pivot moves by its share so that the upper corner stays. With pivot 0.5, anchored
    // position 0 and extra size 100, the lower offset is -50; setting -30 gives by = 20, extra
    // size 80 and position 10, and the upper offset is still 10 + 40 = 50.
    const Vector2 by = offset - OffsetMin();
    ExtraSize -= by;
    FromAnchors += by * (1.f - PivotShare);
    Update();
}

void Rectangle::SetOffsetMax(Vector2 offset)
{
    const Vector2 by = offset - OffsetMax();
    ExtraSize += by;
    FromAnchors += by * PivotShare;
    Update();
}

void Rectangle::SetSize(int axis, float size)
{
    Vector2 whole = Measured;
    whole[axis] = size;
    SetSize(whole);
}

void Rectangle::SetSize(Vector2 size)
{
    if (size == Measured)
        return;
    const Rectangle* const above = Above();
    // Takes off what the anchors already span: under a parent 400 wide with anchors at 0 and 1, a
    // width of 300 becomes an extra size of -100.
    SetSizeDelta(above ? size - (HighAnchor - LowAnchor) * above->Measured : size);
}

void Rectangle::SetAskedSize(Vector2 size)
{
    if (std::exchange(SizeInGroup, size) != size)
        MarkLayout();
}

void Rectangle::Fill(const Edges& margins)
{
    LowAnchor = Vector2(0);
    HighAnchor = Vector2(1);
    ExtraSize = -Vector2{margins.Along(Horizontal), margins.Along(Vertical)};
    FromAnchors = Vector2{margins.Left, margins.Bottom} + ExtraSize * PivotShare;
    Update();
}

void Rectangle::Put(Vector2 share, Vector2 position, Vector2 size)
{
    LowAnchor = HighAnchor = share;
    FromAnchors = position;
    ExtraSize = size;
    // Comes after the other fields because a new pivot already updates with them. At an unchanged
    // pivot it returns early, so the Update below is still needed.
    SetPivot(share);
    Update();
}

void Rectangle::SetFromStart(int axis, float start, float size, float scale)
{
    LowAnchor[axis] = HighAnchor[axis] = axis == Vertical ? 1 : 0;
    ExtraSize[axis] = size;
    // Vertical distances run down from the upper edge, hence the sign. With start 10, height 50,
    // pivot 0.5 and scale 2 the pivot lands at -(10 + 50) = -60, and the edge, seen 50 above it,
    // at -10. The extra size stays unscaled.
    FromAnchors[axis] = axis == Vertical ? -(start + (1 - PivotShare.y) * size * scale) : start + PivotShare.x * size * scale;
    Update();
}

/// The place between the anchors that the anchored position counts from, in the parent's space.
Vector2 Rectangle::AnchorPoint() const
{
    // Shares count from the parent's lower left but positions from its pivot, so that pivot is
    // taken off: anchors 0 and 1 with pivot 0 under a centred parent 200 wide give (0 - 0.5) * 200
    // = -100.
    const Rectangle* const above = Above();
    return above ? (LowAnchor + (HighAnchor - LowAnchor) * PivotShare - above->PivotShare) * above->Measured : Vector2(0);
}

/// Derives the object's position and the size, and the children's where the size is new.
void Rectangle::Update()
{
    if (!IsPlacedByCanvas) {
        // Written before the object moves, so that OnMoved, which compares the two, finds nothing
        // new and leaves FromAnchors free of rounding.
        Placed = AnchorPoint() + FromAnchors;
        if (const Vector3 position = Owner().LocalPosition(); Vector2(position) != Placed)
            Owner().SetLocalPosition({Placed, position.z});
    }
    const Rectangle* const above = Above();
    const Vector2 size = above ? (HighAnchor - LowAnchor) * above->Measured + ExtraSize : ExtraSize;
    // Ends the descent: a child whose anchors coincide keeps its size, so its own children are not
    // visited.
    if (size == Measured)
        return;
    Measured = size;
    MarkMoved();
    if (Home)
        Home->Layout.MarkResized(*this);
    for (const auto& child : Owner().ChildrenInPlace())
        if (Rectangle* const place = Of(*child))
            place->Update();
}

Rect Rectangle::PixelAdjustedArea() const
{
    const Rect area = Area();
    bool isPixelPerfect = false;
    const Canvas* root = nullptr;
    for (const Rectangle* place = this; place; place = place->Above())
        if (place->OwnCanvas) {
            // Overwritten while climbing, so the outermost canvas remains, whereas a single pixel
            // perfect canvas on the way is enough for the flag.
            root = place->OwnCanvas;
            isPixelPerfect |= root->IsPixelPerfect();
        }
    if (!isPixelPerfect || root->Mode() == CanvasMode::World)
        return area;
    const Affine toCanvas = ToCanvas();
    const Vector2 screenCorner = root->Place().Area().Corner();
    const float factor = root->ScaleFactor();
    const auto adjust = [&](Vector2 point) {
        // Rounds in screen pixels and goes back: at factor 2 and a screen corner of 0, 10.3
        // becomes 20.6, then 21, then 10.5. A point that can't be converted back stays as it was.
        // Both corners are rounded rather than the size, so that each edge lies on a pixel.
        const Vector2 pixel = glm::round((toCanvas.Apply(point) - screenCorner) * factor);
        return toCanvas.Undo(pixel / factor + screenCorner).value_or(point);
    };
    const Vector2 corner = adjust(area.Corner());
    return Rect::At(corner, adjust({area.Right, area.Top}) - corner);
}

std::array<Vector3, 4> Rectangle::WorldCorners() const
{
    const Matrix& toWorld = Owner().LocalToWorld();
    const auto corner = [&](float x, float y) { return Vector3(toWorld * Vector4{x, y, 0, 1}); };
    const Rect area = Area();
    return {corner(area.Left, area.Bottom), corner(area.Left, area.Top), corner(area.Right, area.Top),
        corner(area.Right, area.Bottom)};
}

Affine Rectangle::ToParent() const
{
    const SceneObject& object = Owner();
    const Vector3 scale = object.LocalScale();
    const Quaternion rotation = object.LocalRotation();
    Affine toParent{{scale.x, 0}, {0, scale.y}, Placed};
    // Only x and y of the turned axes are kept: a turn by 60 degrees around the vertical axis
    // halves the width.
    if (rotation != NoRotation)
        toParent = {Vector2(rotation * Right) * scale.x, Vector2(rotation * Up) * scale.y, Placed};
    // Multiplied from the left, since the eye is given in the parent's space and so must act after
    // scale, turn and position.
    if (const float depth = object.LocalPosition().z; std::abs(depth) > Noise) [[unlikely]]
        toParent = Perspective(depth) * toParent;
    return toParent;
}

/// Brings what lies at a depth onto the parent's plane, along the camera's lines of sight.
Affine Rectangle::Perspective(float depth) const
{
    const Canvas* const root = Above() ? Above()->RootCanvas() : nullptr;
    const ObjectRef<Camera> camera = root && root->Mode() == CanvasMode::Camera ? root->GetCamera() : nullptr;
    if (!camera || camera->IsOrthographic)
        return {};
    // From the canvas's own stand: the camera may have moved since, and the canvas will follow.
    const Vector3 eye = Above()->Owner().ToLocal(root->Owner().LocalToWorld() * Vector4{0, 0, -root->Stood.EyeDistance, 1});
    // Similar triangles: with the eye at z = -1000, something at depth 1000 shows at -1000 / -2000
    // = 0.5 of its size. The shift by eye * (1 - size) keeps the point straight before the eye in
    // place.
    const float size = eye.z / (eye.z - depth);
    if (!std::isfinite(size)) // the parent has no extent in depth
        return {};
    if (size <= 0) // behind the camera
        return {Vector2(0), Vector2(0), Vector2(0)};
    return {{size, 0}, {0, size}, Vector2(eye) * (1 - size)};
}

Affine Rectangle::ToCanvas() const
{
    const Canvas* const root = RootCanvas();
    Affine toCanvas;
    // Stops short of the root's own rectangle, because the result is meant in that one's space;
    // its own position and scale must not enter. Without a canvas the climb goes to the topmost
    // rectangle.
    for (const Rectangle* place = this; place && (!root || place->OwnCanvas != root); place = place->Above())
        toCanvas = place->ToParent() * toCanvas;
    return toCanvas;
}

std::optional<Vector2> Rectangle::ScreenToLocal(Vector2 screenPoint) const
{
    const Canvas* const root = RootCanvas();
    const auto onCanvas = root ? root->ScreenToCanvas(screenPoint) : std::nullopt;
    return onCanvas ? ToCanvas().Undo(*onCanvas) : std::nullopt;
}

Vector2 Rectangle::LocalToScreen(Vector2 point) const
{
    const Canvas* const root = RootCanvas();
    const Vector2 onCanvas = ToCanvas().Apply(point);
    return root ? root->CanvasToScreen(onCanvas) : onCanvas;
}

bool Rectangle::ContainsScreenPoint(Vector2 screenPoint) const
{
    const auto point = ScreenToLocal(screenPoint);
    return point && Area().Contains(*point);
}

Canvas* Rectangle::NearestCanvas() const
{
    for (const Rectangle* place = this; place; place = place->Above())
        if (place->OwnCanvas)
            return place->OwnCanvas;
    return nullptr;
}

Canvas* Rectangle::RootCanvas() const
{
    const Canvas* const nearest = NearestCanvas();
    return nearest ? &nearest->Root() : nullptr;
}

float Rectangle::InheritedAlpha() const
{
    float alpha = 1;
    for (const Rectangle* place = this; place; place = place->Above()) {
        if (!place->OwnGroup)
            continue;
        // Multiplied before the check below, so a group that ignores its parents still counts
        // itself: 0.5 here under another 0.5 gives 0.5, not 0.25.
        alpha *= place->OwnGroup->Alpha();
        if (place->OwnGroup->IgnoresParentGroups())
            break;
    }
    return alpha;
}

void Rectangle::MarkLayout()
{
    if (!Home)
        return;
    Home->Layout.MarkWhole(*this);
    // A group places its children by what they ask for, so it has to run again as well.
    if (Rectangle* const above = Above(); above && above->OwnLayout)
        Home->Layout.MarkWhole(*above);
}

void Rectangle::LayOutNow() const
{
    if (Home)
        Home->Layout.Run();
}

Sizes Rectangle::Wanted(int axis) const
{
    LayOutNow();
    return Layouter::Ask(*this, axis);
}

void Rectangle::SetCarries(bool carries)
{
    if (std::exchange(Carries, carries) != carries)
        Wake();
}

void Rectangle::SetNudge(float scale, Vector2 shift)
{
    NudgeScale = scale;
    NudgeShift = shift;
    MarkMoved();
}

Affine Rectangle::NudgedToParent() const
{
    if (NudgeScale == 1 && NudgeShift == Vector2(0))
        return ToParent();
    // The shift by middle * (1 - scale) keeps the middle fixed: at 40 and scale 0.9 it is 4 + 36 =
    // 40. The nudge acts in its own space, before ToParent, which itself stays free of it for
    // touches and layout.
    return ToParent() * Affine{{NudgeScale, 0}, {0, NudgeScale}, Area().Middle() * (1 - NudgeScale) + NudgeShift};
}

void Rectangle::MarkMoved()
{
    if (Home)
        Home->Vertices.MarkMoved(*this);
}

void Rectangle::MarkOrder()
{
    if (Drawn.Mesh)
        Drawn.Mesh->MarkOrder();
}

void Rectangle::Wake()
{
    Drawn.IsWoken = true;
    MarkMoved();
    MarkOrder();
}

/// Keeps the order of the components, whichever began to run first.
template <class T>
static void InsertInOrder(std::vector<T*>& parts, T& part)
{
    const auto& components = part.Owner().Components();
    const auto rank = [&](const T* some) {
        return std::ranges::find_if(components, [&](const auto& component) { return component.Get() == some; });
    };
    // Inserts before the first part whose component comes later: with components A, B, C and A and
    // C running, B goes between them. If none comes later, it is appended.
    parts.insert(std::ranges::find_if(parts, [&](const T* other) { return rank(other) > rank(&part); }), &part);
}

void Rectangle::Join(CanvasPart& part)
{
    InsertInOrder(Parts, part);
    MarkLayout();
}

void Rectangle::Join(Graphic& graphic)
{
    InsertInOrder(Graphics, graphic);
    Wake();
}

void Rectangle::Leave(CanvasPart& part)
{
    std::erase(Parts, &part);
    MarkLayout();
}

void Rectangle::Leave(Graphic& graphic)
{
    std::erase(Graphics, &graphic);
    MarkOrder();
}

/// A bare object that only groups others would cut them off from the canvas.
void Rectangle::BridgeToCanvas()
{
    SceneObject* const parent = Owner().Parent();
    if (parent && !Of(*parent) && !Owner().Find<Canvas>() && parent->FindAbove<Rectangle>())
        Require(*parent);
}

void Rectangle::OnAdded()
{
    if (Of(Owner()))
        throw InvalidOperationError("An object has one Rectangle at most; use Rectangle::Require.");
    // Must stand before OnMembersChanged: the children find their parent's rectangle through this
    // pointer when they update.
    Owner().Watcher = this;
    Placed = Owner().LocalPosition();
    FromAnchors = Placed;
    OnMembersChanged();
}

void Rectangle::OnMembersChanged()
{
    // Goes on to the children only where the size is new, but a new pivot moves their anchor
    // points too; hence the loop below.
    Update();
    for (const auto& child : Owner().ChildrenInPlace())
        if (Rectangle* const place = Of(*child))
            place->Update();
    Wake();
    MarkLayout();
}

void Rectangle::OnCreated()
{
    BridgeToCanvas();
}

void Rectangle::OnEnabled()
{
    Home = &CanvasSystem::Current();
    // Sizes derived while there was no canvas system were not reported to the layout, so this is
    // made up for here.
    Home->Layout.MarkResized(*this);
    Wake();
    MarkLayout();
}

void Rectangle::OnDisabled()
{
    // Has to come before Home is cleared, or the mark would be dropped and the group above would
    // not close the gap.
    MarkLayout();
    MarkOrder();
    Home = nullptr;
}

void Rectangle::OnRemoved()
{
    // Where the whole object goes, the other components may still ask for it.
    if (Owner().IsAlive() && Of(Owner()) == this)
        Owner().Watcher = nullptr;
}

void Rectangle::OnMoved()
{
    if (const Vector2 position = Owner().LocalPosition(); position != Placed) {
        Placed = position;
        // A root canvas's position comes from its camera, so it must not leak into the anchored
        // position.
        if (!IsPlacedByCanvas)
            FromAnchors = position - AnchorPoint();
    }
    if (!Home)
        return;
    MarkMoved();
    // The exchange comes first so that the new scale is noted even where no group reads it.
    if (const Vector2 scale = Owner().LocalScale(); std::exchange(Layout.Scale, scale) != scale)
        if (const Rectangle* const above = Above(); above && above->OwnLayout && above->OwnLayout->ReadsScale())
            MarkLayout();
}

void Rectangle::OnParentChanged(Keep keep)
{
    // Both are read before BridgeToCanvas, which may give the parent a rectangle and thereby
    // change them.
    const Vector2 position = Owner().LocalPosition();
    const Vector2 size = Measured;
    if (Home)
        BridgeToCanvas();
    if (keep == Keep::WorldPlace && !IsPlacedByCanvas) {
        FromAnchors = position - AnchorPoint();
        // Re-derives the extra size against the new parent: a width of 100 stretched over one 300
        // wide becomes -200. Otherwise the anchored values stay, and Update moves and resizes the
        // object by them.
        ExtraSize = Above() ? size - (HighAnchor - LowAnchor) * Above()->Measured : size;
    }
    if (OwnCanvas)
        OwnCanvas->Fit();
    Update();
    Wake();
    MarkLayout();
    if (Home)
        Home->GroupsChanged();
}

void Rectangle::OnActiveChanged()
{
    if (OwnCanvas)
        OwnCanvas->Fit();
}

void Rectangle::OnChildrenChanged()
{
    MarkOrder();
    if (Home && OwnLayout)
        Home->Layout.MarkWhole(*this);
}

} // namespace Orbis
