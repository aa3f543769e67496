/*
 * Brings up the home screen and the screens and popups that can be opened over it, one for each
 * sample. Most samples push scene data or open it as an overlay and are done. The others first
 * prepare a service or a switch, or wait for a condition, because the screen takes its content
 * from there.
 */
#include "framework/application/Lookups.h"
#include "game/domain/match/MatchModeConfig.h"
#include "game/domain/match/MatchModes.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/settings/RateUs.h"
#include "game/screens/ad/AdScene.h"
#include "game/screens/customization/UnsavedChangesCustomizationModalScene.h"
#include "game/screens/matchmodes/MatchModesScene.h"
#include "game/screens/partyupdate/PartyUpdateScene.h"
#include "game/screens/quitgame/QuitGameModalScene.h"
#include "game/screens/rateus/FeedbackScene.h"
#include "game/screens/rateus/RateUsScene.h"
#include "game/services/ads/IAdService.h"
#include "game/services/ads/RewardedServices.h"
#include "game/services/match/IMatchService.h"
#include "game/services/modes/IMatchModeService.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/popups/Popups.h"
#include "tests/scenes/samples/ScreenSample.h"

namespace Kwex::Valdor {

SCREEN_SAMPLE(Home)
{
    // Nothing is opened, so what the sample starts on is what it shows. The statement is needed to
    // make the empty body a coroutine.
    co_return;
}

SCREEN_SAMPLE(MatchModes)
{
    co_return sample->Push(MakeRef<MatchModesSceneData>());
}

SCREEN_SAMPLE(MatchModesExpired)
{
    // Modes that aren't permanent get an end 1.5 seconds ahead, so they are still valid when the
    // screen is pushed and run out soon after. The configs belong to the service and stay changed.
    for (const Ref<MatchModeConfig>& mode : GetService<IMatchModeService>()->GetValidMatchModes())
        if (!mode->Permanent)
            mode->End = Clock::UtcNow() + TimeSpan::FromSeconds(1.5);
    co_return sample->Push(MakeRef<MatchModesSceneData>());
}

SCREEN_SAMPLE(Matchmaking)
{
    // Both switches come before SendReady, so that they already hold when the match is asked for.
    sample->Switch("match-wait 8000");
    sample->Switch("companion-ready Mia");
    co_return GetService<IMatchService>()->SendReady();
}

SCREEN_SAMPLE(PartyUpdate)
{
    co_return sample->Push(MakeRef<PartyUpdateSceneData>());
}

SCREEN_SAMPLE(Ad)
{
    const auto placement = GetService<IAdService>()->GetPlacementService<IRewardedCloudDropService>();
    // The offer may not be there at once, and the scene is opened only when the placement says it
    // can be shown.
    co_await Until([placement] { return placement->CanShowOffer(); });
    sample->OpenOverlay(MakeRef<AdSceneData>(placement));
}

SCREEN_SAMPLE(QuitGameModal)
{
    // The false asks for no visible overlay behind the modal.
    co_return sample->OpenOverlay(MakeRef<QuitGameModalSceneData>(), false);
}

SCREEN_SAMPLE(RateUs)
{
    co_return sample->OpenOverlay(MakeRef<RateUsSceneData>(), false);
}

SCREEN_SAMPLE(Feedback)
{
    co_return sample->OpenOverlay(MakeRef<FeedbackSceneData>(), false);
}

SCREEN_SAMPLE(UnsavedChangesCustomizationModal)
{
    co_return sample->OpenOverlay(MakeRef<UnsavedChangesCustomizationModalSceneData>(), false);
}

/// An invitation, then a notice.
SCREEN_SAMPLE(Popups)
{
    const ObjectRef<PopupManager> popups = GetPersistentObject<PopupManager>();
    // Whoever is in the last slot acts as the inviter, so there must be a party update whose last
    // slot holds a player.
    const Guid inviter = GetService<IMatchService>()->LastPartyUpdate()->Slots.back()->Player->Id;
    popups->Show(MakeRef<InvitePartyPopup>(inviter, TextKey::friends_invite_party_popup_message, "NOWHERE"));
    // The notice waits until the invitation is in the queue, which keeps the two in order.
    co_await Until([popups] { return !popups->Queue().empty(); });
    popups->ShowText(TextKey::game_mode_change_feedback);
}

} // namespace Kwex::Valdor
