/*
 * Draws a reward cell in its locked, obtainable and obtained looks. Init picks the layouts for the
 * kind of reward, then the look from the level's state and the reward's availability.
 * CollectReward plays the animation, sound and flash, and OnCollectFinished settles the look
 * afterwards: an ordinary level stays collected, the loop reward returns to locked with an empty
 * bar. Init has to run before CollectReward, as it creates the material that the flash works on.
 */
#include "game/screens/lumoroad/LumoRoadItemView.h"

#include "engine/base/Require.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sprite.h"
#include "framework/design/elements/DsButton.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/screens/lumoroad/RewardInfo.h"

namespace Kwex::Valdor {

namespace {

constexpr float OutOfReachAlpha = 0.5f;
constexpr float RoadFlashSeconds = 0.45f;

// Sign is the layout given to LayoutChangerRewardType, Toy the one given to LayoutChangerReward.
struct RoadItemLayouts {
    std::string Sign;
    std::string Toy;
};

// Card wheels have a toy layout per rarity: one named "Rare" gives the sign "Rare" and the toy
// "SpinCardRare". Every name built this way needs a layout to match.
RoadItemLayouts LayoutsOfWheel(const RewardInfo& reward)
{
    switch (reward.SpinCategory) {
    case SpinCategory::Skin:
        return {NameOf(reward.Rarity), "Spin"};
    case SpinCategory::CoinsAndGems:
        return {"Rare", "CoinAndGem"};
    case SpinCategory::AbilityCards:
        return {NameOf(reward.AbilityRarity), "SpinCard" + NameOf(reward.AbilityRarity)};
    default:
        // Ends in a throw, so a category without a case never gets as far as needing a return
        // value.
        Require::ThrowOutOfRange("SpinCategory");
    }
}

RoadItemLayouts LayoutsOfReward(const RewardInfo& reward)
{
    switch (reward.Type) {
    case RewardType::Coins:
        return {"Coin", "Coin"};
    case RewardType::Gems:
        return {"Gem", "Gem"};
    case RewardType::Spin:
        return LayoutsOfWheel(reward);
    case RewardType::Skin:
        return {NameOf(reward.Rarity), "Skin"};
    case RewardType::Ranking:
        return {"Unlockable", "Ranking"};
    case RewardType::GameMode:
        return {"Unlockable", "GameMode"};
    case RewardType::AbilityCard:
        return {NameOf(reward.AbilityRarity), "AbilityCards"};
    case RewardType::CloudDrop:
        return {"CloudDrop", "CloudDrop"};
    case RewardType::Loop:
        // The same pair that LayoutsOfWheel gives for a wheel of coins and gems.
        return {"Rare", "CoinAndGem"};
    default:
        Require::ThrowOutOfRange("Type");
    }
}

} // namespace

// OnCollectFinished makes this class abstract, so LIST_TYPE stands only with the two concrete
// views below.
void LumoRoadItemView::Describe(TypeBuilder<LumoRoadItemView>& type)
{
    type.Name("Kwex.Valdor.View.LumoRoadItemView");
    type.Base<Component>();
    type.Required("RewardSkinIcon", &LumoRoadItemView::RewardSkinIcon);
    type.Required("SpinImage", &LumoRoadItemView::SpinImage);
    type.Required("AbilityCardImage", &LumoRoadItemView::AbilityCardImage);
    type.Required("ProgressBar", &LumoRoadItemView::ProgressBar);
    type.Required("ProgressFill", &LumoRoadItemView::ProgressFill);
    type.Required("FilledBar", &LumoRoadItemView::FilledBar);
    type.Required("CgButton", &LumoRoadItemView::CgButton);
    type.Required("CanvasGroupBG", &LumoRoadItemView::CanvasGroupBG);
    type.Required("CanvasGroupLabel", &LumoRoadItemView::CanvasGroupLabel);
    type.Required("LockedObjectOverlay", &LumoRoadItemView::LockedObjectOverlay);
    type.Required("LayoutChangerRewardType", &LumoRoadItemView::LayoutChangerRewardType);
    type.Required("LayoutChangerReward", &LumoRoadItemView::LayoutChangerReward);
    type.Required("LayoutChangerCollectionStatus", &LumoRoadItemView::LayoutChangerCollectionStatus);
    type.Required("LayoutChangerAbilityCardBackground", &LumoRoadItemView::LayoutChangerAbilityCardBackground);
    type.Required("Kinomator", &LumoRoadItemView::Kinomator);
    type.Required("CollectSound", &LumoRoadItemView::CollectSound);
}

void LumoRoadItemView::Init(float fillAmount, LevelState rewardState, const RewardInfo& rewardInfo)
{
    // Copied on the first Init and kept for later ones. The wheel and the skin icon share the
    // copy, so one value flashes both.
    if (!SpinMaterial) {
        SpinMaterial = SpinImage->GetMaterial()->Copy();
        SpinImage->SetMaterial(SpinMaterial);
        RewardSkinIcon->SetMaterial(SpinMaterial);
    }
    // A flash stopped midway by TakeDown leaves its last value in the material. This needs
    // SpinMaterial, hence its place after the copy.
    SetFlash(0);
    ProgressFill->SetFillAmount(fillAmount);
    CgButton->SetBlocksRaycasts(rewardInfo.Available);
    // Must precede ShowCollected, which replaces the sign chosen here with "Collected".
    ShowKind(rewardInfo);

    const bool isReached = rewardState == LevelState::Completed;
    // A completed level with an available reward is obtainable and lit; a completed one without is
    // taken as collected; one in any other state is locked and dimmed.
    const bool waits = isReached && rewardInfo.Available;
    Kinomator->PlayAnimation(waits ? KinomationPreset::Attention : KinomationPreset::IntroNegative);
    if (isReached && !waits)
        return ShowCollected();
    LayoutChangerCollectionStatus->ChangeTo(waits ? "Obtainable" : "Locked");
    ToggleLockedFade(rewardState, waits);
}

void LumoRoadItemView::ShowKind(const RewardInfo& reward)
{
    // Looked up first, so that a reward without a look throws before any layout has changed.
    const RoadItemLayouts layouts = LayoutsOfReward(reward);
    // Remembered because the layout changer may move on to "Collected", and LoopItemView later
    // goes back to this sign.
    LayoutType = layouts.Sign;
    LayoutChangerRewardType->ChangeTo(LayoutType);
    LayoutChangerReward->ChangeTo(layouts.Toy);
    RewardSkinIcon->Owner().SetActive(reward.Type == RewardType::Skin);
    // Stays off until SetSkin brings the picture, so no empty or former image is drawn meanwhile.
    RewardSkinIcon->SetEnabled(false);
    // For a reward without an ability rarity, the card image and its background keep their former
    // content.
    if (reward.AbilityRarity != AbilityRarity::Unknown) {
        AbilityCardImage->SetSpriteKey(reward.PictureKey);
        LayoutChangerAbilityCardBackground->ChangeTo(NameOf(reward.AbilityRarity));
    }
}

void LumoRoadItemView::ToggleLockedFade(LevelState rewardState, bool canBeCollected)
{
    // Both conditions are needed: Completed with false, as ShowCollected passes, still gives alpha
    // 0.5 and turns the overlay on.
    const bool isLit = rewardState == LevelState::Completed && canBeCollected;
    CanvasGroupBG->SetAlpha(isLit ? 1 : OutOfReachAlpha);
    CanvasGroupLabel->SetAlpha(isLit ? 1 : OutOfReachAlpha);
    LockedObjectOverlay->SetActive(!isLit);
}

void LumoRoadItemView::ShowCollected()
{
    LayoutChangerCollectionStatus->ChangeTo("Obtained");
    LayoutChangerRewardType->ChangeTo("Collected");
    ToggleLockedFade(LevelState::Completed, false);
}

void LumoRoadItemView::SetSkin(Ref<Sprite> picture)
{
    RewardSkinIcon->SetSprite(std::move(picture));
    RewardSkinIcon->SetEnabled(true);
}

void LumoRoadItemView::CollectReward()
{
    // Shuts out further clicks at once, while the animation and the reveal are still running.
    CgButton->SetBlocksRaycasts(false);
    Kinomator->PlayAnimation(KinomationPreset::Collect);
    AudioManager::Instance()->PlaySfx(CollectSound.Get());
    // The start value is a constant 1, so the flash begins at full strength and falls to 0 in 0.45
    // seconds. The tween is kept so that TakeDown can stop it.
    Flash = Tween::To(*this, [] { return 1.f; }, [this](float share) { SetFlash(share); }, 0.f, RoadFlashSeconds);
}

void LumoRoadItemView::SetFlash(float share)
{
    SpinMaterial->SetFloat("_Lerp", share);
}

std::vector<ObjectRef<SceneObject>> LumoRoadItemView::PartsToHighlight() const
{
    return {SpinImage->Owner(), LayoutChangerCollectionStatus->Owner()};
}

void LumoRoadItemView::TakeDown()
{
    // Stops the tween from writing to the material of a cell that has been put away.
    Flash.Kill();
    // Lets go of the picture, so an idle cell does not hold on to it. ShowKind activates the icon
    // again for the next skin.
    RewardSkinIcon->SetSprite(nullptr);
    RewardSkinIcon->Owner().SetActive(false);
}

void SlotItemView::Describe(TypeBuilder<SlotItemView>& type)
{
    type.Name("Kwex.Valdor.View.SlotItemView");
    type.Base<LumoRoadItemView>();
    type.Required("RewardRect", &SlotItemView::RewardRect);
}
LIST_TYPE(SlotItemView);

void SlotItemView::SetUpProgressBar(LevelState rewardState, bool isLastElement)
{
    ProgressBar->SetActive(!isLastElement);
    // Goes by the level's state and not by the fill amount, unlike LoopItemView, which compares
    // progress with 1.
    FilledBar->SetActive(rewardState == LevelState::Completed);
}

void LoopItemView::Describe(TypeBuilder<LoopItemView>& type)
{
    type.Name("Kwex.Valdor.View.LoopItemView");
    type.Base<LumoRoadItemView>();
    type.Required("Background", &LoopItemView::Background);
}
LIST_TYPE(LoopItemView);

void LoopItemView::ChangeBackground(std::string_view layoutName)
{
    Background->ChangeTo(layoutName);
}

// Begins the next lap instead of staying collected: the remembered sign comes back, the status is
// locked and the bar is empty. LoopItemController has by then set its own progress to 0, so label
// and bar agree.
void LoopItemView::OnCollectFinished()
{
    LayoutChangerRewardType->ChangeTo(LayoutType);
    LayoutChangerCollectionStatus->ChangeTo("Locked");
    // False is what dims the cell here, even though the state passed is Completed.
    ToggleLockedFade(LevelState::Completed, false);
    ProgressFill->SetFillAmount(0);
    FilledBar->SetActive(false);
}

} // namespace Kwex::Valdor
