#pragma once
#include "engine/base/Colour.h"
#include "engine/input/Handlers.h"
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"

namespace Orbis {

class Graphic;

enum class SelectionState { Normal, Highlighted, Pressed, Selected, Disabled };
void Describe(TypeBuilder<SelectionState>& type);

/// What answers to pointers and navigation, and shows its state. Whoever overrides a callback here calls the base's too.
///
/// Its own transition tints the target graphic, and where that is a box with a lip, sinks it instead while it is pressed.
class Selectable : public Component,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IHoverHandler,
                   public ISelectHandler {
public:
    static void Describe(TypeBuilder<Selectable>& type);

    /// Its own switch, and those of the canvas groups above.
    bool IsInteractable() const;
    bool IsInteractableSelf() const { return Interactable; } // whatever the groups above it say
    void SetInteractable(bool isInteractable);

    /// Of several that hold, the first of: Disabled, Pressed, Selected, Highlighted.
    SelectionState CurrentState() const;

    /// Makes its object the selected one.
    void Select();

    /// Without one, the graphic on its own object.
    ObjectRef<Graphic> TargetGraphic;
    /// Off where the look is somebody else's matter.
    bool HasTransition = true;
    Colour HighlightedTint{0.97f, 0.97f, 0.97f};
    Colour PressedTint{0.93f, 0.93f, 0.93f};
    Colour DisabledTint{1, 1, 1, 0.45f};
    /// Whether keys and gamepad lead here. Off for what only catches stray taps.
    bool IsNavigable = true;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    bool CanBeSelected() const override { return IsInteractable(); }
    void OnSelect() override;
    void OnDeselect() override;

protected:
    /// Runs when the component is switched on (instantly), and on enter, exit, press, release, select, deselect and each change
    /// of being interactable.
    virtual void DoStateTransition(SelectionState state, bool instant);

    /// Pressed for a moment, for a submit.
    void Flash();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowState();
    void FollowInteractable();
    ObjectRef<Graphic> Target() const;
    Colour TintOf(SelectionState state) const;
    Routine MoveFace(bool isDown);
    void SetSunk(float share);

    bool Interactable = true;

    std::vector<int> Hovering; // ids of pointers
    std::vector<int> Pressing;
    bool IsSelected = false;
    bool IsFlashing = false;
    bool WasInteractable = true;
    Subscription GroupChanges;

    bool IsFaceDown = false;
    float Sunk = 0;
    RoutineHandle FaceMotion;
};

} // namespace Orbis
