#include "engine/graphics/Sprite.h"
#include "engine/tasks/Tasks.h"
#include "game/audio/AudioManager.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/onboarding/OnboardingLoadingOverlayController.h"
#include "game/screens/onboarding/OnboardingSceneData.h"
#include "game/widgets/BaseValdorScene.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

namespace {

/// Before each of the three tutorials.
class LoadingOnboardingScene final : public BaseValdorSceneOf<LoadingOnboardingSceneData> {
public:
    static void Describe(TypeBuilder<LoadingOnboardingScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.Onboarding.LoadingOnboardingScene");
        type.Base<BaseValdorScene>();
        type.Required("LoadingOverlay", &LoadingOnboardingScene::LoadingOverlay);
        type.Required("GameModesConfigManager", &LoadingOnboardingScene::GameModesConfigManager);
    }

private:
    Task<> ValdorWillAppear() override
    {
        AudioManager::Instance()->PlayMusic(Music::Matchmaking);
        LoadingOverlay->Init(0, *GameModesConfigManager->GetGameModeConfig(SceneData()->SessionType, /*isSinglePlayer=*/true),
            GameModesConfigManager->TutorialIcons(SceneData()->SequenceSessions), SceneData()->FlowType);
        return LoadingOverlay->PlayAnimation();
    }

    Task<> DidAppear() override
    {
        GetPersistentObject<MatchFlowController>()->OnEndedAnimation();
        return CompletedTask();
    }

    Task<> ValdorWillDisappear() override { return LoadingOverlay->HideOverlay(); }

    ObjectRef<OnboardingLoadingOverlayController> LoadingOverlay;
    AssetRef<Valdor::GameModesConfigManager> GameModesConfigManager;
};

LIST_TYPE(LoadingOnboardingScene);

} // namespace

} // namespace Kwex::Valdor
