#pragma once
#include "engine/canvas/Affine.h"
#include "engine/canvas/LayoutValues.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/objects/ITreeWatcher.h"
#include "engine/objects/SceneObject.h"

#include <array>

namespace Orbis {

class Canvas;
class CanvasGroup;
class CanvasMesh;
class CanvasPart;
class CanvasSystem;
class Graphic;
class LayoutGroup;
class Mask;

/// Where an object stands on a canvas: anchors are shares of the parent's size, the rest is in canvas units, y up.
/// Rotation and scale are the object's own, and its local position is the pivot's: writing either side updates the other.
/// Sizes are right at once after any write; what groups and fitters decide follows in the frame's layout, or with LayOutNow.
///
/// Files may place it as a style sheet does:
///   "Left", "Right", "Top", "Bottom"  distances from the parent's edges; two opposite ones stretch it
///   "Fill": true, or margins           stretches over the parent
///   "X", "Y"                           its middle from the parent's middle, y up
///   "Width", "Height", "Size"          also what it asks of a layout group
///   "Fit": "Width", "Height", "Both"   as large as its content prefers, growing away from the edge it is pinned to
/// An object whose canvas parts come without a rectangle gets one that fills its parent.
class Rectangle final : public Component, private ITreeWatcher {
public:
    static void Describe(TypeBuilder<Rectangle>& type);
    Rectangle();
    ~Rectangle() override;

    /// Null where the object has none. Faster than Find.
    static Rectangle* Of(const SceneObject& object) { return static_cast<Rectangle*>(object.Watcher); }
    /// The object's rectangle; one that fills the parent is added where there is none.
    static Rectangle& Require(SceneObject& object);

    Vector2 AnchorMin() const { return LowAnchor; }
    Vector2 AnchorMax() const { return HighAnchor; }
    Vector2 Pivot() const { return PivotShare; }
    /// Of the pivot, from its place between the anchors.
    Vector2 AnchoredPosition() const { return FromAnchors; }
    Vector3 AnchoredPosition3D() const;
    /// The size beyond the anchors' distance.
    Vector2 SizeDelta() const { return ExtraSize; }
    /// Of the lower left corner from the lower anchor, and of the upper right one from the upper anchor.
    Vector2 OffsetMin() const { return FromAnchors - ExtraSize * PivotShare; }
    Vector2 OffsetMax() const { return FromAnchors + ExtraSize * (1.f - PivotShare); }

    void SetAnchorMin(Vector2 anchor) { SetAnchors(anchor, HighAnchor); }
    void SetAnchorMax(Vector2 anchor) { SetAnchors(LowAnchor, anchor); }
    void SetAnchors(Vector2 min, Vector2 max);
    void SetPivot(Vector2 pivot);
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);
    void SetSizeDelta(Vector2 delta);
    /// Each moves one corner; the other stays.
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);
    /// Keeps anchors and pivot.
    void SetSize(int axis, float size);
    void SetSize(Vector2 size);
    /// Stretches over the parent but for the margins.
    void Fill(const Edges& margins = {});
    /// Anchors and pivot at the same share of the parent.
    void Put(Vector2 share, Vector2 position, Vector2 size);
    /// Pins one axis at a distance from the parent's left or upper edge, as layout groups count. The distance is that
    /// of the edge as it is seen at `scale`.
    void SetFromStart(int axis, float start, float size, float scale = 1);

    /// What "Width" and "Height" ask of a layout group; negative where its parts decide.
    Vector2 AskedSize() const { return SizeInGroup; }
    void SetAskedSize(Vector2 size);

    Vector2 Size() const { return Measured; }
    /// In its own space, whose origin is the pivot.
    Rect Area() const { return Rect::At(-PivotShare * Measured, Measured); }
    /// On whole pixels of the screen where the canvas is pixel perfect; otherwise the area.
    Rect PixelAdjustedArea() const;
    /// Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

    /// Onto the parent's plane. Before a camera with perspective, a z shifts and scales it as the camera sees it, so a world
    /// position from a canvas at another distance holds here too. Of a turn out of the plane only the foreshortening shows.
    Affine ToParent() const;
    /// Into the space of the root canvas's rectangle.
    Affine ToCanvas() const;
    /// Screen points are pixels from the lower left. Nothing without a canvas, or where the view misses its plane.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint) const;
    Vector2 LocalToScreen(Vector2 point) const;
    bool ContainsScreenPoint(Vector2 screenPoint) const;

    /// The parent's rectangle, or null.
    Rectangle* Above() const
    {
        const SceneObject* const parent = Owner().Parent();
        return parent ? Of(*parent) : nullptr;
    }
    /// The nearest canvas here or above, or null.
    Canvas* NearestCanvas() const;
    Canvas* RootCanvas() const;
    /// The product of the canvas groups here and above.
    float InheritedAlpha() const;

    /// Visits the rectangles of the active children in order. The visitor must not change the tree.
    template <class Visit>
    void EachChild(Visit&& visit) const
    {
        for (const auto& child : Owner().ChildrenInPlace())
            if (Rectangle* const place = Of(*child); place && place->Home)
                visit(*place);
    }

    /// Has this rectangle and its group laid out again in the next layout pass.
    void MarkLayout();
    /// Works off all marks at once, so that sizes and places can be read.
    void LayOutNow() const;
    /// What its parts ask for, after laying out. No value is negative.
    Sizes Wanted(int axis) const;
    Vector2 PreferredSize() const { return {Wanted(Horizontal).Preferred, Wanted(Vertical).Preferred}; }

    /// For what moves often inside a mask, like a list's content: all below keeps its vertices, only its runs move.
    void SetCarries(bool carries);

    /// Draws it and all below scaled around its middle and shifted. Touches, layout and tweens know nothing of that, so a
    /// button that gives way stays under the finger.
    void SetNudge(float scale, Vector2 shift);

    /// After the layout pass in which its size has changed.
    Event<> Resized;

