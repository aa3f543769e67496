#pragma once
#include "engine/animation/Tween.h"
#include "engine/input/Handlers.h"
#include "engine/input/PointerEvent.h"
#include "engine/objects/Component.h"
#include "framework/storage/Cursor.h"
#include "game/Valdor.h"

#include <optional>

namespace Kwex::Valdor {

/// What the flat and the solid carousel share: a strip of slots that is dragged, coasts, and snaps one slot to the middle.
/// Slot n lies at the position n × Spacing, and shows the element n modulo their count.
class LoopingMotion : public Component, public IDragHandler {
public:
    static void Describe(TypeBuilder<LoopingMotion>& type);

    /// To the nearest slot that shows this element.
    void GoTo(int index);
    void Next() { JumpTo(Cursor + 1); }
    void Previous() { JumpTo(Cursor - 1); }
    void GoToAbsolute(int slot);
    void ResetState();

    float Position() const { return Place; }

    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;

protected:
    virtual int ElementCount() const = 0;
    virtual void PlaceContainer(float position) = 0;
    virtual void PlaceElement(int index, float offset) = 0; // from the container, to the right
    virtual void OnOverChanged(int oldIndex, int newIndex) = 0;
    virtual void OnSelected(int index) = 0;

    /// Once a frame. Without elements nothing moves.
    void Advance();

    /// Without the speed that it had.
    void JumpTo(int slot);
    int AbsoluteCursor() const { return Cursor; }
    int OverIndex() const { return Over; }

    float Spacing = 0.1f;
    float DragSensitivity = 0.5f;
    float Deceleration = 0.04f; // the share of the speed that each frame takes
    float SnapSpeedThreshold = 4;
    float EaseTime = 0.4f;
    bool Loop = true; // otherwise the slots run from -count to -1

private:
    int NearestSlot() const;
    int SlotOf(int index) const;
    void CheckOver();
    void Coast();
    void ApplyPosition();
    void Settle();

    float Place = 0;
    float Speed = 0;
    int Cursor = 0; // the slot in the middle
    int Over = 0;   // its element
    std::optional<int> LockTarget;
    bool IsDragging = false;
    Tween Snap;
};

} // namespace Kwex::Valdor
