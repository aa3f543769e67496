/*
 * Sets two accounts side by side and turns the player's choice into one answer. DidLoad fills the
 * cards, puts their toggles into one group and wires the buttons. Every button ends in CloseWith,
 * which settles the source that WaitOption hands out.
 */
#include "game/screens/settings/account/PlayerConflictModalScene.h"

#include "engine/tasks/Tasks.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "game/screens/settings/account/PlayerAccountCardController.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

void PlayerConflictModalScene::Describe(TypeBuilder<PlayerConflictModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.PlayerConflictModalScene");
    type.Base<BaseValdorModal>();
    type.Required("ToggleGroup", &PlayerConflictModalScene::ToggleGroup);
    type.Required("CurrentPlayerAccountCardController", &PlayerConflictModalScene::CurrentPlayerAccountCardController);
    type.Required("NewPlayerAccountCardController", &PlayerConflictModalScene::NewPlayerAccountCardController);
    type.Required("CloseButton", &PlayerConflictModalScene::CloseButton);
    type.Required("AcceptButton", &PlayerConflictModalScene::AcceptButton);
    type.Required("CancelButton", &PlayerConflictModalScene::CancelButton);
}
LIST_TYPE(PlayerConflictModalScene);

Task<> PlayerConflictModalScene::DidLoad()
{
    // The first card shows the account service's local player, the second the one to recover from
    // the scene data.
    CurrentPlayerAccountCardController->Setup(*GetService<IAccountService>()->PlayerLocal());
    NewPlayerAccountCardController->Setup(*SceneData()->PlayerSocialConnect->RecoverPlayer);
    for (const auto& card : {CurrentPlayerAccountCardController, NewPlayerAccountCardController}) {
        card->Toggle->SetGroup(ToggleGroup);
        // Asks the group and not the bool, which speaks for one card only: when the choice moves
        // to the other card, one toggle reports off though there is still a choice.
        card->Toggle->ValueChanged.Subscribe(*this, [this](bool) { AcceptButton->SetInteractable(ToggleGroup->IsAnyOn()); });
    }
    // The handler above runs only on a change, so the button has to start out disabled here.
    AcceptButton->SetInteractable(false);
    AcceptButton->SetClick([this] {
        // One toggle is enough to look at: Accept can be pressed only with a card chosen, so if it
        // isn't the new one it is the current one.
        const bool isLinked = NewPlayerAccountCardController->Toggle->IsOn();
        CloseWith(isLinked ? PlayerConflitModalOption::LinkedPlayer : PlayerConflitModalOption::LocalPlayer);
    });
    CloseButton->SetClick([this] { OnBackClick(); });
    CancelButton->SetClick([this] { OnBackClick(); });
    return CompletedTask();
}

void PlayerConflictModalScene::CloseWith(PlayerConflitModalOption option)
{
    // Only the first answer is taken, so a second press neither changes it nor closes again.
    if (Option.TrySet(option))
        Close();
}

} // namespace Kwex::Valdor
