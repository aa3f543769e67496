#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/OnScreenControl.h"
#include "game/Valdor.h"

#include <optional>

namespace Orbis {
class Rectangle;
}

namespace Kwex::Valdor {

/// The on-screen stick. Its ring jumps under the finger that comes down in its area; a second finger there counts for nothing.
class MovementJoystickController final : public OnScreenControl,
                                         public IPointerDownHandler,
                                         public IPointerUpHandler,
                                         public IDragHandler {
public:
    static void Describe(TypeBuilder<MovementJoystickController>& type);

private:
    void OnPrepareDrag(PointerEvent& event) override { event.UsesDragThreshold = false; }
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnDisabled() override { LetGo(); }

    Vector2 FromRingCentre(const PointerEvent& event) const;
    void LetGo();

    float MovementRange = 50;
    bool AnchorFollowsTouch = false; // a finger beyond the range drags the ring along
    ObjectRef<Rectangle> JoystickBackground;
    ObjectRef<Rectangle> Joystick;

    std::optional<int> Finger;
    Vector2 StartBackgroundPos{0};
    Vector2 StartStickPos{0};
};

} // namespace Kwex::Valdor
