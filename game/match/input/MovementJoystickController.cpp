#include "game/match/input/MovementJoystickController.h"

#include "engine/canvas/Rectangle.h"

namespace Kwex::Valdor {

void MovementJoystickController::Describe(TypeBuilder<MovementJoystickController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.PlayerControl.MovementJoystickController");
    type.Base<OnScreenControl>();
    type.Member("MovementRange", &MovementJoystickController::MovementRange);
    type.Member("AnchorFollowsTouch", &MovementJoystickController::AnchorFollowsTouch);
    type.Required("JoystickBackground", &MovementJoystickController::JoystickBackground);
    type.Required("Joystick", &MovementJoystickController::Joystick);
}
LIST_TYPE(MovementJoystickController);

Vector2 MovementJoystickController::FromRingCentre(const PointerEvent& event) const
{
    const Vector2 centre = (0.5f - JoystickBackground->Pivot()) * JoystickBackground->Size();
    return JoystickBackground->ScreenToLocal(event.Position).value_or(centre) - centre;
}

void MovementJoystickController::OnPointerDown(PointerEvent& event)
{
    if (Finger)
        return;
    Finger = event.Id;
    StartBackgroundPos = JoystickBackground->AnchoredPosition();
    StartStickPos = Joystick->AnchoredPosition();
    JoystickBackground->SetAnchoredPosition(StartBackgroundPos + FromRingCentre(event));
}

void MovementJoystickController::OnDrag(PointerEvent& event)
{
    if (Finger != event.Id)
        return;
    const Vector2 touch = FromRingCentre(event);
    const float reach = glm::length(touch);
    const Vector2 knob = reach > MovementRange ? touch * (MovementRange / reach) : touch;
    if (AnchorFollowsTouch)
        JoystickBackground->SetAnchoredPosition(JoystickBackground->AnchoredPosition() + touch - knob);
    Joystick->SetAnchoredPosition(StartStickPos + knob);
    SendValue(knob / MovementRange);
}

void MovementJoystickController::OnPointerUp(PointerEvent& event)
{
    if (Finger == event.Id)
        LetGo();
}

void MovementJoystickController::LetGo()
{
    SendValue({0, 0});
    if (!std::exchange(Finger, std::nullopt) || !Joystick || !JoystickBackground)
        return;
    JoystickBackground->SetAnchoredPosition(StartBackgroundPos);
    Joystick->SetAnchoredPosition(StartStickPos);
}

} // namespace Kwex::Valdor
