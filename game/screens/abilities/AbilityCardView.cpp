/*
 * Draws an ability's card from the player's state and can replay a gain of cards. Init sets what
 * belongs to the ability itself, then fetches the player's state; later updates pass through
 * UpdateAbility, which skips equal states, and UpdateLayoutElements, which picks the owned or
 * unowned look. The reveal methods work back from the stored copy of that state, so Init must come
 * before them. They only change what is drawn, never the copy.
 */
#include "game/screens/abilities/AbilityCardView.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "game/screens/debug/DebugProductReceivedReportManager.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/ProgressBarController.h"
#include "game/widgets/TextController.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float CardCountSeconds = 0.5f;

// The share of cards may exceed 1 when the player holds more than the next level needs; the bar
// stops at full.
static float BarFillOf(const IPlayerAbility& playerAbility)
{
    return std::clamp(playerAbility.PercentToLevelUp(), 0.f, 1.f);
}

void AbilityCardView::Describe(TypeBuilder<AbilityCardView>& type)
{
    type.Name("Kwex.Valdor.Controller.Customization.Ability.AbilityCardView");
    type.Base<Component>();
    type.Required("LayoutChangerState", &AbilityCardView::LayoutChangerState);
    type.Required("LayoutChangerRarity", &AbilityCardView::LayoutChangerRarity);
    type.Required("TextBarProgress", &AbilityCardView::TextBarProgress);
    type.Required("ProgressBarController", &AbilityCardView::ProgressBarController);
    type.Required("ImageSkill", &AbilityCardView::ImageSkill);
    type.Required("KinomatorBarIcon", &AbilityCardView::KinomatorBarIcon);
    type.Required("AbilityConfigManager", &AbilityCardView::AbilityConfigManager);
    type.Required("SfxCardGain", &AbilityCardView::SfxCardGain);
    type.Member("IsReward", &AbilityCardView::IsReward);
    type.Member("TextSkillLevel", &AbilityCardView::TextSkillLevel);
    type.Member("TextSkillName", &AbilityCardView::TextSkillName);
    type.Member("KinomatorLockedOverlay", &AbilityCardView::KinomatorLockedOverlay);
    type.Member("IconLocked", &AbilityCardView::IconLocked);
}
LIST_TYPE(AbilityCardView);

void AbilityCardView::Init(const Ref<IAbility>& ability)
{
    // A count still running would go on writing the previous card's numbers over the new ones.
    Count.Kill();
    // Without this, UpdateAbility could find the new state equal to the old one and leave the card
    // undrawn.
    CurrentPlayerAbility = nullptr;
    CurrentAbility = ability;

    const Ref<AbilityConfig> config = AbilityConfigManager->GetAbilityCard(*ability);
    ImageSkill->SetSprite(config->Icon.Get());
    LayoutChangerRarity->ChangeTo(NameOf(ability->Rarity));
    if (TextSkillName)
        TextSkillName->SetTextKey(config->AbilityName);
    // Must come before the update, which may hide the level again or show the lock.
    IsAbilityCardLayout(true);
    UpdateAbility(*GetService<IAccountService>()->GetAbility(*ability), true);
}

void AbilityCardView::OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal, bool updateLayoutElements)
{
    if (playerLocal->Abilities && CurrentAbility)
        UpdateAbility(*playerLocal->Abilities->GetAbility(*CurrentAbility), updateLayoutElements);
}

void AbilityCardView::UpdateAbility(const IPlayerAbility& playerAbility, bool updateLayoutElements)
{
    if (CurrentPlayerAbility && *CurrentPlayerAbility == playerAbility)
        return;
    // Stored even when nothing is drawn, so a reveal counts back from the latest state while the
    // card keeps its look.
    CurrentPlayerAbility = MakeRef<PlayerAbility>(playerAbility);
    if (updateLayoutElements)
        UpdateLayoutElements(playerAbility);
}

void AbilityCardView::IsAbilityCardLayout(bool enable)
{
    ShowLevelText(enable);
    LayoutChangerState->Owner().SetActive(enable);
    if (!enable)
        ShowLock(false);
}

void AbilityCardView::ShowOrHideAbilityName(bool isShow)
{
    if (TextSkillName)
        TextSkillName->Owner().SetActive(isShow);
}

void AbilityCardView::UpdateLayoutElements(const IPlayerAbility& playerAbility)
{
    ProgressBarController->SetProgress(BarFillOf(playerAbility));
    TextBarProgress->SetVariables(playerAbility.CurrentLevelCards, playerAbility.CardsRequiredToNextLevel);
    if (playerAbility.IsBlocked())
        ShowUnowned(playerAbility.PercentToLevelUp() >= 1);
    else
        ShowOwned(playerAbility);
}

