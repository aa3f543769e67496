#include "game/screens/onboarding/MatchResultOnboardingScene.h"

#include "engine/canvas/Image.h"
#include "engine/graphics/Sprite.h"
#include "engine/tasks/Tasks.h"
#include "framework/logging/Log.h"
#include "game/audio/AudioManager.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/flow/MatchFlowController.h"
#include "game/pawns/characters/CharacterResult.h"
#include "game/screens/TryLoadLook.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/OnboardingPointerView.h"
#include "game/widgets/modes/GameModesConfigManager.h"

namespace Kwex::Valdor {

static constexpr double SecondsToConfirmButton = 8;
static constexpr double SecondsOfTapAndOfRest = 3;

void MatchResultOnboardingScene::Describe(TypeBuilder<MatchResultOnboardingScene>& type)
{
    type.Name("Kwex.Valdor.Controller.Onboarding.MatchResultOnboardingScene");
    type.Base<BaseValdorScene>();
    type.Required("CharacterResultController", &MatchResultOnboardingScene::CharacterResultController);
    type.Required("KinomatorSequencer", &MatchResultOnboardingScene::KinomatorSequencer);
    type.Required("ConfirmButtonKinomator", &MatchResultOnboardingScene::ConfirmButtonKinomator);
    type.Required("ConfirmButton", &MatchResultOnboardingScene::ConfirmButton);
    type.Required("PointerView", &MatchResultOnboardingScene::PointerView);
    type.Required("GameModeSlots", &MatchResultOnboardingScene::GameModeSlots);
    type.Required("GameModesConfigManager", &MatchResultOnboardingScene::GameModesConfigManager);
}
LIST_TYPE(MatchResultOnboardingScene);

Task<> MatchResultOnboardingScene::DidLoad()
{
    const std::vector<Ref<Sprite>> icons = GameModesConfigManager->TutorialIcons(SceneData()->SequenceSessions);
    if (icons.size() != GameModeSlots.size())
        Log::E(this, InvalidOperationError("Number of icons is different than slots"));
    for (std::size_t place = 0; place < std::min(icons.size(), GameModeSlots.size()); ++place)
        GameModeSlots[place]->SetSprite(icons[place]);
    return CompletedTask();
}

Task<> MatchResultOnboardingScene::ValdorWillAppear()
{
    AudioManager::Instance()->PlayMusic(Music::Matchmaking);
    return CompletedTask();
}

Task<> MatchResultOnboardingScene::DidAppear()
{
    const Ref<PlayerCustom> look = GetService<IMatchService>()->LastPartyUpdate()->PlayerSlot->Custom;
    CharacterResultController->Init();
    const bool hasFigure = co_await TryLoadLook(CharacterResultController, look);
    if (!IsAlive())
        co_return;
    if (hasFigure)
        CharacterResultController->Celebrate();
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
    ConfirmButton->SetDisableAfterClick([this] { GetPersistentObject<MatchFlowController>()->OnEndedAnimation(); });
    StartRoutine(WaitToShowConfirmButton());
}

Routine MatchResultOnboardingScene::WaitToShowConfirmButton()
{
    co_await Seconds(SecondsToConfirmButton);
    ConfirmButtonKinomator->PlayAnimation(KinomationPreset::Intro, *this, [this] { StartRoutine(AnimatePointerLooping()); });
}

Routine MatchResultOnboardingScene::AnimatePointerLooping()
{
    while (true) {
        PointerView->PlayTap(/*loop=*/false);
        co_await Seconds(SecondsOfTapAndOfRest);
        PointerView->Off();
        co_await Seconds(SecondsOfTapAndOfRest);
    }
}

} // namespace Kwex::Valdor
