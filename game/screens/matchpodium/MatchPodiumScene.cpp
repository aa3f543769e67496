#include "engine/assets/AssetRef.h"
#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/Valdor.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/matchpodium/MatchPodiumSceneData.h"
#include "game/screens/matchpodium/PodiumController.h"
#include "game/session/components/TeamDefinition.h"
#include "game/widgets/BaseValdorScene.h"

namespace Kwex::Valdor {

/// After the final: the winners celebrate.
class MatchPodiumScene final : public BaseValdorSceneOf<MatchPodiumSceneData> {
public:
    static void Describe(TypeBuilder<MatchPodiumScene>& type);

private:
    static constexpr TimeSpan Celebration = TimeSpan::FromSeconds(4);

    Task<> ValdorWillAppear() override
    {
        AudioManager::Instance()->PlayMusic(Music::Matchmaking);
        PodiumController->SetStage(static_cast<int>(SceneData()->RoundResult->Qualified.size()));
        return CompletedTask();
    }

    Task<> DidAppear() override
    {
        co_await PodiumController->SetWinners(SceneData()->RoundResult->Qualified, TeamDefinition::TeamA);
        if (!IsAlive())
            co_return;
        KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
        PodiumController->PlayAnimation();
        AudioManager::Instance()->PlaySfx(SfxWinners.Get());
        co_await Delay(Celebration, Lifetime());
        GetPersistentObject<MatchFlowController>()->OnEndedAnimation();
    }

    Task<> ValdorWillDisappear() override { return KinomatorSequencer->PlayAndWait(KinomationPreset::Outro); }

    ObjectRef<Valdor::PodiumController> PodiumController;
    ObjectRef<Tamber::KinomatorSequencer> KinomatorSequencer;
    AssetRef<AudioClip> SfxWinners;
};

void MatchPodiumScene::Describe(TypeBuilder<MatchPodiumScene>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchPodiumScene");
    type.Base<BaseValdorScene>();
    type.Required("PodiumController", &MatchPodiumScene::PodiumController);
    type.Required("KinomatorSequencer", &MatchPodiumScene::KinomatorSequencer);
    type.Required("SfxWinners", &MatchPodiumScene::SfxWinners);
}
LIST_TYPE(MatchPodiumScene);

} // namespace Kwex::Valdor
