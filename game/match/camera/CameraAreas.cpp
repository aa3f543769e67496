/*
 * Trigger volumes that change the view of the local player. Each handler first asks CamerasFor for
 * the camera manager and does nothing when it gets null, so bots and other players pass through
 * without effect. The areas keep no record of who is inside; whatever lasts beyond a touch is held
 * by the camera manager.
 */
#include "engine/base/Maths.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/objects/Component.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/PossessorMode.h"

// Volumes that act on the camera when the local player's pawn walks in.
namespace Kwex::Valdor {

namespace {

/// Null unless it is the local player who touches.
CameraManager* CamerasFor(const Touch& touch)
{
    // The test for life comes first, so the possessor of a destroyed object is not looked up.
    const bool isLocal = touch.Other.IsAlive() && PawnManager::GetPossessorMode(touch.Other) == PossessorMode::LocalPlayer;
    // The essentials are read only for the local player, and must exist by the time that pawn can
    // touch an area.
    return isLocal ? GameWorldEssentials::Essentials->CameraManager.Get() : nullptr;
}

// Switches to its own camera on entry and back on exit. With DontResetCameraOnExit the camera
// stays after the pawn has left, until something else resets it, such as a ResetCameraArea further
// on.
class ChangeCameraArea final : public Component {
public:
    static void Describe(TypeBuilder<ChangeCameraArea>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ChangeCameraArea");
        type.Base<Component>();
        type.Required("Camera", &ChangeCameraArea::Camera);
        type.Member("BlendTime", &ChangeCameraArea::BlendTime);
        type.Member("DontResetCameraOnExit", &ChangeCameraArea::DontResetCameraOnExit);
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        if (CameraManager* const cameras = CamerasFor(touch))
            cameras->ChangeCamera(*Camera, BlendTime);
    }

    void OnTriggerExit(const Touch& touch) override
    {
        CameraManager* const cameras = CamerasFor(touch);
        if (!cameras || DontResetCameraOnExit)
            return;
        cameras->ResetCamera();
        // Comes after the reset so that it moves the camera that takes over, not the area's own.
        // That camera starts from the pose of the area's camera, and the view does not jump back
        // to wherever it stood before.
        cameras->CurrentCamera->ForcePose(Camera->Owner().Position(), Camera->Owner().Rotation());
    }

    ObjectRef<VirtualCamera> Camera;
    // Used on entry only; the way back is not given a time.
    float BlendTime = 0;
    bool DontResetCameraOnExit = false;
};

/// Says where the camera stands after the next respawn.
class ChangeCameraResetDirectionArea final : public Component {
public:
    static void Describe(TypeBuilder<ChangeCameraResetDirectionArea>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ChangeCameraResetDirectionArea");
        type.Base<Component>();
        type.Required("NewDirection", &ChangeCameraResetDirectionArea::NewDirection);
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        // There is no exit handler, so walking through once is enough and the direction holds
        // after the pawn has left.
        if (CameraManager* const cameras = CamerasFor(touch))
            cameras->ChangeCameraDirection(NewDirection);
    }

    // A value of (0, 0, -1) puts the camera on the negative z side of the player. Zero gives no
    // direction, which is why the member is required.
    Vector3 NewDirection{0}; // from the player to the camera
};

// Brings back the usual camera, for places behind an area that leaves its own camera on. Entering
// with no such camera active makes the same call.
class ResetCameraArea final : public Component {
public:
    static void Describe(TypeBuilder<ResetCameraArea>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ResetCameraArea");
        type.Base<Component>();
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        if (CameraManager* const cameras = CamerasFor(touch))
            cameras->ResetCamera();
    }
};

LIST_TYPE(ChangeCameraArea, ChangeCameraResetDirectionArea, ResetCameraArea);

} // namespace

} // namespace Kwex::Valdor
