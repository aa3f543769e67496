/*
 * Shows the player's level and experience on a bar with a button to the road, and replays a gain
 * on demand. An update moves CurrentProgress to OldProgress, stores the new state and draws it.
 * The replay compares the two, counts number and bar up through CountXp, and ends by drawing
 * whatever is newest by then. Both references are empty until the first update, which therefore
 * has to come before any replay.
 */
#include "game/widgets/topbar/LumoRoadBarController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/effects/Particles.h"
#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "engine/widgets/MainButton.h"
#include "framework/application/Lookups.h"
#include "framework/design/elements/DsButton.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/audio/AudioManager.h"
#include "game/services/road/ILumoRoadService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/OnboardingPointerView.h"
#include "game/widgets/ProgressBarView.h"
#include "game/widgets/TextController.h"
#include "game/widgets/TooltipController.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

// In seconds.
static constexpr float XpFillTime = 0.75f;
static constexpr double RestAfterFill = 0.5;
// On a level-up the button turns yellow after 1.05 seconds and the bar empties 1.25 seconds later,
// 2.3 in all.
static constexpr double TimeUntilYellow = 1.05;
static constexpr double RestAfterLevelUp = 1.25;

void LumoRoadBarController::Describe(TypeBuilder<LumoRoadBarController>& type)
{
    type.Name("Kwex.Valdor.Controller.LumoRoadBarController");
    type.Base<Component>();
    type.Required("TooltipController", &LumoRoadBarController::TooltipController);
    type.Required("PipkoHand", &LumoRoadBarController::PipkoHand);
    type.Required("Kinomator", &LumoRoadBarController::Kinomator);
    type.Required("OpenLumoRoadButton", &LumoRoadBarController::OpenLumoRoadButton);
    type.Required("DsButton", &LumoRoadBarController::DsButton);
    type.Required("TextPlayerName", &LumoRoadBarController::TextPlayerName);
    type.Required("TextLevel", &LumoRoadBarController::TextLevel);
    type.Required("TextFill", &LumoRoadBarController::TextFill);
    type.Required("LevelProgressBar", &LumoRoadBarController::LevelProgressBar);
    type.Required("SequencerLumoBar", &LumoRoadBarController::SequencerLumoBar);
    type.Required("AudioGain", &LumoRoadBarController::AudioGain);
    type.Required("AudioLevelUp", &LumoRoadBarController::AudioLevelUp);
    type.Required("AudioIsFull", &LumoRoadBarController::AudioIsFull);
    type.Required("PfxLumoPointGain", &LumoRoadBarController::PfxLumoPointGain);
    type.Required("FillMax", &LumoRoadBarController::FillMax);
    type.Required("CanvasGroup", &LumoRoadBarController::CanvasGroup);
}
LIST_TYPE(LumoRoadBarController);

void LumoRoadBarController::Init(std::function<void()> onClickLumoRoad)
{
    OpenLumoRoadButton->ClearClicksActions();
    OpenLumoRoadButton->SetClick(std::move(onClickLumoRoad));
    XpCount.Complete();
}

void LumoRoadBarController::ShowOrHide(const LumoRoadBarConfig& config)
{
    // SetInteractable writes the same flag, so the later of the two calls decides.
    CanvasGroup->SetBlocksRaycasts(!config.DisableOpenLumoRoad);
    // The exchange sets Showing and yields its former value, so the Intro plays only when the bar
    // was hidden.
    if (!config.Enabled)
        Hide();
    else if (!std::exchange(Showing, true))
        Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void LumoRoadBarController::Hide()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro);
    Showing = false;
}

void LumoRoadBarController::SetInteractable(bool isInteractable)
{
    CanvasGroup->SetBlocksRaycasts(isInteractable);
    OpenLumoRoadButton->SetInteractable(isInteractable);
    // EnableHand itself stays unchanged here, so a hand that was asked for comes back once the bar
    // is interactable again.
    PipkoHand->Owner().SetActive(isInteractable && EnableHand);
}

void LumoRoadBarController::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal)
{
    TextPlayerName->SetText(playerLocal->Profile->Username);
    UpdatePlayerProgress(*playerLocal->Level);
}

void LumoRoadBarController::UpdatePlayerProgress(const PlayerProgress& progress)
{
    // The clone keeps the remembered state apart from later changes to the caller's object. Only
    // the last step is kept: after updates with 10, 40 and 70 XP, OldProgress has 40.
    const Ref<PlayerProgress> former = std::exchange(CurrentProgress, progress.Clone());
    OldProgress = former ? former : CurrentProgress; // a result that is shown at the start has nothing to count from
    ShowProgress(progress);
}

void LumoRoadBarController::ShowProgress(const PlayerProgress& progress)
{
    TextLevel->SetVariables(progress.CurrentLevel);
    ShowXp(progress.CurrentXp, progress.TotalXpToLevelUp);
    LevelProgressBar->SetProgress(GetXpNormalized(progress));
    const bool hasRewards = progress.HasUnlockedRewards();
    DsButton->ChangeTo(hasRewards ? "Yellow" : "Main");
    SequencerLumoBar->PlayAnimation(hasRewards ? KinomationPreset::Intro : KinomationPreset::Outro);
    FillMax->SetActive(IsMaxXp(progress));
    OpenLumoRoadButton->Owner().Find<MainButton>()->SetEnabled(hasRewards); // keys know no other way to them
}

void LumoRoadBarController::ShowXp(int xp, int xpToLevelUp)
{
    TextFill->SetText(fmt::format("{}/{}", xp, xpToLevelUp));
}

bool LumoRoadBarController::LevelUpOrXpChanged() const
{
    // XP alone wouldn't do, as it can fall on a level-up: from 90 XP on level 4 to 20 on level 5
    // only the second test holds.
    return OldProgress->CurrentXp < CurrentProgress->CurrentXp || OldProgress->CurrentLevel < CurrentProgress->CurrentLevel;
}

