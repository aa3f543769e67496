#pragma once
#include "engine/assets/AssetRef.h"
#include "framework/motion/KinomatorBase.h"
#include "game/screens/onboarding/OnboardingSceneData.h"
#include "game/widgets/BaseValdorScene.h"

namespace Orbis {
class Image;
} // namespace Orbis

namespace Kwex::Valdor {

class ButtonController;
class CharacterResult;
class GameModesConfigManager;
class OnboardingPointerView;

/// After the last tutorial: the player's fellow cheers beside the three games, and after a while a button leads home.
class MatchResultOnboardingScene final : public BaseValdorSceneOf<MatchResultOnboardingSceneData> {
public:
    static void Describe(TypeBuilder<MatchResultOnboardingScene>& type);

private:
    Task<> DidLoad() override;
    Task<> ValdorWillAppear() override;
    Task<> DidAppear() override;
    Task<> ValdorWillDisappear() override { return KinomatorSequencer->PlayAndWait(KinomationPreset::Outro); }

    Routine WaitToShowConfirmButton();
    Routine AnimatePointerLooping();

    ObjectRef<CharacterResult> CharacterResultController;
    ObjectRef<KinomatorBase> KinomatorSequencer;
    ObjectRef<KinomatorBase> ConfirmButtonKinomator;
    ObjectRef<ButtonController> ConfirmButton;
    ObjectRef<OnboardingPointerView> PointerView;
    std::vector<ObjectRef<Image>> GameModeSlots;
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
};

} // namespace Kwex::Valdor
