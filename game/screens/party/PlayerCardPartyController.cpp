#include "game/screens/party/PlayerCardPartyController.h"

#include "engine/base/Text.h"
#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "game/domain/friends/Friendship.h"
#include "game/screens/profile/PlayerCardController.h"
#include "game/services/party/IPartyInviteService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TooltipController.h"

namespace Kwex::Valdor {

void PlayerCardPartyController::Describe(TypeBuilder<PlayerCardPartyController>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerCardPartyController");
    type.Base<Component>();
    type.Required("CardController", &PlayerCardPartyController::CardController);
    type.Required("InviteToPartyButton", &PlayerCardPartyController::InviteToPartyButton);
    type.Required("TooltipButton", &PlayerCardPartyController::TooltipButton);
    type.Required("ConnectionLayout", &PlayerCardPartyController::ConnectionLayout);
    type.Required("Kinomator", &PlayerCardPartyController::Kinomator);
}
LIST_TYPE(PlayerCardPartyController);

void PlayerCardPartyController::Init(Ref<PlayerSummary> summary, bool online, TooltipController& tooltip)
{
    Summary = std::move(summary);
    Tooltip = tooltip;
    CardController->Init(*Summary);
    TooltipButton->SetActive(false);
    TooltipButton->SetClick([this] { OnClickTooltipButton(); });
    InviteToPartyButton->SetClick([this] { OnClickInviteToParty(); });
    ChangeStatus(online);
    Kinomator->PlayAnimation(KinomationPreset::Intro);
}

void PlayerCardPartyController::ChangeStatus(bool online)
{
    Online = online;
    ConnectionLayout->ChangeTo(online ? "Online" : "Offline");
}

bool PlayerCardPartyController::StandsBefore(const PlayerCardPartyController& other) const
{
    return Online != other.Online ? Online : ToUpperAscii(Summary->Username) < ToUpperAscii(other.Summary->Username);
}

void PlayerCardPartyController::OnClickInviteToParty()
{
    GetService<IPartyInviteService>()->SendPartyInvite(*Summary);
    InviteToPartyButton->SetInteractable(false);
    TooltipButton->SetActive(true);
}

void PlayerCardPartyController::OnClickTooltipButton()
{
    Tooltip->Owner().SetPosition(TooltipButton->Owner().Position());
    Tooltip->Show(TextKey::party_tooltip_invited);
}

void PlayerCardPartyController::Remove()
{
    Kinomator->PlayAnimation(KinomationPreset::Outro, *this, [this] { Owner().Destroy(); });
}

} // namespace Kwex::Valdor
