#pragma once
#include "engine/animation/Tween.h"
#include "engine/objects/Component.h"
#include "game/widgets/modes/GameModeKinds.h"

namespace Orbis {
class CanvasGroup;
class InputActions;
} // namespace Orbis

namespace Kwex::Tamber {
class DsLayoutChanger;
}

namespace Kwex::Valdor {

class ActionsController;
class CameraJoystickController;
class PlayerAbilitySlot;

/// The stick, the buttons and the camera's drag area on the screen.
class GamepadController final : public Component {
public:
    static void Describe(TypeBuilder<GamepadController>& type);

    /// Throws ArgumentError for a camera type that there is not.
    void Init(bool leftHanded, GameInputType inputType, GameCameraType gameCameraType,
        const std::vector<Ref<PlayerAbilitySlot>>& slots);

    /// Writes on each control the key that this map gives it.
    void ShowKeys(const InputActions& actions, const std::string& map);

    /// Touches count, or don't, at once; the picture fades.
    void ShowOrHide(bool show, float time);
    void Show(float time) { ShowOrHide(true, time); }
    void Hide(float time) { ShowOrHide(false, time); }

    ObjectRef<Valdor::ActionsController> ActionsController;

private:
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;
    ObjectRef<CameraJoystickController> CameraJoystickLeftHanded;
    ObjectRef<CameraJoystickController> CameraJoystickRightHanded;
    ObjectRef<DsLayoutChanger> LayoutChanger;
    Tween Fade;
};

} // namespace Kwex::Valdor
