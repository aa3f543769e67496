/*
 * Builds the flows of the menu tutorials, each a single step that differs in what ends it. The
 * games' speech waits for the continue button, the nickname and tooltip flows advance the overlay
 * once an awaited task is done, and the others advance on a tap on a real button of the screen.
 * The callbacks hold the bar and the overlay by reference or handle, and run long after the
 * factory has returned.
 */
#include "game/screens/onboarding/flows/FlowFactories.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/onboarding/flows/OnboardingFlowController.h"
#include "game/screens/profile/nickname/NicknameModalScene.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/OnboardingPointerView.h"
#include "game/widgets/topbar/LumoRoadBarController.h"

namespace Kwex::Valdor {

namespace {

/// In the button's own units, so that it holds at any distance of the canvas.
constexpr Vector3 HandOffset{40, 8, 0};

// Ties a step's end to a task. The overlay may be gone by the time the wait is over, so it is held
// by a handle and tested first. If the wait throws, the step does not advance.
Task<> AdvanceAfter(Task<> wait, ObjectRef<OnboardingFlowController> overlay)
{
    co_await wait;
    if (overlay)
        overlay->AdvanceStep();
}

Task<> AskForNickname()
{
    const auto data = MakeRef<NicknameModalSceneData>(/*firstRename=*/true, /*isOnboarding=*/true);
    const auto modal
        = co_await GetManager<SceneManager>()->PushOverlayWhenIdle(data, /*withVisibleOverlay=*/false); // it dims by itself
    // The step lasts until the modal has closed, not just until it has opened.
    co_await modal->WaitForExit();
}

/// Ends with a tap on the button, which also does what it always does.
OnboardingFlowStep ClickStep(ObjectRef<ButtonController> button, ObjectRef<OnboardingFlowController> overlay,
    std::function<void()> showHand, std::function<void()> hideHand)
{
    // Shared, because OnStart stores the token and OnCompleted, a separate closure with its own
    // captures, needs the same one to take the action off again.
    const auto click = std::make_shared<ClickToken>();
    const auto advance = [=] {
        if (overlay)
            overlay->AdvanceStep();
    };
    return {.OnStart =
                [=] {
                    showHand();
                    *click = button->SetClickAhead(advance);
                },
        .OnCompleted =
            [=] {
                button->RemoveClickAction(*click);
                hideHand();
            }};
}

// Dims the screen and blocks its input, while the given objects are lifted above the overlay.
OnboardingFlow Spotlit(OnboardingFlowStep step, std::vector<HighlightObject> objects)
{
    step.SceneData.ObjectsToHighlight = std::move(objects);
    step.OverlayEnabled = step.RaycastsBlocked = true;
    return OnboardingFlow({step});
}

TextKey SpeechOf(OnboardingFlowType flowType)
{
    switch (flowType) {
    case OnboardingFlowType::FirstMiniGame:
        return TextKey::tuto_letterfalls_npc_dialog;
    case OnboardingFlowType::SecondMiniGame:
        return TextKey::tuto_triviarun_npc_dialog;
    case OnboardingFlowType::ThirdMiniGame:
        return TextKey::tuto_patternrun_npc_dialog;
    default:
        throw ArgumentError(fmt::format("flowType is out of range: {}.", NameOf(flowType)));
    }
}

} // namespace

OnboardingFlow MiniGameFlowFactory(OnboardingFlowType flowType)
{
    const OnboardingDialogData speech{SpeechOf(flowType), DialogBoxType::Speech, TextKey::tuto_npc_name};
    // Blocks input without dimming the screen. The dialog brings the continue button, so the step
    // needs no callbacks.
    return OnboardingFlow({{.DialogData = speech, .RaycastsBlocked = true}});
}

OnboardingFlow NicknameFlowFactory(OnboardingFlowController& overlay)
{
    return OnboardingFlow({{.OnStart = [&overlay] { AdvanceAfter(AskForNickname(), overlay).Forget(); }}});
}

OnboardingFlow LumoRoadTooltipFlowFactory(LumoRoadBarController& bar, OnboardingFlowController& overlay)
{
    // Here the end of the tooltip ends the step.
    return OnboardingFlow({{.OnStart = [&] { AdvanceAfter(bar.ShowOnboardingTooltip(), overlay).Forget(); }}});
}

OnboardingFlow OpenLumoRoadFlowFactory(LumoRoadBarController& bar, OnboardingFlowController& overlay)
{
    // Not spotlit: the screen stays bright and its other controls still react.
    return OnboardingFlow({ClickStep(bar.OpenButton(), overlay, [&bar] { bar.ShowHand(); }, [&bar] { bar.HideHand(); })});
}

OnboardingFlow FirstRedeemFlowFactoryPart1(LumoRoadBarController& bar, OnboardingFlowController& overlay)
{
    const auto point = [&bar] {
        // Not awaited, as the tap ends this step and endPointing then hides the tooltip.
        bar.ShowOnboardingFirstRedeemTooltip().Forget();
        bar.ShowHand();
    };
    const auto endPointing = [&bar] {
        bar.HideHand();
        bar.HideTooltip();
    };
    return Spotlit(ClickStep(bar.OpenButton(), overlay, point, endPointing), {{bar.Owner()}});
}

OnboardingFlow FirstRedeemFlowFactoryPart2(const RewardToRedeem& reward, OnboardingFlowController& overlay)
{
    const auto point = [reward] {
        reward.PipkoHand->MovePointer(reward.Button->Owner().ToWorld(HandOffset));
        reward.PipkoHand->PlayTap(/*loop=*/true);
    };
    // The hand's modifier of 1 puts it in front of the button. If both start at order 0 and the
    // overlay is at 10, the button's parent comes to 11 and the hand to 12.
    std::vector<HighlightObject> lifted{{reward.Button->Owner().Parent()}, {reward.PipkoHand->Owner(), 1}};
    for (const ObjectRef<SceneObject>& picture : reward.Pictures)
        lifted.push_back({picture});
    return Spotlit(ClickStep(reward.Button, overlay, point, [hand = reward.PipkoHand] { hand->Off(); }), lifted);
}

} // namespace Kwex::Valdor
