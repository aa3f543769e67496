#pragma once
#include "engine/input/Handlers.h"
#include "engine/input/OnScreenControl.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// An area in which dragging turns the camera. It goes straight to the camera, past the input actions.
class CameraJoystickController final : public OnScreenControl, public IDragHandler {
public:
    static void Describe(TypeBuilder<CameraJoystickController>& type);

private:
    void OnDrag(PointerEvent& event) override;
    void OnUpdate() override;

    Vector2 Direction{0}; // this frame's pixels, y down
};

} // namespace Kwex::Valdor
