/*
 * Runs the party screen, from its buttons to the members' frames. DidLoad wires the buttons and
 * prepares the frames, DidAppear registers for match updates and then loads the friends, and
 * ValdorWillDisappear unregisters before the outro. In between, OnPartyUpdated redraws frames,
 * counter, code and buttons from the newest update. That update is kept in Shown, for comparison
 * with the next one and for copying the code.
 */
#include "game/screens/party/PartyScene.h"

#include "engine/host/Engine.h"
#include "engine/platform/Clipboard.h"
#include "engine/sound/AudioClip.h"
#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/KinomatorSequencer.h"
#include "framework/scenes/SceneManager.h"
#include "game/audio/AudioManager.h"
#include "game/domain/friends/Friendship.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/screens/ShareButtonController.h"
#include "game/screens/party/PartyFrameSlotController.h"
#include "game/screens/party/PartyFriendsController.h"
#include "game/screens/party/PartyInputCodeScene.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/share/ShareType.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/popups/TellIfOffline.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void PartyScene::Describe(TypeBuilder<PartyScene>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyScene");
    type.Base<BaseValdorScene>();
    type.Required("FrameSlots", &PartyScene::FrameSlots);
    type.Required("Counter", &PartyScene::Counter);
    type.Required("PartyCode", &PartyScene::PartyCode);
    type.Required("PartyCodeKinomator", &PartyScene::PartyCodeKinomator);
    type.Required("CopyButton", &PartyScene::CopyButton);
    type.Required("CloseButton", &PartyScene::CloseButton);
    type.Required("EnterCodeButton", &PartyScene::EnterCodeButton);
    type.Required("LeavePartyButton", &PartyScene::LeavePartyButton);
    type.Required("ShareButton", &PartyScene::ShareButton);
    type.Required("PartyFriends", &PartyScene::PartyFriends);
    type.Required("KinomatorSequencer", &PartyScene::KinomatorSequencer);
    type.Required("SfxPartyEntry", &PartyScene::SfxPartyEntry);
    type.Required("SfxPartyExit", &PartyScene::SfxPartyExit);
}
LIST_TYPE(PartyScene);

Task<> PartyScene::DidLoad()
{
    CloseButton->SetClick([this] { OnBackClick(); });
    CopyButton->SetClick([this] { CopyCode(); });
    EnterCodeButton->SetClick([this] { GetManager<SceneManager>()->OpenOverlay(MakeRef<PartyInputCodeSceneData>()).Forget(); });
    LeavePartyButton->SetClick([this] {
        // Leaving only sends the request; the screen isn't changed here.
        if (!TellIfOffline())
            GetService<IMatchService>()->SendLeave(/*sentFromGame=*/false);
    });
    ShareButton->Init(ShareType::Party);
    // The order found here decides which frame shows which slot, as OnPartyUpdated matches them by
    // index.
    Frames = FrameSlots->FindAllBelow<PartyFrameSlotController>();
    // Each frame must be initialised before DidAppear registers the listener, because updates go
    // straight to the frames.
    for (const auto& frame : Frames)
        frame->Init();
    GetService<IValdorAnalyticsService>()->NavScreenPartyOpened(
        std::string(NameOf(SceneData()->SourceElement)), SceneData()->PreviousSourceScene);
    return CompletedTask();
}

Task<> PartyScene::ValdorWillAppear()
{
    // Starts the intro without waiting for it to end, unlike the outro.
    KinomatorSequencer->PlayAnimation(KinomationPreset::Intro);
    return CompletedTask();
}

Task<> PartyScene::DidAppear()
{
    // Registered before the wait below, so the party can be shown while the friends are still
    // loading.
    GetService<IMatchService>()->RegisterListener(Ref(this));
    // Captures the service instead of `this`, so the call doesn't depend on the scene still being
    // there.
    const auto listFriends = [friendships = GetService<IFriendshipService>()] { return friendships->ListFriendship(); };
    const auto response = co_await AsyncResponseCaller::Call(listFriends);
    // The friend list is set up only after a successful answer. If the call fails, it stays
    // uninitialised while the rest of the screen works on.
    if (IsAlive() && response.Ok)
        PartyFriends->Init(SceneData()->PreviousSourceScene);
}

Task<> PartyScene::ValdorWillDisappear()
{
    // Comes before the outro, so that no further updates redraw the frames while they animate
    // away.
    GetService<IMatchService>()->RemoveListener(Ref(this));
    // The returned task lasts as long as the outro, so whoever awaits it lets the motion finish.
    return KinomatorSequencer->PlayAndWait(KinomationPreset::Outro);
}

void PartyScene::OnPartyUpdated(const Ref<PartyUpdate>& partyUpdate)
{
    const auto& slots = partyUpdate->Slots;
    // Goes through the frames, not the slots, so that places left empty are cleared as well. With
    // four frames and two members, frames 0 and 1 get slots, while 2 and 3 get null and close.
    for (std::size_t index = 0; index < Frames.size(); index++)
        Frames[index]->UpdateSlot(index < slots.size() ? slots[index] : nullptr, partyUpdate->PlayerSlot);
    Counter->SetText(fmt::format("{}/{}", slots.size(), GetService<IMatchService>()->PartySize()));
    PartyCode->SetText(partyUpdate->Code);
    // Exactly one of these two buttons shows: entering a code while there is no party to leave,
    // leaving otherwise.
    EnterCodeButton->SetActive(!partyUpdate->CanLeave());
    LeavePartyButton->SetActive(partyUpdate->CanLeave());
    // The first update has nothing to compare with and stays silent. Going from two members to
    // three plays the entry sound, from three to two the exit sound. If one member replaces
    // another within a single update, the size is equal and nothing plays.
    if (Shown && Shown->Slots.size() != slots.size())
        AudioManager::Instance()->PlaySfx((slots.size() > Shown->Slots.size() ? SfxPartyEntry : SfxPartyExit).Get());
    Shown = partyUpdate;
}

void PartyScene::CopyCode()
{
    GetPersistentObject<PopupManager>()->ShowText(TextKey::id_copied);
    // Takes the code from the latest update rather than from the label.
    Engine::Get<Clipboard>().SetText(Shown->Code);
    PartyCodeKinomator->PlayAnimation(KinomationPreset::ActionPositive);
}

void PartyScene::OnBackClick()
{
    // The close button comes through here too, so both ways out hand the same kind of result to
    // the scene manager.
    SceneResult = MakeRef<PartySceneDataResult>();
    GetManager<SceneManager>()->CloseOverlay(Ref(this), SceneResult).Forget();
}

} // namespace Kwex::Valdor