Task<> LumoRoadBarController::AnimateProgressBar()
{
    if (LevelUpOrXpChanged()) {
        SequencerLumoBar->PlayAnimation(KinomationPreset::ActionPositive);
        // A level-up needs two counts, as the XP starts again from 0. Within a level one is
        // enough, and a bar that was full before skips it.
        if (OldProgress->CurrentLevel != CurrentProgress->CurrentLevel) {
            co_await AnimateLevelUp();
        } else if (!IsMaxXp(*OldProgress)) {
            PlayGain();
            co_await CountXp(OldProgress->CurrentXp, CurrentProgress->CurrentXp, CurrentProgress->TotalXpToLevelUp,
                GetXpNormalized(*CurrentProgress));
        }
        SequencerLumoBar->PlayAnimation(KinomationPreset::ActionNegative);
    }
    ShowProgress(*CurrentProgress); // the mark of waiting rewards, and whatever came meanwhile
    // This doesn't depend on a gain: a full bar on the last level gets its sound and tooltip on
    // each call.
    if (IsMaxXp(*CurrentProgress))
        ShowFullBar();
}

Task<> LumoRoadBarController::AnimateLevelUp()
{
    PlayGain();
    // First the old level is filled to its end: with 80 of 100 XP the number runs from 80 to 100
    // and the bar to 1.
    co_await CountXp(OldProgress->CurrentXp, OldProgress->TotalXpToLevelUp, OldProgress->TotalXpToLevelUp, 1);
    TextLevel->SetVariables(CurrentProgress->CurrentLevel);
    AudioManager::Instance()->PlaySfx(AudioLevelUp.Get());
    SequencerLumoBar->PlayAnimation(KinomationPreset::Action);
    co_await Delay(TimeSpan::FromSeconds(TimeUntilYellow), Lifetime());
    // Yellow regardless of rewards for now; the ShowProgress that closes AnimateProgressBar sets
    // the style that fits them.
    DsButton->ChangeTo("Yellow");
    co_await Delay(TimeSpan::FromSeconds(RestAfterLevelUp), Lifetime());
    // AnimateProgress is given only a target, so the bar has to be emptied before it can fill for
    // the new level.
    LevelProgressBar->SetProgress(0);
    // CurrentProgress is read after the waits, so the count aims at an update that came during
    // them.
    co_await CountXp(0, CurrentProgress->CurrentXp, CurrentProgress->TotalXpToLevelUp, GetXpNormalized(*CurrentProgress));
}

void LumoRoadBarController::PlayGain()
{
    AudioManager::Instance()->PlaySfx(AudioGain.Get());
    PfxLumoPointGain->Play();
}

Task<> LumoRoadBarController::CountXp(int from, int to, int xpToLevelUp, float fill)
{
    // Otherwise the former count would go on writing to the same text.
    XpCount.Kill();
    XpCount = Tween::To(
        *this, [from] { return from; }, [this, xpToLevelUp](int xp) { ShowXp(xp, xpToLevelUp); }, to, XpFillTime)
                  .SetEase(Ease::Linear);
    // The number runs by itself in the same time as the bar, so waiting for the bar covers both.
    co_await LevelProgressBar->AnimateProgress(fill, XpFillTime);
    co_await Delay(TimeSpan::FromSeconds(RestAfterFill), Lifetime());
}

void LumoRoadBarController::ShowFullBar()
{
    AudioManager::Instance()->PlaySfx(AudioIsFull.Get());
    SequencerLumoBar->PlayAnimation(KinomationPreset::Attention);
    TooltipController->Show(TextKey::lumo_road_full);
}

void LumoRoadBarController::ShowHand()
{
    // A second call returns here, so the looping tap isn't started anew.
    if (std::exchange(EnableHand, true))
        return;
    PipkoHand->Owner().SetActive(true);
    PipkoHand->PlayTap(/*loop=*/true);
}

void LumoRoadBarController::HideHand()
{
    if (std::exchange(EnableHand, false))
        PipkoHand->Off();
}

Task<> LumoRoadBarController::ShowOnboardingTooltip()
{
    // This is no coroutine: the tooltip opens at the call itself, even before the returned task is
    // awaited.
    TooltipController->Show(TextKey::lumo_road_description);
    return TooltipController->WaitForExit();
}

Task<> LumoRoadBarController::ShowOnboardingFirstRedeemTooltip()
{
    ShowRedeemTooltip();
    return TooltipController->WaitForExit();
}

void LumoRoadBarController::ShowRedeemTooltip()
{
    TooltipController->Show(TextKey::lumo_road_first_redeem_onboarding);
}

void LumoRoadBarController::HideTooltip()
{
    if (TooltipController->IsShowing())
        TooltipController->Hide();
}

float LumoRoadBarController::GetXpNormalized(const PlayerProgress& progress)
{
    // Avoids a division by zero; a level without a total shows an empty bar.
    if (progress.TotalXpToLevelUp <= 0)
        return 0;
    // 30 of 120 XP gives 0.25, where a division of integers would give 0. XP beyond the total
    // stays at 1.
    return std::clamp(static_cast<float>(progress.CurrentXp) / static_cast<float>(progress.TotalXpToLevelUp), 0.f, 1.f);
}

bool LumoRoadBarController::IsMaxXp(const PlayerProgress& progress)
{
    // A full bar counts as the maximum only on the last level. The level comes from the service
    // and not from the argument, so OldProgress is also judged by where the player stands now.
    return progress.CurrentXp >= progress.TotalXpToLevelUp && GetService<ILumoRoadService>()->IsOnLastLevel();
}

} // namespace Kwex::Valdor
