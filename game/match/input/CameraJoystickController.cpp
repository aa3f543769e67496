#include "game/match/input/CameraJoystickController.h"

#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraAxisController.h"
#include "game/match/camera/CameraManager.h"

namespace Kwex::Valdor {

void CameraJoystickController::Describe(TypeBuilder<CameraJoystickController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.CameraControl.CameraJoystickController");
    type.Base<OnScreenControl>();
}
LIST_TYPE(CameraJoystickController);

/// A mouse reports many times a frame, and the turn must not depend on how often.
void CameraJoystickController::OnDrag(PointerEvent& event)
{
    Direction += Vector2(event.Delta.x, -event.Delta.y);
}

void CameraJoystickController::OnUpdate()
{
    if (Direction != Vector2(0))
        GameWorldEssentials::Essentials->CameraManager->AxisController->MoveCam(std::exchange(Direction, Vector2(0)));
}

} // namespace Kwex::Valdor
