#pragma once
#include "engine/objects/Listener.h"
#include "engine/widgets/Selectable.h"

namespace Orbis {

class Rectangle;

/// A value in a range, from left to right. It moves the horizontal anchors of `Fill` and `Handle` within their parents;
/// the handle's parent is the track that a finger slides along. The mouse sets the value as it presses; a finger only by a
/// drag to the side or as it lifts, since it may have come to scroll the page.
class Slider : public Selectable, public IDragHandler {
public:
    static void Describe(TypeBuilder<Slider>& type);

    float Value() const { return Current; }
    /// Clamped and, for whole numbers, rounded. Notifies on a real change only.
    void SetValue(float value);
    void SetValueWithoutNotify(float value);

    float Minimum() const { return Lowest; }
    float Maximum() const { return Highest; }
    void SetRange(float minimum, float maximum);
    void SetWholeNumbers(bool areWhole);

    Event<float> ValueChanged;
    /// The player has let go, or has made a step by keys or gamepad.
    Event<> Released;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPrepareDrag(PointerEvent& event) override;
    bool WantsDrag(const PointerEvent& event) const override;
    void OnDrag(PointerEvent& event) override;
    bool OnMove(Vector2 direction) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::optional<float> ShareAt(Vector2 screenPoint) const;
    void NotifyRelease();

    float Lowest = 0;
    float Highest = 1;
    bool WholeNumbers = false;
    float Current = 0;
    ObjectRef<Rectangle> Fill;
    ObjectRef<Rectangle> Handle;
    std::vector<Listener> OnRelease;

    std::optional<int> Holder; // the pointer that moves it
    float Grip = 0;            // from the handle's middle to the pointer, as a share of the track
};

} // namespace Orbis
