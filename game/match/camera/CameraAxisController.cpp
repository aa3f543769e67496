/*
 * Turns a frame's camera input into changes on the camera's body: x sets the orbit's angle or adds
 * to it at once, while y passes a dead zone and a damped speed before it moves the follow offset's
 * height. That speed is kept between calls, so the vertical movement builds up and dies down over
 * several frames. A step that would reach a height limit is damped once more, and the new height
 * is clamped to the limits.
 */
#include "game/match/camera/CameraAxisController.h"

#include "engine/cameras/Damping.h"
#include "engine/cameras/OrbitBody.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

static constexpr float AxisEpsilon = 0.0001f;
static constexpr float LeastCameraInput = 0.001f;

void CameraAxisController::Describe(TypeBuilder<CameraAxisController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.CameraControl.CameraAxisController");
    type.Base<Component>();
    type.Required("Camera", &CameraAxisController::Camera);
    type.Required("OffsetLimits", &CameraAxisController::OffsetLimits);
    type.Member("AccelTime", &CameraAxisController::AccelTime);
    type.Member("DecelTime", &CameraAxisController::DecelTime);
    type.Member("Deadzone", &CameraAxisController::Deadzone);
    type.Member("SpeedY", &CameraAxisController::SpeedY);
    type.Member("SpeedX", &CameraAxisController::SpeedX);
    type.Member("AxisNotChangedByMovement", &CameraAxisController::AxisNotChangedByMovement);
}
LIST_TYPE(CameraAxisController);

void CameraAxisController::MoveCam(Vector2 direction)
{
    if (std::abs(direction.x) > LeastCameraInput)
        if (const ObjectRef<OrbitBody> orbit = Camera->GetBody<OrbitBody>())
            orbit->Angle = Wrap((AxisNotChangedByMovement ? orbit->Angle : 0) + direction.x * SpeedX, 360);
    if (std::abs(direction.y) > LeastCameraInput)
        if (const ObjectRef<FollowBody> body = Camera->GetBody<FollowBody>())
            UpdateCamY(*body, Clock::Current().FrameSeconds(), direction.y);
}

void CameraAxisController::UpdateCamY(FollowBody& body, float seconds, float input)
{
    // What lies beyond the dead zone is stretched over the full range: with 0.2 and 12.8, an input
    // of 0.6 gives 0.4 / 0.8 * 12.8 = 6.4. Deadzone has to stay below 1, or the division breaks
    // down.
    const float wanted = glm::sign(input) * std::max(std::abs(input) - Deadzone, 0.f) / (1 - Deadzone) * SpeedY;
    CurrentSpeed += Damp(wanted - CurrentSpeed, std::abs(wanted) < std::abs(CurrentSpeed) ? DecelTime : AccelTime, seconds);
    float& height = body.FollowOffset.y;
    const float speed = BrakedAtLimits(CurrentSpeed, height, seconds);
    if (std::abs(speed) > AxisEpsilon / 10)
        height = ClampValue(height + speed * seconds);
}

float CameraAxisController::BrakedAtLimits(float speed, float height, float seconds) const
{
    const float range = OffsetLimits.y - OffsetLimits.x;
    // A frame without time has to leave here, since the last line divides by seconds.
    if (DecelTime <= AxisEpsilon || range <= AxisEpsilon || std::abs(speed) <= AxisEpsilon || seconds <= 0)
        return speed;
    const float from = ClampValue(height);
    const float to = ClampValue(from + speed * seconds);
    // What is left ahead once the step is made. With limits 1 and 5, a height of 4.9 and a step of
    // 0.128, the step is cut to 0.1 and the room is 0, so that 0.1 is damped.
    const float room = speed > 0 ? OffsetLimits.y - to : to - OffsetLimits.x;
    return room < range * AxisEpsilon ? Damp(to - from, DecelTime, seconds) / seconds : speed;
}

} // namespace Kwex::Valdor
