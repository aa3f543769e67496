/*
 * Tracks pointers, selection and permission to interact, and shows the resulting state as a tint
 * and a sinking face. The handlers change Hovering, Pressing, IsSelected or IsFlashing and then
 * call ShowState, which derives the state anew through CurrentState and passes it to
 * DoStateTransition. Nothing is shown while the component isn't running; OnEnabled catches up and
 * OnDisabled resets it all. Sunk holds how far down the face is, and FaceMotion the routine that
 * is changing it.
 */
#include "engine/widgets/Selectable.h"

#include "engine/base/TypeBuilder.h"
#include "engine/canvas/Box.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Clock.h"

#include <algorithm>

namespace Orbis {

namespace {

constexpr float SinkSeconds = 0.05f;
constexpr float RiseSeconds = 0.22f;
constexpr float FlashSeconds = 0.1f;

} // namespace

void Describe(TypeBuilder<SelectionState>& type)
{
    type.Name("Orbis.SelectionState");
    type.Value<SelectionState::Normal>();
    type.Value<SelectionState::Highlighted>();
    type.Value<SelectionState::Pressed>();
    type.Value<SelectionState::Selected>();
    type.Value<SelectionState::Disabled>();
}

void Selectable::Describe(TypeBuilder<Selectable>& type)
{
    type.Name("Orbis.Selectable");
    type.Base<Component>();
    type.Member("Interactable", &Selectable::Interactable);
    type.Member("TargetGraphic", &Selectable::TargetGraphic);
    type.Member("HasTransition", &Selectable::HasTransition);
    type.Member("HighlightedTint", &Selectable::HighlightedTint);
    type.Member("PressedTint", &Selectable::PressedTint);
    type.Member("DisabledTint", &Selectable::DisabledTint);
    type.Member("IsNavigable", &Selectable::IsNavigable);
    type.Method("SetInteractable", &Selectable::SetInteractable);
}
LIST_TYPE(Selectable);

bool Selectable::IsInteractable() const
{
    return Interactable && CanvasGroup::AllowsInteraction(Owner());
}

void Selectable::SetInteractable(bool isInteractable)
{
    Interactable = isInteractable;
    // While it isn't running the flag is just stored, and OnEnabled reads it later.
    if (IsRunning())
        FollowInteractable();
}

void Selectable::FollowInteractable()
{
    // Compares the combined answer of the own flag and the canvas groups. Unlocking one while the
    // other still locks changes nothing and ends here.
    if (std::exchange(WasInteractable, IsInteractable()) == IsInteractable())
        return;
    const ObjectRef<EventSystem> events = EventSystem::Current();
    if (!WasInteractable && IsSelected && events)
        events->Select(nullptr);
    ShowState();
}

SelectionState Selectable::CurrentState() const
{
    // The order sets the priority: disabled, pressed, selected, highlighted, normal.
    if (!IsInteractable())
        return SelectionState::Disabled;
    // A finger that has slid off would not click, and the button says so.
    const bool isPressed = std::ranges::find_first_of(Pressing, Hovering) != Pressing.end();
    if (isPressed || IsFlashing)
        return SelectionState::Pressed;
    if (IsSelected)
        return SelectionState::Selected;
    return Hovering.empty() ? SelectionState::Normal : SelectionState::Highlighted;
}

void Selectable::Select()
{
    if (const ObjectRef<EventSystem> events = EventSystem::Current())
        events->Select(Owner());
}

void Selectable::OnPointerDown(PointerEvent& event)
{
    // What was locked when the finger came down stays unpressed, even if it is unlocked before the finger lifts.
    if (!IsInteractable()) {
        event.MayClick = false;
        return;
    }
    Pressing.push_back(event.Id);
    if (!std::ranges::count(Hovering, event.Id)) // it was switched on under the pointer
        Hovering.push_back(event.Id);
    ShowState();
}

void Selectable::OnPointerUp(PointerEvent& event)
{
    // Does no harm for a press that was refused: its id isn't in the list.
    std::erase(Pressing, event.Id);
    ShowState();
}

void Selectable::OnPointerEnter(PointerEvent& event)
{
    Hovering.push_back(event.Id);
    ShowState();
}

void Selectable::OnPointerExit(PointerEvent& event)
{
    // Takes out every entry of the id, so a pointer that was entered twice leaves nothing behind.
    std::erase(Hovering, event.Id);
    ShowState();
}

void Selectable::OnSelect()
{
    IsSelected = true;
    ShowState();
}

void Selectable::OnDeselect()
{
    IsSelected = false;
    ShowState();
}

void Selectable::Flash()
{
    IsFlashing = true;
    ShowState();
    // The state is worked out anew when the time is up, so a finger that is down by then keeps it
    // pressed.
    CallAfter(FlashSeconds, [this] {
        IsFlashing = false;
        ShowState();
    });
}

void Selectable::OnEnabled()
{
    const ObjectRef<EventSystem> events = EventSystem::Current();
    // Asked afresh, as OnDisabled cleared the flag whatever the event system has selected.
    IsSelected = events && events->Selected().Get() == &Owner();
    WasInteractable = IsInteractable();
    GroupChanges = CanvasSystem::Current().GroupsChanged.Subscribe([this] { FollowInteractable(); });
    DoStateTransition(CurrentState(), true);
}

void Selectable::OnDisabled()
{
    GroupChanges.End();
    Hovering.clear();
    Pressing.clear();
    IsSelected = false;
    IsFlashing = false;
    // The qualified call runs this class's version even if a subclass has its own.
    Selectable::DoStateTransition(SelectionState::Normal, true);
}

void Selectable::ShowState()
{
    if (IsRunning())
        DoStateTransition(CurrentState(), false);
}

ObjectRef<Graphic> Selectable::Target() const
{
    return TargetGraphic ? TargetGraphic : Owner().Find<Graphic>();
}

Colour Selectable::TintOf(SelectionState state) const
{
    switch (state) {
    case SelectionState::Highlighted:
        return HighlightedTint;
    case SelectionState::Pressed:
        return PressedTint;
    case SelectionState::Disabled:
        return DisabledTint;
    // Normal and Selected both leave the graphic untinted.
    default:
        return Colour::White();
    }
}

void Selectable::DoStateTransition(SelectionState state, bool instant)
{
    const ObjectRef<Graphic> target = Target();
    if (!HasTransition || !target)
        return;
    const bool isDown = state == SelectionState::Pressed;
    const ObjectRef<Box> face = target.As<Box>();
    const bool sinks = isDown && face && face->Lip() > 0; // that says it all: grey would only muddy the colour
    target->SetTint(sinks ? Colour::White() : TintOf(state));
    // The face moves only when pressed turns to not pressed or back; a change from Highlighted to
    // Selected sets the tint and lets a rise go on. An instant change carries on regardless, to
    // cut short any motion.
    if (std::exchange(IsFaceDown, isDown) == isDown && !instant)
        return;
    // Two routines at once would both write Sunk.
    FaceMotion.Stop();
    if (instant || !IsRunning())
        SetSunk(isDown ? 1 : 0);
    else
        FaceMotion = StartRoutine(MoveFace(isDown));
}

Routine Selectable::MoveFace(bool isDown)
{
    // It rises from the very bottom, so that the shortest tap shows too.
    const float from = Sunk;
    for (float share = 0; share < 1;) {
        share = std::min(1.f, share + Clock::Current().RealFrameSeconds() / (isDown ? SinkSeconds : RiseSeconds));
        const float left = 1 - share;
        // Rising starts at 1 and ends at 0. Halfway, left is 0.5 and the result 0.25 * (1.55 -
        // 2.1), about -0.14, which is above the resting place.
        SetSunk(isDown ? glm::mix(from, 1.f, share) : left * left * (3.1f * left - 2.1f)); // up a little too far, then rest
        co_await NextFrame();
    }
}

void Selectable::SetSunk(float share)
{
    const ObjectRef<Box> face = Target().As<Box>();
    // A box without a lip doesn't start to sink, but one that is already down may still come up
    // after its lip has gone.
    if (share == Sunk || !face || (Sunk == 0 && face->Lip() <= 0))
        return;
    Sunk = share;
    face->SetPressed(share);
}

} // namespace Orbis
