/*
 * Shows a countdown as a number and a bar, and plays an animation only when something changes.
 * UpdateTimer may be called every frame: it opens the window if needed, sets the bar, and passes
 * the rounded seconds and the remaining fraction to helpers that compare them with what was shown
 * last. HideTimer clears HasRunIntro, so the next UpdateTimer opens the window again.
 */
#include "game/match/display/EndgameCountdownController.h"

#include "engine/canvas/Image.h"
#include "engine/objects/SceneObject.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

// In seconds, whatever the total; the two limits below are fractions of the total. Of 60 seconds,
// the warning starts below 30 and the alert below 15.
static constexpr int CountdownNumberAlertStart = 5;
static constexpr float CountdownPercentageWarningStart = 0.5f;
static constexpr float CountdownPercentageAlertStart = 0.25f;

void EndgameCountdownController::Describe(TypeBuilder<EndgameCountdownController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.EndgameCountdownController");
    type.Base<Component>();
    type.Required("TimerWindowKinomator", &EndgameCountdownController::TimerWindowKinomator);
    type.Required("TimerKinomator", &EndgameCountdownController::TimerKinomator);
    type.Required("NumberKinomator", &EndgameCountdownController::NumberKinomator);
    type.Required("FillKinomator", &EndgameCountdownController::FillKinomator);
    type.Required("FillImage", &EndgameCountdownController::FillImage);
    type.Required("CounterLabel", &EndgameCountdownController::CounterLabel);
    type.Required("TitleTextController", &EndgameCountdownController::TitleTextController);
    type.Required("LayoutChangerTimerState", &EndgameCountdownController::LayoutChangerTimerState);
    type.Required("LayoutTimerHeaderState", &EndgameCountdownController::LayoutTimerHeaderState);
}
LIST_TYPE(EndgameCountdownController);

void EndgameCountdownController::UpdateTimer(TimeSpan totalTime, TimeSpan countdown)
{
    ShowTimer();
    // A total of zero would divide by zero; it counts as run out instead, which leaves the bar
    // empty and in alert.
    const float fraction = totalTime > TimeSpan() ? float(countdown.TotalSeconds() / totalTime.TotalSeconds()) : 0;
    FillImage->SetFillAmount(fraction);
    // Rounded up, so 4.2 seconds read as 5 and 0 appears only when no time is left.
    ShowSeconds(int(std::ceil(countdown.TotalSeconds())));
    ShowAlertState(fraction);
}

void EndgameCountdownController::ShowSeconds(int seconds)
{
    if (std::exchange(CurrentSeconds, seconds) == seconds)
        return;
    // Plays once for each new number from 5 down, since repeats have returned above.
    if (seconds <= CountdownNumberAlertStart)
        NumberKinomator->PlayAnimation(KinomationPreset::Action);
    CounterLabel->SetText(std::to_string(seconds));
}

void EndgameCountdownController::ShowAlertState(float fraction)
{
    const auto show = [this](AlertState state, KinomationPreset preset) {
        if (std::exchange(CurrentAlertState, state) != state)
            FillKinomator->PlayAnimation(preset);
    };
    // The lowest limit is tested first, as a fraction below 0.25 is also below 0.5. Exactly 0.25
    // is still a warning.
    if (fraction < CountdownPercentageAlertStart)
        show(AlertState::Alert, KinomationPreset::IdleNegative);
    else if (fraction < CountdownPercentageWarningStart)
        show(AlertState::Warning, KinomationPreset::Attention);
    else
        show(AlertState::Normal, KinomationPreset::Intro);
}

void EndgameCountdownController::ShowTimer()
{
    if (std::exchange(HasRunIntro, true))
        return;
    TimerWindowKinomator->PlayAnimation(KinomationPreset::Intro);
    // The state starts as Normal, so ShowAlertState plays nothing for the first half of a first
    // countdown; the bar gets its intro here.
    FillKinomator->PlayAnimation(KinomationPreset::Intro);
}

void EndgameCountdownController::HideTimer(bool countdownFinished)
{
    // Cleared before any animation, so that an UpdateTimer during the Attention sets it again and
    // leave can tell.
    HasRunIntro = false;
    const auto leave = [this] {
        if (!HasRunIntro) // or the next countdown has begun meanwhile
            TimerWindowKinomator->PlayAnimation(KinomationPreset::Outro);
    };
    // Otherwise leave runs at once, with the flag just cleared, and the window goes without delay.
    if (countdownFinished)
        TimerKinomator->PlayAnimation(KinomationPreset::Attention, *this, leave);
    else
        leave();
}

void EndgameCountdownController::SetTitleLabel(TextKey textKey)
{
    TitleTextController->SetTextKey(textKey);
}

void EndgameCountdownController::HideTileLabel()
{
    TitleTextController->Owner().SetActive(false);
}

void EndgameCountdownController::SetTimerLayout(CountdownTimerLayoutType layoutType)
{
    switch (layoutType) {
    case CountdownTimerLayoutType::Header:
        return LayoutTimerHeaderState->ChangeTo("Header");
    case CountdownTimerLayoutType::NoHeader:
        return LayoutTimerHeaderState->ChangeTo("NoHeader");
    // Keeps whatever layout the scene has.
    case CountdownTimerLayoutType::None:
        return;
    }
    throw ArgumentError("layoutType is out of range.");
}

void EndgameCountdownController::ShowGoldenScore()
{
    LayoutChangerTimerState->ChangeTo("Over");
}

} // namespace Kwex::Valdor
