/*
 * Shows the wait for a match, with the mode's title, a countdown and music. Appearing reads the
 * mode from the last party update; disappearing looks at the party's state again to tell whether a
 * match began. Cancelling only tells the match service and sets a flag, which later picks the
 * outro.
 */
#include "game/screens/matchmaking/MatchmakingScene.h"

#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/audio/AudioManager.h"
#include "game/audio/Sounds.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/matchmaking/MatchmakingCounterController.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

void MatchmakingScene::Describe(TypeBuilder<MatchmakingScene>& type)
{
    type.Name("Kwex.Valdor.Controller.MatchmakingScene");
    type.Base<BaseValdorScene>();
    type.Required("MatchModeTitle", &MatchmakingScene::MatchModeTitle);
    type.Required("CancelButton", &MatchmakingScene::CancelButton);
    type.Required("KinomatorSequencer", &MatchmakingScene::KinomatorSequencer);
    type.Required("CounterController", &MatchmakingScene::CounterController);
    type.Required("SfxMatchFound", &MatchmakingScene::SfxMatchFound);
}
LIST_TYPE(MatchmakingScene);

Task<> MatchmakingScene::DidLoad()
{
    CancelButton->SetClick([this] { CancelMatchmaking(); });
    return CompletedTask();
}

Task<> MatchmakingScene::ValdorWillAppear()
{
    const Ref<MatchModeConfig> mode = GetService<IMatchService>()->LastPartyUpdate()->MatchModeConfig;
    // Feeds the display only; the end of this time doesn't end the search.
    CounterController->Init(mode->FakeCooldown);
    MatchModeTitle->SetText(mode->MatchModeTitle);
    AudioManager::Instance()->PlayMusic(Music::Matchmaking);
    return KinomatorSequencer->PlayAndWait(KinomationPreset::Intro);
}

Task<> MatchmakingScene::ValdorWillDisappear()
{
    // Needed for exits without a tap on cancel, such as a found match. After a cancel it is the
    // second call.
    CounterController->CancelCounter();
    // The sound belongs to a match that starts; leaving in another state stays silent.
    if (GetService<IMatchService>()->LastPartyUpdate()->State == PartyState::InGame)
        AudioManager::Instance()->PlaySfx(SfxMatchFound.Get());
    return KinomatorSequencer->PlayAndWait(CancelledMatchmaking ? KinomationPreset::OutroNegative : KinomationPreset::Outro);
}

void MatchmakingScene::OnBackClick()
{
    // Goes through the button instead of calling CancelMatchmaking, so the key takes the same path
    // as a tap.
    CancelButton->TapByKey();
}

void MatchmakingScene::CancelMatchmaking()
{
    // Returns before anything has changed: offline, the countdown goes on and the flag stays
    // false.
    if (TellIfOffline())
        return;
    CounterController->CancelCounter();
    GetService<IMatchService>()->SendNotReady();
    // Nothing here pops the scene. The flag waits for ValdorWillDisappear, where it selects
    // OutroNegative.
    CancelledMatchmaking = true;
}

} // namespace Kwex::Valdor
