/*
 * Draws the loading overlay in two parts: Init puts everything in its starting pose, and
 * PlayAnimation then moves it along. Both lean on Coming, which Init works out from the flow type
 * and PlayAnimation uses to pick the markers, so Init has to run first. The bar and the markers
 * are started without being awaited, and timed pauses set the pace between them.
 */
#include "game/screens/onboarding/OnboardingLoadingOverlayController.h"

#include "engine/canvas/Image.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/settings/DeveloperTools.h"
#include "game/match/display/loading/LoadingGameModeController.h"
#include "game/widgets/ProgressBarController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/debug/DebugSwitches.h"

namespace Kwex::Valdor {

static constexpr float BarSeconds = 0.25f;

void OnboardingLoadingOverlayController::Describe(TypeBuilder<OnboardingLoadingOverlayController>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.OnboardingLoadingOverlayController");
    type.Base<Component>();
    type.Required("ProgressBar", &OnboardingLoadingOverlayController::ProgressBar);
    type.Required("KinomatorSequencer", &OnboardingLoadingOverlayController::KinomatorSequencer);
    type.Required("GameModeController", &OnboardingLoadingOverlayController::GameModeController);
    type.Required("DebugProgressDescription", &OnboardingLoadingOverlayController::DebugProgressDescription);
    type.Required("Stages", &OnboardingLoadingOverlayController::Stages);
    type.Required("SequenceIcons", &OnboardingLoadingOverlayController::SequenceIcons);
}
LIST_TYPE(OnboardingLoadingOverlayController);

void OnboardingLoadingOverlayController::Init(float initialProgress, const GameModeConfig& gameModeConfig,
    const std::vector<Ref<Sprite>>& sequenceIcons, OnboardingFlowType flowType)
{
    // FirstMiniGame gives 0. The games' enumerators have to stand in a row, in the order of
    // Stages, for this to work as an index.
    Coming = static_cast<int>(flowType) - static_cast<int>(OnboardingFlowType::FirstMiniGame);
    SetProgress(initialProgress);
    if (DeveloperTools::AreOn() && GetPersistentObject<DebugScreenManager>()->ScreenDebugEnabled()) {
        EnableDebugProgressDescription();
        SetDebugProgressDescription(NameOf(flowType));
    }
    GameModeController->Init(gameModeConfig, nullptr, nullptr, /*useMedals=*/false);
    // The icon slots set the count: surplus sprites are ignored, while too few make at() throw.
    for (std::size_t place = 0; place < SequenceIcons.size(); ++place)
        SequenceIcons[place]->SetSprite(sequenceIcons.at(place));

    // The game just played is still the lit one: it gets its tick while the player looks on.
    using enum KinomationPreset;
    // With Coming at 2, place 0 gets IntroPositive, place 1 Intro and the rest IntroNegative. At 0
    // they are all IntroNegative.
    for (int place = 0; place < std::ssize(Stages); ++place)
        Stages[place]->PlayAnimation(place >= Coming ? IntroNegative : place == Coming - 1 ? Intro : IntroPositive);
}

Task<> OnboardingLoadingOverlayController::PlayAnimation()
{
    co_await KinomatorSequencer->PlayAndWait(KinomationPreset::Intro);
    // Runs beside the markers. A bar move lasts BarSeconds, and the next starts at least a second
    // later, so none here cuts off another.
    AnimateProgress(0.5f).Forget();
    // The first game has no marker before it, and at(-1) would throw. Its pauses thus add up to 3
    // seconds, those of a later game to 4.
    if (Coming > 0) {
        Stages.at(Coming - 1)->PlayAnimation(KinomationPreset::Action);
        co_await Pause(1);
    }
    Stages.at(Coming)->PlayAnimation(KinomationPreset::Intro);
    co_await Pause(1);
    AnimateProgress(0.75f).Forget();
    KinomatorSequencer->PlayAnimation(KinomationPreset::GoToTarget);
    co_await Pause(2);
    AnimateProgress(1).Forget();
}

Task<> OnboardingLoadingOverlayController::Pause(double seconds)
{
    co_await Seconds(seconds);
    // The overlay may be destroyed during the wait. Throwing ends PlayAnimation before it touches
    // its members again.
    if (!IsAlive())
        throw CancelledError();
}

void OnboardingLoadingOverlayController::SetProgress(float progress, std::string_view)
{
    ProgressBar->SetProgress(progress);
}

Task<> OnboardingLoadingOverlayController::AnimateProgress(float progress, std::string_view)
{
    return ProgressBar->AnimateProgress(progress, BarSeconds);
}

void OnboardingLoadingOverlayController::SetDebugProgressDescription(const std::string& description)
{
    DebugProgressDescription->SetText(description + "...");
}

void OnboardingLoadingOverlayController::EnableDebugProgressDescription()
{
    DebugProgressDescription->Owner().Parent()->SetActive(true);
}

} // namespace Kwex::Valdor
