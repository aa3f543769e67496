#include "game/match/camera/CameraAreas.h"

#include "engine/cameras/VirtualCamera.h"
#include "engine/physics/Touch.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/camera/CameraManager.h"
#include "game/pawns/PossessorMode.h"

namespace Kwex::Valdor {

/// Null unless it is the local player who touches.
static CameraManager* CamerasFor(const Touch& touch)
{
    const bool isLocal = touch.Other.IsAlive() && PawnManager::GetPossessorMode(touch.Other) == PossessorMode::LocalPlayer;
    return isLocal ? GameWorldEssentials::Essentials->CameraManager.Get() : nullptr;
}

void ChangeCameraArea::Describe(TypeBuilder<ChangeCameraArea>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ChangeCameraArea");
    type.Base<Component>();
    type.Required("Camera", &ChangeCameraArea::Camera);
    type.Member("BlendTime", &ChangeCameraArea::BlendTime);
    type.Member("DontResetCameraOnExit", &ChangeCameraArea::DontResetCameraOnExit);
}
LIST_TYPE(ChangeCameraArea);

void ChangeCameraArea::OnTriggerEnter(const Touch& touch)
{
    if (CameraManager* const cameras = CamerasFor(touch))
        cameras->ChangeCamera(*Camera, BlendTime);
}

void ChangeCameraArea::OnTriggerExit(const Touch& touch)
{
    CameraManager* const cameras = CamerasFor(touch);
    if (!cameras || DontResetCameraOnExit)
        return;
    cameras->ResetCamera();
    cameras->CurrentCamera->ForcePose(Camera->Owner().Position(), Camera->Owner().Rotation());
}

void ChangeCameraResetDirectionArea::Describe(TypeBuilder<ChangeCameraResetDirectionArea>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ChangeCameraResetDirectionArea");
    type.Base<Component>();
    type.Required("NewDirection", &ChangeCameraResetDirectionArea::NewDirection);
}
LIST_TYPE(ChangeCameraResetDirectionArea);

void ChangeCameraResetDirectionArea::OnTriggerEnter(const Touch& touch)
{
    if (CameraManager* const cameras = CamerasFor(touch))
        cameras->ChangeCameraDirection(NewDirection);
}

void ResetCameraArea::Describe(TypeBuilder<ResetCameraArea>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.ResetCameraArea");
    type.Base<Component>();
}
LIST_TYPE(ResetCameraArea);

void ResetCameraArea::OnTriggerEnter(const Touch& touch)
{
    if (CameraManager* const cameras = CamerasFor(touch))
        cameras->ResetCamera();
}

} // namespace Kwex::Valdor
