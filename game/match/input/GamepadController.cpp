#include "game/match/input/GamepadController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/input/InputActions.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/match/input/ActionsController.h"
#include "game/match/input/CameraJoystickController.h"
#include "game/match/input/KeyHint.h"

namespace Kwex::Valdor {

void GamepadController::Describe(TypeBuilder<GamepadController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.Input.Gamepad.GamepadController");
    type.Base<Component>();
    type.Required("ActionsController", &GamepadController::ActionsController);
    type.Required("CanvasGroup", &GamepadController::CanvasGroup);
    type.Required("CameraJoystickLeftHanded", &GamepadController::CameraJoystickLeftHanded);
    type.Required("CameraJoystickRightHanded", &GamepadController::CameraJoystickRightHanded);
    type.Required("LayoutChanger", &GamepadController::LayoutChanger);
}
LIST_TYPE(GamepadController);

void GamepadController::Init(
    bool leftHanded, GameInputType inputType, GameCameraType gameCameraType, const std::vector<Ref<PlayerAbilitySlot>>& slots)
{
    ActionsController->Init(inputType, slots);
    LayoutChanger->ChangeTo(leftHanded ? "LeftHanded" : "Default");
    if (gameCameraType != GameCameraType::Orbital && gameCameraType != GameCameraType::Fixed)
        throw ArgumentError("gameCameraType is out of range.");
    for (const auto& area : {CameraJoystickLeftHanded, CameraJoystickRightHanded})
        area->Owner().SetActive(gameCameraType == GameCameraType::Orbital);
}

void GamepadController::ShowKeys(const InputActions& actions, const std::string& map)
{
    for (const ObjectRef<KeyHint>& hint : Owner().FindAllBelow<KeyHint>(Inactive::Include))
        hint->Bind(actions, map);
}

void GamepadController::ShowOrHide(bool show, float time)
{
    CanvasGroup->SetInteractable(show);
    CanvasGroup->SetBlocksRaycasts(show);
    Fade.Kill();
    Fade = TweenAlpha(*CanvasGroup, show ? 1 : 0, time);
}

} // namespace Kwex::Valdor
