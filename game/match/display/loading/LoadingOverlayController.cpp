/*
 * Drives the loading overlay: its entrance and exit, its progress bar and the panel for the coming
 * mode. Init sets the first progress, then looks up the mode's config and medals and hands them to
 * GameModeController. After that SetProgress sets the bar directly, AnimateProgress moves it over
 * a quarter of a second, and WhiteOut plays the exit. With developer tools on, a description of
 * the current step is written as well, and the debug screen can show or hide it.
 */
#include "game/match/display/loading/LoadingOverlayController.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/settings/DeveloperTools.h"
#include "game/domain/match/SessionConnectionInfo.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/display/loading/LoadingGameModeController.h"
#include "game/services/medals/IMedalService.h"
#include "game/widgets/ProgressBarController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/debug/DebugSwitches.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

static constexpr float ProgressSeconds = 0.25f;

void LoadingOverlayController::Describe(TypeBuilder<LoadingOverlayController>& type)
{
    type.Name("Kwex.Valdor.Controller.Loading.LoadingOverlayController");
    type.Base<Component>();
    type.Required("ProgressBar", &LoadingOverlayController::ProgressBar);
    type.Required("KinomatorSequencer", &LoadingOverlayController::KinomatorSequencer);
    type.Required("GameModeController", &LoadingOverlayController::GameModeController);
    type.Required("DebugProgressDescription", &LoadingOverlayController::DebugProgressDescription);
    type.Required("GameModesConfigManager", &LoadingOverlayController::GameModesConfigManager);
}
LIST_TYPE(LoadingOverlayController);

void LoadingOverlayController::Init(
    float initialProgress, const SessionConnectionInfo& sessionConnectionInfo, const Ref<PartyUpdate>& partyUpdate)
{
    if (DeveloperTools::AreOn())
        RegisterDebugScreenListener();
    SetProgress(initialProgress, "Loading");
    // partyUpdate is dereferenced, so it must not be null; for the same reason there must be a
    // config for the session type below.
    const MatchModeConfig& matchMode = *partyUpdate->MatchModeConfig;
    const Ref<GameModeConfig> gameMode = GameModesConfigManager->GetGameModeConfig(sessionConnectionInfo.SessionType, false);
    const Ref<MiniGameMedal> medals = GetService<IMedalService>()->GetMedal(sessionConnectionInfo, matchMode);
    GameModeController->Init(*gameMode, medals, partyUpdate, matchMode.UseMedal);
}

void LoadingOverlayController::SetProgress(float progress, std::string_view description)
{
    // An empty description leaves the previous text standing.
    if (DeveloperTools::AreOn() && !description.empty())
        SetDebugProgressDescription(std::string(description), progress);
    ProgressBar->SetProgress(progress);
}

Task<> LoadingOverlayController::AnimateProgress(float progress, std::string_view description)
{
    if (DeveloperTools::AreOn() && !description.empty())
        SetDebugProgressDescription(std::string(description), progress);
    // An inactive overlay gives a finished task, so that a caller who awaits it goes on at once;
    // the bar then keeps its old progress.
    return Owner().IsActive() ? ProgressBar->AnimateProgress(progress, ProgressSeconds) : CompletedTask();
}

Task<> LoadingOverlayController::AnimateEntrance()
{
    // Unlike WhiteOut, this plays without asking whether the overlay is active.
    return KinomatorSequencer->PlayAndWait(KinomationPreset::Intro);
}

Task<> LoadingOverlayController::WhiteOut()
{
    // Finished at once when inactive, as in AnimateProgress, so that nobody waits for the outro of
    // a hidden overlay.
    return Owner().IsActive() ? KinomatorSequencer->PlayAndWait(KinomationPreset::Outro) : CompletedTask();
}

void LoadingOverlayController::SetDebugProgressDescription(const std::string& description, float)
{
    // "Loading" is shown as "Loading..."; the progress that comes with it isn't written.
    DebugProgressDescription->SetText(description + "...");
}

void LoadingOverlayController::RegisterDebugScreenListener()
{
    GetPersistentObject<DebugScreenManager>()->RegisterListener(*this);
}

void LoadingOverlayController::RemoveDebugScreenListener()
{
    GetPersistentObject<DebugScreenManager>()->RemoveListener(*this);
}

void LoadingOverlayController::OnScreenDebugUpdated(bool isEnabled)
{
    // Switches the label's parent, so whatever else lies under that parent goes with it.
    DebugProgressDescription->Owner().Parent()->SetActive(isEnabled);
}

} // namespace Kwex::Valdor
