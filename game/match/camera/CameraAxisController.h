#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/pawns/PawnListeners.h"

namespace Orbis {
class FollowBody;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

/// Turns the follow camera about the pawn, and raises and lowers it. A camera without an orbit takes no turn.
class CameraAxisController final : public Component, public IInputListener {
public:
    static void Describe(TypeBuilder<CameraAxisController>& type);

    /// One frame's input: x is a turn, y a speed.
    void MoveCam(Vector2 direction);
    float ClampValue(float height) const { return glm::clamp(height, OffsetLimits.x, OffsetLimits.y); }

    void OnCameraInputUpdated(Vector2 direction) override { MoveCam(direction); }
    void OnJumpStarted() override {}
    void OnJumpCanceled() override {}
    void OnMoveStarted() override {}
    void OnMovePerformed(Vector3) override {}
    void OnMoveCanceled() override {}
    void OnDashPerformed() override {}
    void OnAbilityPerformed(int) override {}

private:
    void UpdateCamY(FollowBody& body, float seconds, float input);
    float BrakedAtLimits(float speed, float height, float seconds) const;

    ObjectRef<VirtualCamera> Camera;
    Vector2 OffsetLimits{0}; // lowest and highest
    float AccelTime = 0.1f;
    float DecelTime = 0.1f;
    float Deadzone = 0.2f;
    float SpeedY = 12.8f;
    float SpeedX = 5.8f;
    bool AxisNotChangedByMovement = false; // the input adds to the angle, instead of being the angle

    float CurrentSpeed = 0;
};

} // namespace Kwex::Valdor
