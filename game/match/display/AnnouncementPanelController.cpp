/*
 * Shows one announcement at a time in a shared box and keeps a separate deadline for each type's
 * countdown. Write fills and opens the box, and may leave a timer that closes it. The countdowns
 * only store times and never open the box; whoever starts one has to poll CountdownCompleted and
 * call StopCountdown.
 */
#include "game/match/display/AnnouncementPanelController.h"

#include "engine/tasks/Clock.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void AnnouncementPanelController::Describe(TypeBuilder<AnnouncementPanelController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Common.AnnouncementPanelController");
    type.Base<Component>();
    type.Required("TextAnnouncement", &AnnouncementPanelController::TextAnnouncement);
    type.Required("BoxKinomator", &AnnouncementPanelController::BoxKinomator);
    type.Required("LayoutChanger", &AnnouncementPanelController::LayoutChanger);
}
LIST_TYPE(AnnouncementPanelController);

void AnnouncementPanelController::Write(AnnouncementType announcementType, TextKey textKey, int durationSeconds)
{
    LayoutChanger->ChangeTo(announcementType == AnnouncementType::PtrMiniHint ? "OnboardingWindow" : "Reminder");
    TextAnnouncement->SetTextKey(textKey);
    BoxKinomator->PlayAnimation(KinomationPreset::Intro);
    CurrentAnimationSequence = announcementType;
    // The timer of the previous announcement must go, or it would close this one too early.
    Closing.Stop();
    // Zero or negative durations start no timer.
    if (durationSeconds < 1)
        return;
    Closing = CallAfter(durationSeconds, [this] {
        BoxKinomator->PlayAnimation(KinomationPreset::Outro);
        CurrentAnimationSequence = AnnouncementType::Unknown;
    });
}

void AnnouncementPanelController::WriteUnique(AnnouncementType announcementType, TextKey textKey, int durationSeconds)
{
    // insert reports true only for a type that wasn't in the set yet, so the check also marks it
    // as displayed.
    if (AnnouncementDisplayed.insert(announcementType).second)
        Write(announcementType, textKey, durationSeconds);
}

void AnnouncementPanelController::ForceClose(AnnouncementType announcementType)
{
    if (announcementType == CurrentAnimationSequence)
        BoxKinomator->PlayAnimation(KinomationPreset::Outro);
}

void AnnouncementPanelController::StartCountdown(AnnouncementType announcementType, int totalSeconds)
{
    // try_emplace leaves an existing deadline alone, so repeated calls don't prolong it. Started
    // at 100 s with 30 seconds, it runs out at 130 s.
    Countdowns.try_emplace(announcementType, Clock::Current().RealTime() + TimeSpan::FromSeconds(totalSeconds));
}

void AnnouncementPanelController::StopCountdown(AnnouncementType announcementType)
{
    // erase returns 0 for a type without a countdown, and then the box is left as it is.
    if (Countdowns.erase(announcementType))
        ForceClose(announcementType);
}

bool AnnouncementPanelController::CountdownCompleted(AnnouncementType announcementType) const
{
    const auto countdown = Countdowns.find(announcementType);
    // False for a type that was never started or has been stopped.
    return countdown != Countdowns.end() && countdown->second <= Clock::Current().RealTime();
}

} // namespace Kwex::Valdor
