#include "engine/canvas/Rectangle.h"
#include "engine/input/Handlers.h"
#include "engine/input/OnScreenControl.h"
#include "game/Valdor.h"

#include <optional>

namespace Kwex::Valdor {

namespace {

/// The on-screen stick. Its ring jumps under the finger that comes down in its area; a second finger there counts for nothing.
class MovementJoystickController final : public OnScreenControl,
                                         public IPointerDownHandler,
                                         public IPointerUpHandler,
                                         public IDragHandler {
public:
    static void Describe(TypeBuilder<MovementJoystickController>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.PlayerControl.MovementJoystickController");
        type.Base<OnScreenControl>();
        type.Member("MovementRange", &MovementJoystickController::MovementRange);
        type.Member("AnchorFollowsTouch", &MovementJoystickController::AnchorFollowsTouch);
        type.Required("JoystickBackground", &MovementJoystickController::JoystickBackground);
        type.Required("Joystick", &MovementJoystickController::Joystick);
    }

private:
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = false; }

    void OnPointerDown(PointerEvent& event) override
    {
        if (Finger)
            return;
        Finger = event.Id;
        StartBackgroundPos = JoystickBackground->AnchoredPosition();
        StartStickPos = Joystick->AnchoredPosition();
        JoystickBackground->SetAnchoredPosition(StartBackgroundPos + FromRingCentre(event));
    }

    void OnDrag(PointerEvent& event) override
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

    void OnPointerUp(PointerEvent& event) override
    {
        if (Finger == event.Id)
            LetGo();
    }

    void OnDisabled() override { LetGo(); }

    Vector2 FromRingCentre(const PointerEvent& event) const
    {
        const Vector2 centre = (0.5f - JoystickBackground->Pivot()) * JoystickBackground->Size();
        return JoystickBackground->ScreenToLocal(event.Position).value_or(centre) - centre;
    }

    void LetGo()
    {
        SendValue({0, 0});
        if (!std::exchange(Finger, std::nullopt) || !Joystick || !JoystickBackground)
            return;
        JoystickBackground->SetAnchoredPosition(StartBackgroundPos);
        Joystick->SetAnchoredPosition(StartStickPos);
    }

    float MovementRange = 50;
    bool AnchorFollowsTouch = false; // a finger beyond the range drags the ring along
    ObjectRef<Rectangle> JoystickBackground;
    ObjectRef<Rectangle> Joystick;

    std::optional<int> Finger;
    Vector2 StartBackgroundPos{0};
    Vector2 StartStickPos{0};
};

LIST_TYPE(MovementJoystickController);

} // namespace

} // namespace Kwex::Valdor
