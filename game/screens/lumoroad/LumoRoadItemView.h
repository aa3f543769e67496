#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/road/PlayerProgress.h"

namespace Orbis {
class AudioClip;
class CanvasGroup;
class Image;
class Material;
class Sprite;
} // namespace Orbis

namespace Kwex::Tamber {
class DsButton;
class DsLayoutChanger;
class KinomatorBase;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

struct RewardInfo;

/// A reward on its pedestal, and the stretch of the bar that leads to it. Init leaves nothing of what it showed before.
class LumoRoadItemView : public Component {
public:
    static void Describe(TypeBuilder<LumoRoadItemView>& type);

    /// Throws ArgumentError for a reward that it has no look for.
    void Init(float fillAmount, LevelState rewardState, const RewardInfo& rewardInfo);
    void ToggleLockedFade(LevelState rewardState, bool canBeCollected);
    /// An outfit's picture comes later than the rest.
    void SetSkin(Ref<Sprite> picture);
    void CollectReward();
    virtual void OnCollectFinished() = 0;
    void TakeDown();

    /// What a tutorial lifts out of the dark, beside the button.
    std::vector<ObjectRef<SceneObject>> PartsToHighlight() const;

    ObjectRef<Image> ProgressFill;

protected:
    void ShowCollected();

    ObjectRef<SceneObject> ProgressBar;
    ObjectRef<SceneObject> FilledBar;
    ObjectRef<DsButton> LayoutChangerRewardType;
    ObjectRef<DsLayoutChanger> LayoutChangerCollectionStatus;
    std::string LayoutType;

private:
    void ShowKind(const RewardInfo& reward);
    void SetFlash(float share);

    ObjectRef<Image> RewardSkinIcon;
    ObjectRef<Image> SpinImage;
    ObjectRef<Image> AbilityCardImage;
    ObjectRef<CanvasGroup> CgButton;
    ObjectRef<CanvasGroup> CanvasGroupBG;
    ObjectRef<CanvasGroup> CanvasGroupLabel;
    ObjectRef<SceneObject> LockedObjectOverlay;
    ObjectRef<DsLayoutChanger> LayoutChangerReward;
    ObjectRef<DsLayoutChanger> LayoutChangerAbilityCardBackground;
    ObjectRef<KinomatorBase> Kinomator;
    AssetRef<AudioClip> CollectSound;

    Ref<Material> SpinMaterial; // its own, so that it flashes alone
    Tween Flash;
};

/// The reward of an ordinary level.
class SlotItemView final : public LumoRoadItemView {
public:
    static void Describe(TypeBuilder<SlotItemView>& type);

    void SetUpProgressBar(LevelState rewardState, bool isLastElement);
    void ShowReward(bool show) { RewardRect->SetActive(show); }
    void OnCollectFinished() override { ShowCollected(); }

private:
    ObjectRef<SceneObject> RewardRect;
};

/// The reward that returns.
class LoopItemView final : public LumoRoadItemView {
public:
    static void Describe(TypeBuilder<LoopItemView>& type);

    void SetUpProgressBar(float progressValue) { FilledBar->SetActive(progressValue >= 1); }
    void ChangeBackground(std::string_view layoutName);
    void OnCollectFinished() override;

private:
    ObjectRef<DsLayoutChanger> Background;
};

} // namespace Kwex::Valdor
