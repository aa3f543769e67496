/*
 * Runs the clock of a race on screen. Init reads the intro's length, subscribes to the game state
 * and to spectator mode, and leaves the object active for the Run type alone. State changes switch
 * UpdateTimer, and each step while it is set reads the shared clock, takes off the intro and
 * writes the text.
 */
#include "game/match/display/LiveTimerController.h"

#include "engine/objects/SceneObject.h"
#include "framework/motion/KinomatorBase.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/GameStateManager.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/SpectatorManager.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"
#include "game/widgets/modes/GameModeConfig.h"

namespace Kwex::Valdor {

void LiveTimerController::Describe(TypeBuilder<LiveTimerController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.LiveTimerController");
    type.Base<BaseTimeSynchronizable>();
    type.Required("TimerText", &LiveTimerController::TimerText);
    type.Required("Kinomator", &LiveTimerController::Kinomator);
}
LIST_TYPE(LiveTimerController);

void LiveTimerController::Init(const GameModeConfig& gameModeConfig)
{
    // Both Essentials objects are dereferenced here without a test, so they must exist before Init
    // is called.
    const GameWorldEssentials& world = *GameWorldEssentials::Essentials;
    UpdateTimer = false;
    IntroTime = TimeSpan::FromSeconds(world.TimelineCinematicController->IntroDuration);
    Subscriptions.push_back(
        world.GameStateManager->OnGameStateChanged.Subscribe([this](LocalGameState state) { OnGameStateChanged(state); }));
    Subscriptions.push_back(
        GameCanvasEssentials::Essentials->SpectatorManager->OnSpectatorModeStarted.Subscribe([this] { Hide(); }));
    // Gives the label a first text, since OnStep writes nothing until the state becomes Active.
    ShowTime({});
    if (gameModeConfig.GameType == GameType::Run)
        Kinomator->PlayAnimation(KinomationPreset::Intro);
    else
        Owner().SetActive(false);
}

void LiveTimerController::Hide()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
}

void LiveTimerController::OnGameStateChanged(LocalGameState state)
{
    // Connecting leaves the timer as it was, running or not. Any other state but Active stops it,
    // and the last time written stays on the label.
    if (state != LocalGameState::Connecting)
        UpdateTimer = state == LocalGameState::Active;
}

void LiveTimerController::OnStep()
{
    if (!UpdateTimer)
        return;
    const TimeSpan clock = TimeSpan::FromSeconds(TimeProvider->GetCurrentTimeInSeconds());
    // With an intro of 5 s, a clock at 65 s shows 60 s. Up to the intro's length nothing is taken
    // off, so the difference cannot turn negative.
    ShowTime(clock > IntroTime ? clock - IntroTime : clock);
}

void LiveTimerController::ShowTime(TimeSpan time)
{
    TimerText->SetText(TimeFormatter::FormatTime(time, true));
}

} // namespace Kwex::Valdor
