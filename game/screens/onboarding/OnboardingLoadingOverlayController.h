#pragma once
#include "engine/objects/Component.h"
#include "framework/motion/KinomatorBase.h"
#include "game/Valdor.h"
#include "game/domain/onboarding/Onboardings.h"

namespace Orbis {
class Image;
class Sprite;
} // namespace Orbis

namespace Kwex::Valdor {

class GameModeConfig;
class LoadingGameModeController;
class ProgressBarController;
class TextController;

/// Shows the coming tutorial, and how far the player is on the way through the three. Its bar follows a clock, not a load.
class OnboardingLoadingOverlayController final : public Component {
public:
    static void Describe(TypeBuilder<OnboardingLoadingOverlayController>& type);

    void Init(float initialProgress, const GameModeConfig& gameModeConfig, const std::vector<Ref<Sprite>>& sequenceIcons,
        OnboardingFlowType flowType);

    /// Ends as the bar sets out for its end.
    Task<> PlayAnimation();
    Task<> HideOverlay() { return KinomatorSequencer->PlayAndWait(KinomationPreset::Outro); }

    // The descriptions say at the caller's what is going on; they are not shown.
    void SetProgress(float progress, std::string_view debugProgressDescription = {});
    /// Takes the place of a running animation, whose task then never completes.
    Task<> AnimateProgress(float progress, std::string_view debugProgressDescription = {});

    void SetDebugProgressDescription(const std::string& description);
    void EnableDebugProgressDescription();

private:
    Task<> Pause(double seconds);

    ObjectRef<ProgressBarController> ProgressBar;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    ObjectRef<LoadingGameModeController> GameModeController;
    ObjectRef<TextController> DebugProgressDescription;
    std::vector<ObjectRef<KinomatorBase>> Stages; // a marker for each game, and one for the end
    std::vector<ObjectRef<Image>> SequenceIcons;
    int Coming = 0; // its place among the games
};

} // namespace Kwex::Valdor
