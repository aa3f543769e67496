/*
 * Shows one party member and animates only the differences from the slot shown before. UpdateSlot
 * compares the new slot with Shown, plays the matching motions, fills the texts and then stores
 * the slot; a null slot leads to Close. The buttons act on whatever Shown holds at the moment of
 * the click. Init must come first, as it decides whether the card is one of home's, which lack
 * some of the parts.
 */
#include "game/screens/party/PartyPlayerInfoController.h"

#include "engine/animation/Sequence.h"
#include "engine/base/Guid.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/scenes/SceneManager.h"
#include "game/domain/SourceScene.h"
#include "game/domain/config/Config.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/screens/SourceElements.h"
#include "game/screens/profile/ProfileSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/services/config/IConfigService.h"
#include "game/services/friends/IFriendshipService.h"
#include "game/services/match/IMatchService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"
#include "game/widgets/popups/PopupManager.h"
#include "game/widgets/popups/TellIfOffline.h"

namespace Kwex::Valdor {

/// The tag stands edge-on by then.
static constexpr float HalfAFlip = 0.25f;

void PartyPlayerInfoController::Describe(TypeBuilder<PartyPlayerInfoController>& type)
{
    type.Name("Kwex.Valdor.Controller.PartyPlayerInfoController");
    type.Base<Component>();
    type.Required("PlayerNameText", &PartyPlayerInfoController::PlayerNameText);
    type.Required("PowerText", &PartyPlayerInfoController::PowerText);
    type.Required("LevelText", &PartyPlayerInfoController::LevelText);
    type.Required("ViewProfileTextButton", &PartyPlayerInfoController::ViewProfileTextButton);
    type.Required("LayoutPlayerStatus", &PartyPlayerInfoController::LayoutPlayerStatus);
    type.Required("Kinomator", &PartyPlayerInfoController::Kinomator);
    type.Required("KinomatorLeaderBadge", &PartyPlayerInfoController::KinomatorLeaderBadge);
    type.Required("KinomatorReadyTag", &PartyPlayerInfoController::KinomatorReadyTag);
    type.Required("LayoutChangerReadyTag", &PartyPlayerInfoController::LayoutChangerReadyTag);
    // These three are registered with Member rather than Required, so a card can come without
    // them.
    type.Member("ProfileIcon", &PartyPlayerInfoController::ProfileIcon);
    type.Member("RemoveFromPartyButton", &PartyPlayerInfoController::RemoveFromPartyButton);
    type.Member("AddFriendButton", &PartyPlayerInfoController::AddFriendButton);
}
LIST_TYPE(PartyPlayerInfoController);

void PartyPlayerInfoController::Init(bool showingInHome)
{
    ShowingInHome = showingInHome;
    ViewProfileTextButton->SetClick([this] { OpenProfile(); });
    // The buttons below may be null on home's cards, so they mustn't be touched there.
    if (ShowingInHome)
        return;
    RemoveFromPartyButton->SetClick([this] {
        // Checked at the click, because the card may have closed or changed its player since Init.
        if (Shown && !TellIfOffline())
            GetService<IMatchService>()->SendKick(*Shown);
    });
    AddFriendButton->SetClick([this] { AddFriend().Forget(); });
}

void PartyPlayerInfoController::UpdateSlot(const Ref<PartySlot>& slot, const Ref<PartySlot>& localPlayer)
{
    if (!slot)
        return Close();
    // Compares identity, not content: the local player's slot must be the very object that stands
    // in the party's list. `localPlayer` may be null only when `slot` is null too, since it is
    // dereferenced below.
    const bool isLocal = slot == localPlayer;
    LayoutPlayerStatus->ChangeTo(isLocal ? "LocalPlayer" : "OtherPlayer");
    if (!Shown) {
        Kinomator->PlayAnimation(KinomationPreset::Intro);
        IsOpen = true;
        OnPlayIntro();
    }
    // A fresh card always plays one of the two, so the badge starts in the right state. Later it
    // moves only when leadership changes.
    if (!Shown || Shown->Leader != slot->Leader)
        KinomatorLeaderBadge->PlayAnimation(slot->Leader ? KinomationPreset::Intro : KinomationPreset::Outro);
    ShowButtons(*slot, *localPlayer);
    if (isLocal && ShowingInHome) // the top bar tells of that player
        return;

    PlayerNameText->SetText(slot->Profile->Username);
    PowerText->SetText(std::to_string(slot->Power->Value));
    LevelText->SetText(std::to_string(slot->Level.LevelNumber));
    // Going from not ready to ready flips the tag once; another update that is still ready leaves
    // it alone.
    if (!Shown || Shown->Ready != slot->Ready)
        FlipReadyTag(slot->Ready);
    if (ProfileIcon)
        ProfileIcon->SetImage(*slot->Profile);
    // Stored last, because the comparisons above and in ShowButtons need the previous slot. They
    // can only notice a change if an update brings a new slot object instead of altering this one.
    Shown = slot;
}

void PartyPlayerInfoController::Close()
{
    // Goes by IsOpen rather than Shown, because the local player's card at home opens without
    // Shown being set. Clearing the flag here makes repeated empty updates do nothing.
    if (!std::exchange(IsOpen, false))
        return;
    Kinomator->PlayAnimation(KinomationPreset::Outro);
    // Makes the next member count as new, so the intro plays again.
    Shown = nullptr;
    OnPlayOutro();
}

void PartyPlayerInfoController::ShowButtons(const PartySlot& slot, const PartySlot& localPlayer)
{
    const bool isOther = &slot != &localPlayer;
    ViewProfileTextButton->SetActive(isOther);
    // Profiles can't be opened from here while the local player is ready.
    ViewProfileTextButton->SetInteractable(!localPlayer.Ready);
    if (ShowingInHome)
        return;
    // Only the leader can remove members, and not themselves.
    RemoveFromPartyButton->SetActive(isOther && localPlayer.Leader);
    AddFriendButton->SetActive(isOther && !GetService<IAccountService>()->AreFriends(slot.Player->Id));
    if (!Shown || !Shown->Player->IsSelf(*slot.Player)) // the request went to whoever stood here before
        AddFriendButton->SetInteractable(true);
}

void PartyPlayerInfoController::FlipReadyTag(bool isReady)
{
    KinomatorReadyTag->PlayAnimation(KinomationPreset::Action);
    // Drops a layout change still pending from an earlier flip. If a player is ready at 0 s and
    // takes it back at 0.1 s, the change due at 0.25 s never happens, and "NotReady" appears at
    // 0.35 s.
    Flip.Kill();
    Flip = Sequence::Create(*this).AppendInterval(HalfAFlip).AppendCallback(
        [this, isReady] { LayoutChangerReadyTag->ChangeTo(isReady ? "Ready" : "NotReady"); });
}

void PartyPlayerInfoController::OpenProfile() const
{
    if (!Shown)
        return;
    const auto profile
        = MakeRef<ProfileSceneData>(Shown->Player->Id, ProfileAnalyticsSourceElement::PartyCard, SourceScene::Home);
    GetManager<SceneManager>()->OpenOverlay(profile, /*withVisibleOverlay=*/false).Forget();
}

Task<> PartyPlayerInfoController::AddFriend()
{
    if (!Shown)
        co_return;
    const auto friends = std::ssize(GetService<IAccountService>()->PlayerLocal()->Friendship->Friends);
    // Stops at the limit itself: with a maximum of 50, a player with 49 friends can still invite,
    // one with 50 gets the popup and no request is sent.
    if (friends >= GetService<IConfigService>()->Config()->Global.FriendshipConfig.MaxFriendship)
        co_return GetPersistentObject<PopupManager>()->ShowText(TextKey::friends_inviter_friend_list_full);

    // Copied before the wait, since Shown may be cleared or replaced while the request is under
    // way.
    const Guid invited = Shown->Player->Id;
    const auto response = co_await GetService<IFriendshipService>()->InvitePlayer(invited);
    // The button is switched off only if the card still shows the invited player; otherwise it
    // would block an invitation to someone else.
    if (IsAlive() && response.Ok && Shown && Shown->Player->IsSelf(invited))
        AddFriendButton->SetInteractable(false);
}

} // namespace Kwex::Valdor
