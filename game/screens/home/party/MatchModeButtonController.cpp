#include "game/screens/home/party/MatchModeButtonController.h"

#include "engine/canvas/CanvasGroup.h"
#include "framework/application/Lookups.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/home/party/BasePartyUpdatableController.h"
#include "game/screens/matchmodes/MatchModesScene.h"
#include "game/services/match/IMatchService.h"
#include "game/services/modes/IMatchModeService.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

static bool AreModesUnlocked()
{
    return GetService<IAccountService>()->PlayerLocal()->Feature->IsGameModeUnlocked();
}

void MatchModeButtonController::Describe(TypeBuilder<MatchModeButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.Home.MatchModeButtonController");
    type.Base<BasePartyUpdatableController>();
    type.Required("ChangeMatchModeButton", &MatchModeButtonController::ChangeMatchModeButton);
    type.Required("DisableChangeMatchModeButton", &MatchModeButtonController::DisableChangeMatchModeButton);
    type.Required("LockIcon", &MatchModeButtonController::LockIcon);
    type.Required("NewMatchModeTag", &MatchModeButtonController::NewMatchModeTag);
    type.Required("CanvasGroup", &MatchModeButtonController::CanvasGroup);
}
LIST_TYPE(MatchModeButtonController);

void MatchModeButtonController::Init(MatchModeMessageController& messageController)
{
    MessageController = messageController;
    ChangeMatchModeButton->SetClick([this] { OpenPicker(); });
    DisableChangeMatchModeButton->SetClick([this] { ExplainLock(); });
    RefreshNewTag();
    SetShowing(!GetService<IMatchModeService>()->InOnboarding());
    GetService<IAccountService>()->RegisterListener(Ref(this));
}

void MatchModeButtonController::EnableComponents(bool enable)
{
    ChangeMatchModeButton->SetInteractable(enable);
}

/// A reward may unlock the modes while home is open, and no party update follows it.
void MatchModeButtonController::OnPlayerUpdated(const Ref<IPlayerLocal>& /*playerLocal*/)
{
    if (const Ref<PartyUpdate> party = GetService<IMatchService>()->LastPartyUpdate())
        RefreshLock(*party);
}

void MatchModeButtonController::RefreshLock(const PartyUpdate& partyUpdate)
{
    const bool mayChange = AreModesUnlocked() && partyUpdate.PlayerSlot->Leader;
    ChangeMatchModeButton->SetInteractable(mayChange && partyUpdate.CanReady());
    DisableChangeMatchModeButton->SetActive(!mayChange);
    RefreshNewTag();
}

void MatchModeButtonController::UpdateInternalData(const PartyUpdate& partyUpdate)
{
    RefreshLock(partyUpdate);

    const Ref<IMatchModeService> modes = GetService<IMatchModeService>();
    if (!modes->IsChangeGameMode(partyUpdate.MatchModeConfig->MatchMode, /*updateMatchMode=*/true))
        return;
    if (!partyUpdate.PlayerSlot->Leader)
        MessageController->ShowHostChangeMatchMode();
    if (!modes->InOnboarding())
        SetShowing(true);
}

void MatchModeButtonController::MatchModesUpdated()
{
    RefreshNewTag();
    MessageController->ShowInvalidMatchMode();
}

void MatchModeButtonController::SetShowing(bool isShowing)
{
    CanvasGroup->SetAlpha(isShowing ? 1 : 0);
    CanvasGroup->SetBlocksRaycasts(isShowing);
    LockIcon->SetActive(isShowing);
}

void MatchModeButtonController::RefreshNewTag()
{
    if (AreModesUnlocked())
        NewMatchModeTag->SetActive(GetService<IMatchModeService>()->HasNewMatchGameModes());
}

void MatchModeButtonController::OpenPicker() const
{
    if (AreModesUnlocked())
        GetManager<SceneManager>()->Push(MakeRef<MatchModesSceneData>());
}

void MatchModeButtonController::ExplainLock() const
{
    if (AreModesUnlocked())
        MessageController->ShowNotAllowedChangeMatchMode();
    else
        MessageController->ShowLockedTooltip();
}

} // namespace Kwex::Valdor
