/*
 * Shows the day's progress as a bar with an item at each milestone, and animates what was newly
 * won. Player updates set TargetMilestone, while CurrentMilestone is what the layout shows; the
 * gap between them is what the animations and cloud methods work on. Init must come first, as it
 * loads Config and fills Pool, on which the rest depends. After an animation the clouds are opened
 * first, and only then does UpdateMilestone close the gap.
 */
#include "game/widgets/medals/DailyMedalBarController.h"

#include "engine/animation/CanvasTweens.h"
#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/DateTimeProvider.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/services/config/IConfigService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TooltipController.h"
#include "game/widgets/medals/DailyMedalItemController.h"

namespace Kwex::Valdor {

static constexpr float MilestoneFillSeconds = 1;
static constexpr float ExtraFillSeconds = 0.5f;
static constexpr TimeSpan RestAfterMilestones = TimeSpan::FromSeconds(1);

void DailyMedalBarController::Describe(TypeBuilder<DailyMedalBarController>& type)
{
    type.Name("Kwex.Valdor.Controller.DailyMedalBarController");
    type.Base<Component>();
    type.Required("ItemTemplate", &DailyMedalBarController::ItemTemplate);
    type.Required("ItemsParent", &DailyMedalBarController::ItemsParent);
    type.Required("Fill", &DailyMedalBarController::Fill);
    type.Required("FillGain", &DailyMedalBarController::FillGain);
    type.Required("TimeToReset", &DailyMedalBarController::TimeToReset);
    type.Required("TooltipButton", &DailyMedalBarController::TooltipButton);
    type.Required("TooltipController", &DailyMedalBarController::TooltipController);
    type.Required("KinomatorSequencer", &DailyMedalBarController::KinomatorSequencer);
    type.Required("SfxBarIncrease", &DailyMedalBarController::SfxBarIncrease);
}
LIST_TYPE(DailyMedalBarController);

TimeSpan DailyMedalBarController::GetRemainingTime(DateTime resetTime, DateTime now)
{
    // The remainder drops whole days and keeps the sign of the difference. With a reset at 06:00,
    // 04:00 gives 2 hours, while 20:00 gives -14, which a day added turns into 10. A reset date
    // long past works just as well.
    const std::int64_t ahead = (resetTime - now).Ticks % TimeSpan::TicksPerDay;
    return {ahead > 0 ? ahead : ahead + TimeSpan::TicksPerDay};
}

void DailyMedalBarController::Init(int milestonesReceived)
{
    Config = GetService<IConfigService>()->Config()->DailyMedalBar;
    ExtraMilestone.reset();
    MilestoneReceived = milestonesReceived;
    SetUpItems();
    FillGain->SetAnchorMax({0, 1});
    TooltipButton->ClearClicksActions();
    TooltipButton->SetClick(
        [this] { TooltipController->Show(IsCompleted() ? TextKey::daily_medals_completed : TextKey::daily_medals_description); });
    // Registering comes last, because OnPlayerUpdated reads Config, Pool and MilestoneReceived.
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void DailyMedalBarController::SetUpItems()
{
    ItemsParent->DestroyChildren();
    Pool.clear();
    const int total = Config->TotalMilestones();
    for (int index = 0; index < total; index++) {
        // Pool[0] stands for milestone 1, hence the index + 1 for its place. Of five items the
        // first sits at 0.2 and the last at 1, the bar's end.
        Pool.push_back(Instantiate(ItemTemplate, ItemsParent.Get()).Find<DailyMedalItemController>());
        Pool.back()->Init(PlaceOf(index + 1), Config->GetDailyMedalItem(index).HasCloudDrop, index + 1 == total);
    }
}

float DailyMedalBarController::PlaceOf(int milestone) const
{
    const int total = Config->TotalMilestones();
    // A milestone past the total stays at the bar's end, and a config without milestones gives 0
    // instead of a division by zero.
    return total > 0 ? std::clamp(static_cast<float>(milestone) / static_cast<float>(total), 0.f, 1.f) : 0;
}

std::span<const DailyMedalBarController::Item> DailyMedalBarController::ItemsBetween(int from, int to) const
{
    // The item of `from` itself is left out and that of `to` is included: 2 and 4 give Pool[2] and
    // Pool[3], milestones 3 and 4. Both ends are clamped, so a `from` beyond `to` gives an empty
    // span.
    const int end = std::clamp(to, 0, static_cast<int>(Pool.size()));
    return {Pool.begin() + std::clamp(from, 0, end), Pool.begin() + end};
}

void DailyMedalBarController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    if (!playerLocal->DailyMedalProgress)
        return;
    TargetMilestone = playerLocal->DailyMedalProgress->Milestone;
    // While an advert's reward is awaited, only TargetMilestone moves. The bar keeps its old
    // state, from which AnimateAfterWatchAd then runs.
    if (ExtraMilestone) {
        ExtraMilestone->TrySet();
        return;
    }
    // The held back milestones are subtracted once: with 5 reached and 2 received the bar starts
    // at 3, and a later update would show all 5. The floor of 0 covers a target smaller than the
    // number received.
    CurrentMilestone = std::max(TargetMilestone - std::exchange(MilestoneReceived, 0), 0);
    UpdateLayout();
}

void DailyMedalBarController::UpdateLayout()
{
    Fill->SetAnchorMax({PlaceOf(CurrentMilestone), 1});
    for (const Item& item : ItemsBetween(0, CurrentMilestone))
        item->TryOpenCloudDropLayout();
    for (const Item& item : ItemsBetween(CurrentMilestone, Config->TotalMilestones()))
        item->SetCloseCloudDropLayout(); // a new day has begun
    TryShowRemainingTime();
}

void DailyMedalBarController::Show()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
}

