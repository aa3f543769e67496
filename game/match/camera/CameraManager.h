#pragma once
#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Orbis {
class Camera;
class CameraBrain;
class VirtualCamera;
} // namespace Orbis

namespace Kwex::Valdor {

class CameraAxisController;
class PawnController;
enum class GlobalQuality;

/// Decides which virtual camera of a round is live, puts the follow camera behind the player, and sets how far all of them see.
class CameraManager final : public Component {
public:
    static void Describe(TypeBuilder<CameraManager>& type);

    /// Collects the scene's virtual cameras.
    void Init();

    /// Follows that object from now on, looking the way of `rotation`.
    void SetupCameraOnPlayer(SceneObject& player, Quaternion rotation);

    /// A moment later the base camera looks along `direction`; without one, it stands where `CameraDirection` points.
    void RecenterCamera(Vector3 direction = Vector3(0));
    Vector3 GetForcedCameraPosition(Vector3 direction) const;
    void ChangeCameraDirection(Vector3 newDirection) { CameraDirection = newDirection; }
    void ForcePlayerCameraForward();

    /// The blend time holds for this one change.
    void ChangeCamera(VirtualCamera& newCam, float blendTime);
    /// Back to the base camera.
    void ResetCamera();
    /// A camera that stands in for the base one while the pawn is teleported.
    void ToggleTransitionCamera(bool active);

    /// Three seconds of the player's face, without the display. Only a scene's first call counts, and only its callback runs.
    void CameraCloseup(std::function<void()> callback = {});

    void UpdateRenderDistance(GlobalQuality quality);

    ObjectRef<Orbis::Camera> Camera;
    ObjectRef<Orbis::Camera> UiCamera;
    ObjectRef<VirtualCamera> CurrentCamera; // the one that is meant to be live
    ObjectRef<VirtualCamera> BaseCamera;
    ObjectRef<CameraAxisController> AxisController;

private:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void ClearView();
    void ShowFace(SceneObject& fellow);
    void CutWithNextChange();
    void SwitchOthersOff(const VirtualCamera* but);
    Vector3 CloseupDirection(const SceneObject& fellow, Vector3 face) const;
    Routine PlayCloseup(std::function<void()> callback);

    ObjectRef<VirtualCamera> CloseupCamera;
    ObjectRef<VirtualCamera> TransitionCamera;
    Vector3 CameraDirection{0, 0, 1}; // from the player to the camera
    float CameraOffset = 0;
    float CameraResetDelay = 0.1f;
    float DistanceLow = 250;
    float DistanceMid = 1000;
    float DistanceHigh = 5000;
    float FogDistanceFromCull = 100;

    std::vector<ObjectRef<VirtualCamera>> OtherCameras;
    ObjectRef<SceneObject> Player;
    std::vector<ObjectRef<SceneObject>> Bystanders; // of the close-up
    ObjectRef<CameraBrain> Brain;
    float DefaultBlend = 0;
    bool ResetBlendFlag = false;
    bool CloseupExecuted = false;
};

} // namespace Kwex::Valdor
