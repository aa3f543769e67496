#pragma once
#include "engine/input/Handlers.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "engine/widgets/ScrollAxis.h"

namespace Orbis {

class Rectangle;
class ScrollBar;

/// Moves `Content` within its parent, the viewport, which usually has a mask. Something in it must take touches, such as a
/// TouchArea. With the component switched off the player can't scroll; code still can.
class ScrollView : public Component, public IDragHandler, public IWheelHandler {
public:
    static void Describe(TypeBuilder<ScrollView>& type);

    /// The nearest one above the object, if that runs and moves it.
    static ObjectRef<ScrollView> Around(const SceneObject& object);

    ObjectRef<Rectangle> Content() const { return Moved; }
    Rectangle& Viewport() const;
    bool Scrolls(int axis) const { return axis == 0 ? IsHorizontal : IsVertical; }
    void SetScrolls(bool horizontally, bool vertically)
    {
        IsHorizontal = horizontally;
        IsVertical = vertically;
    }

    /// From 0 at the left and the bottom to 1. Where all is in view: left and top.
    Vector2 Position();
    void SetPosition(int axis, float position);
    void SetPosition(Vector2 position);

    /// In canvas units from the left and the top; negative or beyond the range only while it is pulled over an end.
    Vector2 Offset();
    Vector2 Range();
    /// These two keep within the range, and end a drag.
    void JumpTo(int axis, float offset);
    void GlideTo(int axis, float offset);

    /// Glides just so far that something in the content is wholly in view, and a neighbour of its size too where there is room:
    /// a held key selects the next one before the glide has ended.
    void Reveal(const Rectangle& target);
    void StopMovement();
    bool IsMoving() const { return Holder || Axes[0].IsMoving() || Axes[1].IsMoving(); }

    /// The content has moved, or its size or the viewport's has changed. Carries the position.
    Event<Vector2> Scrolled;

    void OnPrepareDrag(PointerEvent& event) override;
    bool WantsDrag(const PointerEvent& event) const override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(Vector2 notches) override;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void OnLateUpdate() override;
    void Measure();
    void MeasureNow();
    void Apply();
    void Announce();
    void LetGo();
    Vector2 ContentOffset() const;
    Vector2 KnownPosition() const;

    ObjectRef<Rectangle> Moved;
    bool IsHorizontal = false;
    bool IsVertical = true;
    bool IsElastic = true;
    ObjectRef<ScrollBar> HorizontalBar;
    ObjectRef<ScrollBar> VerticalBar;

    ScrollAxis Axes[2];
    std::optional<int> Holder; // the pointer that drags it
    Vector2 HeldAt{0};         // in the viewport
    Vector2 PlacedAt{0};       // the offset as the content last had it from here
    Vector4 Announced{-1};     // offsets and ranges
    bool IsMovingBars = false;
};

} // namespace Orbis