protected:
    void OnAdded() override;
    void OnMembersChanged() override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnRemoved() override;

private:
    friend class Canvas;
    friend class CanvasGroup;
    friend class CanvasPart;
    friend class CanvasRuns;
    friend class CanvasSystem;
    friend class Graphic;
    friend class LayoutGroup;
    friend class Layouter;
    friend class Mask;
    friend class CanvasPainter;
    friend class Raycaster;

    /// The layouter's notes. Each mark stands for an entry in its list of that name.
    struct LayoutNotes {
        Sizes Asked[2]{{0, 0, 0}, {0, 0, 0}};
        Vector2 Size{-1}; // that the layout knows of
        Vector2 Scale{1};
        bool ToMeasure[2]{};
        bool ToArrange[2]{};
        bool IsResized = false;
        bool ToTell = false;
    };

    /// The painter's notes: how it was drawn last.
    struct DrawnNotes {
        Ref<CanvasMesh> Mesh;
        Affine ToCanvas;  // without the carriers' shifts
        Vector2 Shift{0}; // the way of a carrier since its vertices were placed
        Rect Area;
        float Opacity = 0;
        bool IsMasked = false;
        bool IsCarrier = false;
        bool IsPixelPerfect = false;
        bool IsMoved = false;
        bool IsWoken = false; // nothing here or below is known to be up to date
    };

    /// Rounding noise, as from moving both anchors, is no new size.
    static constexpr float Noise = 0.01f;

    void OnMoved() override;
    void OnParentChanged(Keep keep) override;
    void OnChildrenChanged() override;
    void OnActiveChanged() override;

    void ReadPlace(const Authored& text);
    void ReadAxis(const Authored& text, int axis, bool fits);

    void Update();
    Vector2 AnchorPoint() const;
    Affine Perspective(float depth) const;
    Affine NudgedToParent() const;
    void BridgeToCanvas();
    void Join(CanvasPart& part);
    void Join(Graphic& graphic);
    void Leave(CanvasPart& part);
    void Leave(Graphic& graphic);
    void MarkMoved();
    void MarkOrder();
    void Wake();

    Vector2 LowAnchor{0.5f};
    Vector2 HighAnchor{0.5f};
    Vector2 PivotShare{0.5f};
    Vector2 FromAnchors{0};
    Vector2 ExtraSize{100};
    Vector2 SizeInGroup{-1}; // negative: what its parts ask for
    bool Carries = false;
    float NudgeScale = 1;
    Vector2 NudgeShift{0};

    Vector2 Measured{100};
    Vector2 Placed{0};             // the local position that the anchored one stands for
    bool IsPlacedByCanvas = false; // a root canvas stands before its camera, whatever its anchors say
    CanvasSystem* Home = nullptr;  // while running

    // The object's running parts, in the order of its components.
    std::vector<CanvasPart*> Parts;
    std::vector<Graphic*> Graphics;
    Canvas* OwnCanvas = nullptr; // also while it is switched off
    CanvasGroup* OwnGroup = nullptr;
    LayoutGroup* OwnLayout = nullptr;
    Mask* OwnMask = nullptr;

    LayoutNotes Layout;
    DrawnNotes Drawn;
};

} // namespace Orbis
