#pragma once
#include "engine/animation/Tween.h"
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"
#include "game/Valdor.h"
#include "game/domain/player/Player.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/services/account/IAccountService.h"
#include "game/widgets/topbar/TopBarConfig.h"

#include <functional>

namespace Orbis {
class AudioClip;
class CanvasGroup;
class Particles;
} // namespace Orbis

namespace Kwex::Tamber {
class DsButton;
class KinomatorBase;
class KinomatorSequencer;
} // namespace Kwex::Tamber

namespace Kwex::Valdor {

class ButtonController;
class OnboardingPointerView;
class ProgressBarView;
class TextController;
class TooltipController;

/// The player's name, level and experience; a button to the road. It always shows the newest progress at once, and remembers
/// the one before: who wants to see the gain calls ResetToOldState, then AnimateProgressBar.
class LumoRoadBarController final : public Component, public IPlayerUpdateListener {
public:
    static void Describe(TypeBuilder<LumoRoadBarController>& type);

    void Init(std::function<void()> onClickLumoRoad);
    void ShowOrHide(const LumoRoadBarConfig& config);
    void Hide();
    void SetInteractable(bool isInteractable);

    void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) override;
    void UpdatePlayerProgress(const PlayerProgress& progress);
    void ResetToOldState() { ShowProgress(*OldProgress); }
    bool LevelUpOrXpChanged() const;

    /// A gain of several levels shows as one.
    Task<> AnimateProgressBar();

    // For the tutorials. The tasks end when the tooltip is closed.
    ObjectRef<ButtonController> OpenButton() const { return OpenLumoRoadButton; }
    void ShowHand();
    void HideHand();
    Task<> ShowOnboardingTooltip();
    Task<> ShowOnboardingFirstRedeemTooltip();
    void ShowRedeemTooltip();
    void HideTooltip();

    static float GetXpNormalized(const PlayerProgress& progress);
    static bool IsMaxXp(const PlayerProgress& progress);

private:
    void ShowProgress(const PlayerProgress& progress);
    void ShowXp(int xp, int xpToLevelUp);
    void PlayGain();
    Task<> CountXp(int from, int to, int xpToLevelUp, float fill);
    Task<> AnimateLevelUp();
    void ShowFullBar();

    ObjectRef<Valdor::TooltipController> TooltipController;
    ObjectRef<OnboardingPointerView> PipkoHand;
    ObjectRef<KinomatorBase> Kinomator;
    ObjectRef<ButtonController> OpenLumoRoadButton;
    ObjectRef<Tamber::DsButton> DsButton;
    ObjectRef<TextController> TextPlayerName;
    ObjectRef<TextController> TextLevel;
    ObjectRef<TextController> TextFill;
    ObjectRef<ProgressBarView> LevelProgressBar;
    ObjectRef<KinomatorSequencer> SequencerLumoBar;
    AssetRef<AudioClip> AudioGain;
    AssetRef<AudioClip> AudioLevelUp;
    AssetRef<AudioClip> AudioIsFull;
    ObjectRef<Particles> PfxLumoPointGain;
    ObjectRef<SceneObject> FillMax;
    ObjectRef<Orbis::CanvasGroup> CanvasGroup;

    Ref<PlayerProgress> OldProgress;
    Ref<PlayerProgress> CurrentProgress;
    Tween XpCount;
    bool Showing = false;
    bool EnableHand = false;
};

} // namespace Kwex::Valdor
