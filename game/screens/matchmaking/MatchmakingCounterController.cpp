/*
 * Shows a countdown as a draining bar and a label. Init starts both side by side, the bar as a
 * tween and the label as a routine, and CancelCounter ends the two and plays the outro.
 */
#include "game/screens/matchmaking/MatchmakingCounterController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TimeFormatter.h"

namespace Kwex::Valdor {

void MatchmakingCounterController::Describe(TypeBuilder<MatchmakingCounterController>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchmakingCounterController");
    type.Base<Component>();
    type.Required("Bar", &MatchmakingCounterController::Bar);
    type.Required("CounterLabel", &MatchmakingCounterController::CounterLabel);
    type.Required("KinomatorSequencer", &MatchmakingCounterController::KinomatorSequencer);
}
LIST_TYPE(MatchmakingCounterController);

void MatchmakingCounterController::Init(TimeSpan time)
{
    Bar->SetFillAmount(1);
    // Linear, so that the bar drains evenly like the seconds; an eased one would seem to change
    // speed.
    TweenBar = TweenFill(*Bar, 0, static_cast<float>(time.TotalSeconds())).SetEase(Ease::Linear);
    StartRoutine(CountDown(time));
}

void MatchmakingCounterController::CancelCounter()
{
    TweenBar.Kill();
    StopAllRoutines();
    KinomatorSequencer->PlayAnimation(KinomationPreset::Outro);
}

Routine MatchmakingCounterController::CountDown(TimeSpan left)
{
    constexpr TimeSpan Second = TimeSpan::FromSeconds(1);
    CounterLabel->SetText(TimeFormatter::FormatTime(left));
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
    // Only whole seconds are taken off, so the time can't turn negative: 2.5 seconds go to 1.5 and
    // 0.5, then the loop ends. A time below one second is shown once and left.
    while (left >= Second) {
        left = left - Second;
        CounterLabel->SetText(TimeFormatter::FormatTime(left));
        co_await Seconds(1);
    }
}

} // namespace Kwex::Valdor
