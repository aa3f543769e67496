/*
 * Sets up the cameras, input and display of a round without playing one. DisplayStageData says
 * which mode, ability slots and handedness to show, and the stage hands these to the controllers
 * once, after loading. A caller therefore changes the data before it opens the stage, and
 * afterwards drives the controllers through World and Display.
 */
#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/BaseScene.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/match/CanvasManager.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/camera/CameraManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/display/ClassificationWindowController.h"
#include "game/match/display/EndgameCountdownManager.h"
#include "game/match/display/GameModeGoalController.h"
#include "game/match/display/GamePlayerScoreController.h"
#include "game/match/display/LiveTimerController.h"
#include "game/match/display/TurnWindowController.h"
#include "game/match/input/InputManager.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

/// A race with banana and tornado, until something else is said.
struct DisplayStageData final : ISceneData {
    // Fills the config that the member initialiser below has already made. Each data object has a
    // config of its own, so changing one stage's mode leaves the others alone.
    DisplayStageData()
    {
        Mode->Setup(SessionType::Cpr, GameInputType::Jump, GameCameraType::Orbital, false, GameType::Run, PerformanceType::Time);
        Mode->General.GameModeTextGoal = TextKey::minigames_finish_line_short_description;
        Mode->Tutorial.GameModeDescription = TextKey::cpr_info;
        Mode->CameraBehindPlayer = true;
    }

    std::string SceneName() const override { return "round/DisplayStage"; }

    Ref<GameModeConfig> Mode = MakeRef<GameModeConfig>();
    // The same two slots are used for any mode unless the caller replaces them.
    std::vector<Ref<PlayerAbilitySlot>> Slots{MakeRef<PlayerAbilitySlot>(AbilityName::Banana, 1, 1, false),
        MakeRef<PlayerAbilitySlot>(AbilityName::Tornado, 2, 2, false)};
    bool LeftHanded = false;
};

/// Cameras, input and display of a round around fellows who only stand there: no pawns, no session.
/// Each program that opens it lists the type.
class DisplayStage final : public BaseSceneOf<DisplayStageData> {
public:
    static void Describe(TypeBuilder<DisplayStage>& type)
    {
        type.Name("Tests.DisplayStage");
        type.Base<BaseScene>();
    }

    // World and Display follow static pointers, so they can be used only while a stage has its
    // essentials in place. They are not tied to one stage object: after a change of stage they
    // have to be asked again.
    static GameWorldEssentials& World() { return *GameWorldEssentials::Essentials; }
    static GameCanvasEssentials& Display() { return *GameCanvasEssentials::Essentials; }
    // Starts from the parent of the stage's own object, so it reaches siblings such as "Fellows".
    SceneObject& At(std::string_view path) const { return Owner().Parent()->At(path); }

private:
    Task<> DidLoad() override
    {
        const GameModeConfig& mode = *SceneData()->Mode;
        // The display gets its canvas and canvas group before any of its controllers is
        // initialised.
        Display().RootCanvas = GetCanvas();
        Display().CanvasManager->BaseCanvasGroup = GetCanvas().Owner().Find<CanvasGroup>();
        World().CameraManager->Init();
        World().CameraManager->SetupCameraOnPlayer(At("Fellows/Pia"), NoRotation);
        // Slots and handedness are handed over here and nowhere else, so a later change to the
        // data would not reach the input.
        World().InputManager->Init(mode.InputType, mode.GameCameraType, SceneData()->LeftHanded, SceneData()->Slots);
        World().TimelineCinematicController->Init(mode, nullptr, nullptr, false);
        Display().GameModeGoalController->Init(mode);
        Display().TurnWindowController->Init(mode);
        Display().ClassificationController->Init(mode);
        Display().LiveTimerController->Init(mode);
        Display().EndgameCountdownManager->Init(mode);
        Display().GamePlayerScoreController->Init(mode);
        return CompletedTask();
    }
};

} // namespace Kwex::Valdor