void DailyMedalBarController::ShowImmediately()
{
    KinomatorSequencer->PlayAnimation(KinomationPreset::IntroNegative);
}

void DailyMedalBarController::TryShowRemainingTime()
{
    // The old routine is stopped first, or two could write to the same text.
    Countdown.Stop();
    TimeToReset->Owner().SetActive(IsCompleted());
    if (IsCompleted() && IsRunning())
        Countdown = StartRoutine(UpdateRemainingTime());
}

/// By the date, which alone goes on while the machine sleeps.
Routine DailyMedalBarController::UpdateRemainingTime()
{
    const auto minutesLeft = [this] {
        const TimeSpan left = GetRemainingTime(Config->ResetTime, DateTimeProvider::UtcNow());
        return static_cast<int>(left.Ticks / TimeSpan::TicksPerMinute);
    };
    while (true) {
        // Minutes are rounded down, so 605 show as 10 and 5, and the last minute as 0 and 0. The
        // text is set again only when the whole minute changes.
        const int shown = minutesLeft();
        TimeToReset->SetVariables(shown / 60, shown % 60);
        co_await Until([minutesLeft, shown] { return minutesLeft() != shown; });
    }
}

Task<> DailyMedalBarController::PlayMilestonesAnimation()
{
    AudioManager::Instance()->PlaySfx(SfxBarIncrease.Get());
    // Only the bar moves here. CurrentMilestone stays behind, so that the highlight below, and
    // TryHideCloudDrops after it, still find the new items.
    co_await AnimateProgress(Fill.Get(), TargetMilestone, MilestoneFillSeconds);
    TryHighlightCloudDrops();
    TryShowRemainingTime();
    co_await Delay(RestAfterMilestones, Lifetime());
}

Task<> DailyMedalBarController::PlayExtraMilestonesAnimation()
{
    // The gain bar starts level with the target and grows by one milestone: at 2 of 5 it goes from
    // 0.4 to 0.6. On a full bar there is nothing to add, and it stays at the end.
    FillGain->SetAnchorMax({PlaceOf(TargetMilestone), 1});
    if (TargetMilestone < Config->TotalMilestones())
        co_await AnimateProgress(FillGain.Get(), TargetMilestone + 1, ExtraFillSeconds);
}

Task<> DailyMedalBarController::AnimateProgress(Rectangle* bar, int milestone, float seconds)
{
    // Both bars share this one tween, so starting either ends the motion of the other.
    Motion.Kill();
    Motion = TweenAnchorMax(*bar, {PlaceOf(milestone), 1}, seconds);
    co_await Motion.Wait();
    // The component may have been destroyed during the wait. Throwing keeps the awaiting
    // animations from going on to touch its widgets.
    if (!IsAlive())
        throw CancelledError();
}

void DailyMedalBarController::TryHighlightCloudDrops()
{
    for (const Item& item : ItemsBetween(CurrentMilestone, TargetMilestone))
        item->TryHighlightCloudDrop();
}

void DailyMedalBarController::TryHideCloudDrops()
{
    for (const Item& item : ItemsBetween(CurrentMilestone, TargetMilestone))
        item->TryOpenCloudDropLayout();
}

Task<> DailyMedalBarController::AnimateAfterWatchAd()
{
    // SetWaitExtraMilestone must have been called before, as value() throws when there is no
    // source. The source is dropped only after the wait, and from then on updates reach the layout
    // again.
    co_await ExtraMilestone.value().Task();
    ExtraMilestone.reset();
    co_await PlayMilestonesAnimation();
    // This has to come before UpdateMilestone, which makes both milestones equal and so leaves no
    // items between them.
    TryHideCloudDrops();
    UpdateMilestone();
    TryShowRemainingTime();
}

} // namespace Kwex::Valdor
