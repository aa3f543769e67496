#pragma once
#include "engine/widgets/Selectable.h"

namespace Orbis {

class Rectangle;

/// A place in something long, from 0 at the left or the bottom to 1. It moves the anchors of `Handle` within its parent.
/// A bar that a scroll view names follows it, and moves it.
class ScrollBar final : public Selectable, public IDragHandler {
public:
    static void Describe(TypeBuilder<ScrollBar>& type);

    ScrollBar() { IsNavigable = false; }

    float Value() const { return Current; }
    /// Clamped. Notifies on a real change only.
    void SetValue(float value);

    /// The share of the whole that is in view. With all in view the handle hides.
    float Size() const { return InView; }
    void SetSize(float share);

    Event<float> ValueChanged;

    void OnPointerDown(PointerEvent& event) override;
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = false; }
    void OnDrag(PointerEvent& event) override;

protected:
    void OnEnabled() override;

private:
    float HandleShare() const;
    std::optional<float> ValueAt(Vector2 screenPoint) const;
    void PlaceHandle();

    bool IsVertical = true;
    float Current = 1;
    float InView = 0.2f;
    ObjectRef<Rectangle> Handle;

    float Grip = 0; // from the handle's middle to the pointer, as a value
};

} // namespace Orbis
