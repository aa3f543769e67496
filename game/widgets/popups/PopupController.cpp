/*
 * Runs the popup panel through its intro, its waiting time and its outro. Show stores the popup in
 * Current and starts a timer; the buttons, the touch beside the panel and the timer all lead to
 * End, which hides the panel and then tells the popup its outcome. Hide empties Current at once,
 * so whatever comes during the outro finds nothing to end. OnHide fires only after the outro, and
 * Show should wait for it.
 */
#include "game/widgets/popups/PopupController.h"

#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"
#include "engine/widgets/MainButton.h"
#include "framework/application/BackManager.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/domain/player/Player.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/services/match/IMatchService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/ProfileIconController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void PopupController::Describe(TypeBuilder<PopupController>& type)
{
    type.Name("Kwex.Valdor.Controller.PopupController");
    type.Base<Component>();
    type.Required("InputBlocker", &PopupController::InputBlocker);
    type.Required("LayoutChanger", &PopupController::LayoutChanger);
    type.Required("ProfileIcon", &PopupController::ProfileIcon);
    type.Required("Level", &PopupController::Level);
    type.Required("MessageText", &PopupController::MessageText);
    type.Required("DismissButton", &PopupController::DismissButton);
    type.Required("ActionButton", &PopupController::ActionButton);
    type.Required("ActionButtonLabel", &PopupController::ActionButtonLabel);
    type.Required("KinomatorPopup", &PopupController::KinomatorPopup);
    type.Required("SfxText", &PopupController::SfxText);
    type.Required("SfxInvite", &PopupController::SfxInvite);
}
LIST_TYPE(PopupController);

void PopupController::OnCreated()
{
    InputBlocker->SetActive(false);
    InputBlocker->SetClick([this] { End(&BasePopup::OnDismissClick); });
    DismissButton->SetClick([this] { End(&BasePopup::OnDismissClick); });
    ActionButton->SetClick([this] { End(&BasePopup::OnClick); });
}

void PopupController::Show(const Ref<BasePopup>& popup)
{
    // Set before the timer starts, since End takes the popup from here and not from the timer's
    // call.
    Current = popup;
    CallAfter(popup->Duration, [this] { End(&BasePopup::WaitAndHideCompleted); }); // first: the queue goes on, whatever fails
    KinomatorPopup->Owner().SetActive(true);
    BlockInput(*popup);
    ShowContent(*popup);
    KinomatorPopup->PlayAnimation(KinomationPreset::Intro);
}

void PopupController::BlockInput(const BasePopup& popup)
{
    InputBlocker->SetActive(popup.InputBlock);
    if (!popup.InputBlock)
        return;
    // What the screen below would open lies out of reach, too.
    GetManager<BackManager>()->Register(*this, Owner().FindAbove<Canvas>());
    // Taps beside the popup count only after the delay. An invitation with 1 second of delay and a
    // duration of 8 can be dismissed that way from second 1 on. If it ends sooner, the pending
    // call is cancelled, and the next blocking popup starts its own delay.
    InputBlocker->SetInteractable(false);
    CallAfter(popup.InputBlockDuration, [this] { InputBlocker->SetInteractable(true); });
}

void PopupController::OnBackClick()
{
    InputBlocker->TapByKey();
}

void PopupController::ShowContent(const BasePopup& popup)
{
    // Only an invitation has a player and an action, so any other popup returns after its message.
    // The invitation must have passed Init, which fills the Player that is read below.
    const auto* const invite = dynamic_cast<const InvitePartyPopup*>(&popup);
    LayoutChanger->ChangeTo(invite ? "PartyInvite" : "TextOnly");
    AudioManager::Instance()->PlaySfx((invite ? SfxInvite : SfxText).Get());
    if (!invite)
        return MessageText->SetTextKey(popup.Message);
    MessageText->SetTextKey(popup.Message, {invite->Player->Profile->Username});
    ProfileIcon->SetImage(*invite->Player->Profile);
    Level->SetVariables(invite->Player->Level->CurrentLevel);
    ActionButtonLabel->SetTextKey(TextKey::friends_invite_accept);

    // A key may be meant for the screen below, and nobody should leave their friends by that.
    const Ref<PartyUpdate> party = GetService<IMatchService>()->LastPartyUpdate();
    ActionButton->Owner().Find<MainButton>()->SetEnabled(!(party && party->CanLeave()));
}

// Takes a member function pointer, so that every way to end shares one path and a popup gets at
// most one outcome. The local reference keeps the popup alive after Hide has cleared Current.
void PopupController::End(void (BasePopup::*outcome)())
{
    if (const Ref<BasePopup> popup = Current) {
        Hide();
        ((*popup).*outcome)();
    }
}

void PopupController::Hide()
{
    if (!std::exchange(Current, nullptr))
        return;
    // Without this the old timer would end the next popup: if one of 3 seconds is dismissed after
    // 1, its call would still come at second 3.
    CancelCalls();
    // Also reached by popups that blocked nothing and so never registered.
    GetManager<BackManager>()->Unregister(*this);
    InputBlocker->SetActive(false);
    KinomatorPopup->PlayAnimation(KinomationPreset::Outro, *this, [this] { OnHide(); });
}

} // namespace Kwex::Valdor