void AbilityCardView::ShowOwned(const IPlayerAbility& playerAbility)
{
    // At the top level the card is never full, whatever CanUpgrade says, so the bar icon doesn't
    // call for an upgrade.
    const bool isFull = !playerAbility.MaxLevel && playerAbility.CanUpgrade();
    ShowLock(false);
    LayoutChangerState->ChangeTo(playerAbility.MaxLevel ? "Max" : isFull ? "Full" : "Normal");
    if (KinomatorLockedOverlay)
        KinomatorLockedOverlay->PlayAnimation(KinomationPreset::Outro);
    KinomatorBarIcon->PlayAnimation(isFull ? KinomationPreset::Waiting : KinomationPreset::Intro);
    if (TextSkillLevel)
        TextSkillLevel->SetTextKey(TextKey::ability_card_level, {fmt::to_string(playerAbility.Level)});
    ShowLevelText(true);
}

void AbilityCardView::ShowUnowned(bool isUnlockable)
{
    // A reward card never shows the lock, and one that can be unlocked has no need of it.
    ShowLock(!IsReward && !isUnlockable);
    // For an ability not yet owned the plate carries the unlocked text instead of a level, so it
    // shows only when there are cards enough.
    ShowLevelText(isUnlockable);
    if (IsReward) {
        LayoutChangerState->ChangeTo("Normal");
        KinomatorBarIcon->PlayAnimation(KinomationPreset::Intro);
        return;
    }

    const KinomationPreset preset = isUnlockable ? KinomationPreset::Attention : KinomationPreset::Intro;
    LayoutChangerState->ChangeTo(isUnlockable ? "Unlockable" : "Locked");
    if (KinomatorLockedOverlay)
        KinomatorLockedOverlay->PlayAnimation(preset);
    KinomatorBarIcon->PlayAnimation(preset);
    if (TextSkillLevel && isUnlockable)
        TextSkillLevel->SetTextKey(TextKey::ability_card_unlocked, {});
}

void AbilityCardView::ShowLock(bool isLocked)
{
    if (IconLocked)
        IconLocked->SetActive(isLocked);
}

void AbilityCardView::ShowLevelText(bool isShown)
{
    if (TextSkillLevel)
        TextSkillLevel->Owner().Parent()->SetActive(isShown && !IsReward);
}

// Lowers only the cards, not the level or the cards required. With 12 cards, a decrease of 10
// gives 2; with 3 cards it gives 0.
IPlayerAbility AbilityCardView::GetOldState(int cardAmountDecreased) const
{
    IPlayerAbility old = *CurrentPlayerAbility;
    old.CurrentLevelCards = std::max(old.CurrentLevelCards - cardAmountDecreased, 0);
    return old;
}

void AbilityCardView::ResetToOldState(int cardAmountDecreased)
{
    UpdateLayoutElements(GetOldState(cardAmountDecreased));
}

// Lets a gain be shown in parts. With 12 cards now, the arguments 10 and 4 count from 2 to 6; a
// following call with 6 and 4 counts from 6 to 10.
Routine AbilityCardView::AnimateCardProgress(int initCardAmountDecreased, int cardAmountDecreased)
{
    AudioManager::Instance()->PlaySfx(SfxCardGain.Get());
    const IPlayerAbility from = GetOldState(initCardAmountDecreased);
    const IPlayerAbility to = GetOldState(initCardAmountDecreased - cardAmountDecreased);

    // One tween moves both, so that the next Init stops both.
    const auto show = [this, from, to](float share) {
        // Interpolated as a float and then rounded, so the text shows whole cards: from 2 to 6, a
        // share of 0.5 shows 4.
        const float cards = std::lerp(float(from.CurrentLevelCards), float(to.CurrentLevelCards), share);
        TextBarProgress->SetVariables(std::lround(cards), to.CardsRequiredToNextLevel);
        ProgressBarController->SetProgress(std::lerp(BarFillOf(from), BarFillOf(to), share));
    };
    // An earlier part may still be counting, and two tweens would write to the same text and bar.
    Count.Kill();
    Count = Tween::To(*this, [] { return 0.f; }, show, 1, CardCountSeconds);
    co_await NextFrame();

    UpdateLayoutElements(to);
    show(0); // the new state's look at once, its numbers as the count reaches them
    co_await NextFrame();
}

void AbilityCardView::TryToSendReport(ReportType reportType, int cardAmount, std::string logText) const
{
    // Reads the ability set by Init, so it can't be called on a card that was never initialised.
    DebugProductReceivedReportManager::AddReport(
        reportType, ProductType::Card, cardAmount, CurrentAbility->AbilityName, std::move(logText));
}

} // namespace Kwex::Valdor
