#include "engine/canvas/Rectangle.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Handlers.h"
#include "engine/input/OnScreenControl.h"
#include "game/Valdor.h"

#include <map>
#include <optional>

namespace Kwex::Valdor {

namespace {

/// The on-screen stick. Its ring jumps under the finger that comes down in its area. Of several there it belongs to the one that
/// moves: a palm may rest beside the thumb, and a thumb that steers keeps it.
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
    bool TakesEarlierPress() const override { return true; }

    void OnPointerDown(PointerEvent& event) override
    {
        Resting[event.Id] = event.Position;
        if (!IsSteering)
            PutUnder(event.Id);
    }

    void OnDrag(PointerEvent& event) override
    {
        Vector2& start = Resting.try_emplace(event.Id, event.Position).first->second;
        const bool hasMoved = glm::distance(event.Position, start) >= float(EventSystem::Current()->DragThreshold());
        if (Finger != event.Id && !IsSteering && hasMoved)
            PutUnder(event.Id);
        if (Finger == event.Id) {
            IsSteering |= hasMoved;
            Follow(event.Position);
        } else if (IsSteering) {
            start = event.Position; // so that no slow drift takes the stick once it is free
        }
    }

    void OnPointerUp(PointerEvent& event) override
    {
        Resting.erase(event.Id);
        if (Finger == event.Id)
            LetGo();
    }

    void OnDisabled() override
    {
        Resting.clear();
        LetGo();
    }

    void PutUnder(int finger)
    {
        LetGo();
        Finger = finger;
        StartBackgroundPos = JoystickBackground->AnchoredPosition();
        StartStickPos = Joystick->AnchoredPosition();
        JoystickBackground->SetAnchoredPosition(StartBackgroundPos + FromRingCentre(Resting[finger]));
    }

    void Follow(Vector2 finger)
    {
        const Vector2 touch = FromRingCentre(finger);
        const float reach = glm::length(touch);
        const Vector2 knob = reach > MovementRange ? touch * (MovementRange / reach) : touch;
        if (AnchorFollowsTouch)
            JoystickBackground->SetAnchoredPosition(JoystickBackground->AnchoredPosition() + touch - knob);
        Joystick->SetAnchoredPosition(StartStickPos + knob);
        SendValue(knob / MovementRange);
    }

    Vector2 FromRingCentre(Vector2 place) const
    {
        const Vector2 centre = (0.5f - JoystickBackground->Pivot()) * JoystickBackground->Size();
        return JoystickBackground->ScreenToLocal(place).value_or(centre) - centre;
    }

    void LetGo()
    {
        SendValue({0, 0});
        IsSteering = false;
        if (!std::exchange(Finger, std::nullopt) || !Joystick || !JoystickBackground)
            return;
        JoystickBackground->SetAnchoredPosition(StartBackgroundPos);
        Joystick->SetAnchoredPosition(StartStickPos);
    }

    float MovementRange = 50;
    bool AnchorFollowsTouch = false; // a finger beyond the range drags the ring along
    ObjectRef<Rectangle> JoystickBackground;
    ObjectRef<Rectangle> Joystick;

    std::map<int, Vector2> Resting; // the fingers in the area, and where each was when it last rested
    std::optional<int> Finger;      // the one that has the stick
    bool IsSteering = false;
    Vector2 StartBackgroundPos{0};
    Vector2 StartStickPos{0};
};

LIST_TYPE(MovementJoystickController);

} // namespace

} // namespace Kwex::Valdor
