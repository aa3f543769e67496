#include "game/match/camera/CameraManager.h"

#include "engine/assets/Scenes.h"
#include "engine/cameras/CameraBrain.h"
#include "engine/cameras/OrbitBody.h"
#include "engine/cameras/VirtualCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "game/match/CanvasManager.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/SpectatorManager.h"
#include "game/match/camera/CameraAxisController.h"
#include "game/match/camera/IBystander.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/quality/GlobalQualitySettings.h"

namespace Kwex::Valdor {

static constexpr Vector3 WaitingPlace{0, 100, 0};
static constexpr float BlendResetDelay = 0.01f;
static constexpr float CloseupDistance = 3;
static constexpr float CloseupCutDelay = 0.001f;
static constexpr float CloseupSeconds = 3;
static constexpr float DisplayReturnSeconds = 1;
static constexpr float TickSeconds = 0.05f; // and a frame more
static const ShaderWord Followed = "_Followed";
static constexpr float OnlyWindows = -1; // in place of the share of the way that a crowd leaves

void CameraManager::Describe(TypeBuilder<CameraManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.InGameCamera.CameraManager");
    type.Base<Component>();
    type.Required("Camera", &CameraManager::Camera);
    type.Required("UiCamera", &CameraManager::UiCamera);
    type.Required("BaseCamera", &CameraManager::BaseCamera);
    type.Required("CloseupCamera", &CameraManager::CloseupCamera);
    type.Required("TransitionCamera", &CameraManager::TransitionCamera);
    type.Member("CameraDirection", &CameraManager::CameraDirection);
    type.Required("CameraOffset", &CameraManager::CameraOffset);
    type.Member("CameraResetDelay", &CameraManager::CameraResetDelay);
    type.Member("DistanceLow", &CameraManager::DistanceLow);
    type.Member("DistanceMid", &CameraManager::DistanceMid);
    type.Member("DistanceHigh", &CameraManager::DistanceHigh);
    type.Member("FogDistanceFromCull", &CameraManager::FogDistanceFromCull);
    type.Required("AxisController", &CameraManager::AxisController);
}
LIST_TYPE(CameraManager);

void CameraManager::OnCreated()
{
    BaseCamera->Owner().SetPosition(WaitingPlace);
    UiCamera->FieldOfView = Camera->FieldOfView;
}

void CameraManager::Init()
{
    GameCanvasEssentials::Essentials->SpectatorManager->OnSpectatedPlayerChanged.Subscribe(
        *this, [this](const SpectatedPlayer& spectated) {
            if (!IsRunning())
                return;
            if (CurrentCamera != BaseCamera) // the former one sits in a cannon
                SwitchOthersOff(nullptr);
            SetupCameraOnPlayer(spectated.PawnController->Owner(), NoRotation);
        });
    Brain = Camera->Owner().Find<CameraBrain>();
    DefaultBlend = Brain->DefaultBlendTime;
    OtherCameras = Scenes::Current().FindAll<VirtualCamera>(Inactive::Include);
    std::erase(OtherCameras, BaseCamera);

    UpdateRenderDistance(GlobalQualitySettings::GetShownQuality());
    GameWorldEssentials::Essentials->QualitySettings->OnGlobalQualityChanged.Subscribe(
        *this, [this](GlobalQuality, GlobalQuality) { UpdateRenderDistance(GlobalQualitySettings::GetShownQuality()); });
}

void CameraManager::SetupCameraOnPlayer(SceneObject& player, Quaternion rotation)
{
    const auto letLeaveCrowd = [this](bool isOut) {
        if (const ObjectRef<PawnController> pawn = Player ? Player->Find<PawnController>() : nullptr)
            pawn->VfxController->LeaveCrowd(isOut);
    };
    letLeaveCrowd(false);
    Player = player;
    letLeaveCrowd(true);
    CurrentCamera = BaseCamera;
    CameraDirection.z = (player.Rotation() * Forward).z > 0 ? -1 : 1;
    for (const ObjectRef<VirtualCamera>& camera : {BaseCamera, TransitionCamera})
        camera->Follow = camera->LookAt = player;
    RecenterCamera(rotation * Forward);
}

void CameraManager::RecenterCamera(Vector3 direction)
{
    CallAfter(CameraResetDelay, [this, direction] {
        if (Player)
            BaseCamera->ForcePose(GetForcedCameraPosition(direction), FromAngles({0, 0, 1}));
    });
}

Vector3 CameraManager::GetForcedCameraPosition(Vector3 direction) const
{
    return Player->Position() + (IsZero(direction) ? CameraDirection : -direction) * CameraOffset;
}

void CameraManager::ForcePlayerCameraForward()
{
    if (!Player) // who only watches has none yet
        return;
    const Quaternion facing = Player->Rotation();
    BaseCamera->ForcePose(Player->Position() + facing * (Up - Forward), FromAngles(facing * Forward));
}

void CameraManager::ChangeCamera(VirtualCamera& newCam, float blendTime)
{
    Brain->DefaultBlendTime = blendTime;
    newCam.SetEnabled(true);
    SwitchOthersOff(&newCam);
    CurrentCamera = newCam;
    ResetBlendFlag = true;
}

void CameraManager::ResetCamera()
{
    RecenterCamera();
    SwitchOthersOff(nullptr);
    CurrentCamera = BaseCamera;
    ResetBlendFlag = true;
}

/// The close-up ends by itself: the player may still be on the way through a door or out of a cannon.
void CameraManager::SwitchOthersOff(const VirtualCamera* but)
{
    for (const ObjectRef<VirtualCamera>& other : OtherCameras)
        if (other && other.Get() != but && other != CloseupCamera)
            other->SetEnabled(false);
}

/// Right before it: an earlier change may be about to restore the blend time.
void CameraManager::CutWithNextChange()
{
    Brain->DefaultBlendTime = 0;
    ResetBlendFlag = true;
}

void CameraManager::ToggleTransitionCamera(bool active)
{
    BaseCamera->SetEnabled(!active);
    if (!active)
        return ResetCamera();
    TransitionCamera->ForcePose(BaseCamera->Owner().Position(), BaseCamera->Owner().Rotation());
    ChangeCamera(*TransitionCamera, 0);
}

/// The wait outlasts this frame, in which the brain makes the change that the blend time was meant for.
void CameraManager::OnUpdate()
{
    ClearView();
    if (std::exchange(ResetBlendFlag, false))
        CallAfter(BlendResetDelay, [this] {
            if (!ResetBlendFlag) // unless there is a new change already
                Brain->DefaultBlendTime = DefaultBlend;
        });
}

/// Only in play: the intro's flight passes close by all of them.
void CameraManager::ClearView()
{
    const ObjectRef<GameWorldEssentials>& world = GameWorldEssentials::Essentials;
    const bool isPlayed
        = world && world->GameStateManager && world->GameStateManager->GetCurrentState() >= LocalGameState::Active;
    const bool isCloseup = CloseupCamera->IsEnabled();
    const ObjectRef<SceneObject>& seen = isCloseup ? CloseupCamera->Follow : Player;
    if (isCloseup && seen)
        ShowFace(*seen);
    const float clearShare = isCloseup ? OnlyWindows : 0.6f;
    Material::Globals().SetVector(Followed, seen && isPlayed ? Vector4(seen->Position() + Up, clearShare) : Vector4(0));
}

/// One's own fellow turns to the camera, also where it has still come out of a door or a cannon. Whoever stands before it or
/// touches it is left out, and stays so to the end, or those who jump would flicker.
void CameraManager::ShowFace(SceneObject& fellow)
{
    constexpr float Reach = 1.75f; // from one's own cheek to the root of somebody's wings
    const Vector3 camera = CloseupCamera->Owner().Position();
    const Vector3 sight = fellow.Position() + Up - camera;
    if (const ObjectRef<PawnController> pawn = fellow.Find<PawnController>(); pawn && pawn->IsLocalPlayer()) {
        Body& body = *pawn->MovementController->Body;
        const Vector3 face = Normalised(-ZeroY(sight));
        body.SetRotation(LookRotation(face));
        if (body.Locks != BodyLocks::All) // one that still falls may get behind a wall
            if (const Vector3 direction = CloseupDirection(fellow, face); direction != face)
                CloseupCamera->ForcePose(fellow.Position() + direction * CloseupDistance, NoRotation);
    }
    std::erase_if(Bystanders, [&](const ObjectRef<SceneObject>& bystander) {
        if (!bystander)
            return true;
        const Vector3 ray = bystander->Position() + Up - camera;
        const float share = std::clamp(glm::dot(ray, sight) / glm::dot(sight, sight), 0.f, 1.f);
        const bool isInTheWay = glm::distance(ray, sight * share) < Reach;
        if (isInTheWay)
            Camera->LeftOut.push_back(bystander);
        return isInTheWay;
    });
}

void CameraManager::CameraCloseup(std::function<void()> callback)
{
    if (!std::exchange(CloseupExecuted, true))
        StartRoutine(PlayCloseup(std::move(callback)));
}

/// Where its face looks, or past that where a wall stands in the way.
Vector3 CameraManager::CloseupDirection(const SceneObject& fellow, Vector3 face) const
{
    constexpr float Clearance = 0.3f;
    const ObjectRef<OrbitBody> orbit = CloseupCamera->GetBody<OrbitBody>();
    if (orbit)
        for (const float turn : {0.f, 45.f, -45.f, 90.f, -90.f, 135.f, -135.f, 180.f}) {
            const Vector3 direction = FromAngles({0, turn, 0}) * face;
            const Vector3 sight = Up * orbit->FollowOffset.y - direction * orbit->FollowOffset.z - CloseupCamera->LookOffset;
            if (!Physics::SphereCast(fellow.Position() + CloseupCamera->LookOffset, Clearance, glm::normalize(sight),
                    glm::length(sight), orbit->Walls))
                return direction;
        }
    return face;
}

Routine CameraManager::PlayCloseup(std::function<void()> callback)
{
    const ObjectRef<CanvasManager> canvas = GameCanvasEssentials::Essentials->CanvasManager;
    canvas->QualificationCanvasHide();
    const ObjectRef<PawnController> pawn = Player ? Player->Find<PawnController>() : nullptr;
    if (Player) {
        const Vector3 direction = CloseupDirection(*Player, Player->Rotation() * Forward);
        CloseupCamera->ForcePose(Player->Position() + direction * CloseupDistance, NoRotation);
    }

    co_await Seconds(CloseupCutDelay);
    CloseupCamera->Follow = BaseCamera->Follow;
    CloseupCamera->LookAt = BaseCamera->LookAt;
    const bool hasFace = Player && !(pawn && pawn->IsGoneForGood); // else the round goes on behind the banner, as it was seen
    CutWithNextChange();
    CloseupCamera->SetEnabled(hasFace);
    if (hasFace) {
        CloseupCamera->Advance(0); // or the first picture would still show who is in the way
        for (const ObjectRef<IBystander>& bystander : Scenes::Current().FindAll<IBystander>())
            if (SceneObject& object = bystander.As<Component>()->Owner(); !Player->Holds(object)) // nor what it carries
                Bystanders.emplace_back(object);
        ClearView();
    }

    const auto isRoundOver
        = [] { return GameWorldEssentials::Essentials->GameStateManager->GetCurrentState() == LocalGameState::EndGame; };
    co_await Seconds(CloseupSeconds);
    if (!isRoundOver()) // the outro has none
        canvas->CanvasShowHide(true, DisplayReturnSeconds);
    if (callback)
        callback();

    // With the next tick the player begins to watch somebody, and then the base camera moves there. It is seen when it stands.
    co_await Seconds(CameraResetDelay + TickSeconds);
    if (isRoundOver()) // there is nobody left to watch, and a cut would only break into the outro
        co_return;
    CutWithNextChange();
    CloseupCamera->SetEnabled(false);
    Camera->LeftOut.clear();
}

// The value outlives the round.
void CameraManager::OnDestroyed()
{
    Material::Globals().SetVector(Followed, Vector4(0));
}

void CameraManager::UpdateRenderDistance(GlobalQuality quality)
{
    float distance = DistanceLow;
    if (quality == GlobalQuality::Mid)
        distance = DistanceMid;
    else if (quality == GlobalQuality::High)
        distance = DistanceHigh;

    BaseCamera->FarClip = distance;
    for (const ObjectRef<VirtualCamera>& other : OtherCameras)
        if (other)
            other->FarClip = distance;
    Camera->Fog = FogRange{distance - FogDistanceFromCull, distance};
}

} // namespace Kwex::Valdor
