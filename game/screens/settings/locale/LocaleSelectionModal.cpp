/*
 * Takes the player from a list through a question to a notice, then stores the choice and
 * restarts. DidAppear starts FillList; a picked item leads to the question, its confirmation to
 * the notice, and from there ChangeAndReboot finishes. Shown is the panel that takes presses:
 * whoever starts a step takes it out, which locks out other steps until SwitchTo puts the next
 * panel in.
 */
#include "game/screens/settings/locale/LocaleSelectionModal.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/scenes/SceneManager.h"
#include "game/screens/settings/TryToStore.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/selection/ItemSelectionController.h"

namespace Kwex::Valdor {

void LocaleSelectionModal::Describe(TypeBuilder<LocaleSelectionModal>& type)
{
    type.Name("Kwex.Valdor.Controller.LocaleSelectionModal");
    type.Base<BaseValdorScene>();
    type.Required("ItemSelectionController", &LocaleSelectionModal::ItemSelectionController);
    type.Required("KinomatorItemSelecionModal", &LocaleSelectionModal::KinomatorItemSelecionModal);
    type.Required("KinomatorModalPrompt", &LocaleSelectionModal::KinomatorModalPrompt);
    type.Required("KinomatorModalNotice", &LocaleSelectionModal::KinomatorModalNotice);
    type.Required("PromptConfirmButton", &LocaleSelectionModal::PromptConfirmButton);
    type.Required("PromptCancelButton", &LocaleSelectionModal::PromptCancelButton);
    type.Required("PromptCloseButton", &LocaleSelectionModal::PromptCloseButton);
    type.Required("RebootConfirmButton", &LocaleSelectionModal::RebootConfirmButton);
}

Task<> LocaleSelectionModal::DidLoad()
{
    PromptConfirmButton->SetClick([this] {
        // Counts only while the question is the shown panel. If Cancel came first, Shown is empty
        // and the flag stays off, so the modal can still be closed.
        IsReadyToChange |= Shown == KinomatorModalPrompt;
        SwitchTo(KinomatorModalNotice).Forget();
    });
    PromptCancelButton->SetClick([this] { SwitchTo(KinomatorItemSelecionModal).Forget(); });
    PromptCloseButton->SetClick([this] { OnBackClick(); });
    RebootConfirmButton->SetClick([this] { ChangeAndReboot().Forget(); });
    return CompletedTask();
}

Task<> LocaleSelectionModal::ValdorWillAppear()
{
    Shown = KinomatorItemSelecionModal;
    return Shown->PlayAndWait(KinomationPreset::Intro);
}

Task<> LocaleSelectionModal::ValdorWillDisappear()
{
    // Emptied so that late presses start no switch. It is empty already between two panels or
    // after ChangeAndReboot, and then no Outro plays.
    const ObjectRef<KinomatorSequencer> panel = std::exchange(Shown, nullptr);
    return panel ? panel->PlayAndWait(KinomationPreset::Outro) : CompletedTask();
}

Task<> LocaleSelectionModal::DidAppear()
{
    FillList().Forget();
    return CompletedTask();
}

Task<> LocaleSelectionModal::FillList()
{
    const std::optional<Choices> choices = co_await FetchChoices();
    // The call may outlast the scene, so this comes before its members are used.
    if (!IsAlive())
        co_return;
    if (!choices)
        co_return CloseScene();
    const auto onItemSelected = [this] {
        // Kept for ChangeAndReboot. After a cancelled question the next pick overwrites it.
        SelectedCode = ItemSelectionController->GetSelectedItem<std::string>();
        SwitchTo(KinomatorModalPrompt).Forget();
    };
    ItemSelectionController->Init(*choices, CurrentCode(), [this] { CloseScene(); }, onItemSelected);
}

/// A tap on a panel that is leaving counts for nothing.
Task<> LocaleSelectionModal::SwitchTo(ObjectRef<KinomatorSequencer> panel)
{
    const ObjectRef<KinomatorSequencer> leaving = std::exchange(Shown, nullptr);
    if (!leaving)
        co_return;
    co_await leaving->PlayAndWait(KinomationPreset::Outro);
    if (!IsAlive())
        co_return;
    // Hidden only after its Outro, which would otherwise not be seen.
    leaving->Owner().SetActive(false);
    panel->Owner().SetActive(true);
    panel->PlayAnimation(KinomationPreset::Intro);
    // Set last, but without waiting for the Intro, so the new panel takes presses while it is
    // still coming in.
    Shown = panel;
}

Task<> LocaleSelectionModal::ChangeAndReboot()
{
    // The notice's button and a back click both lead here, and the first one takes the panel. A
    // back click during the switch to the notice finds none and does nothing.
    if (!std::exchange(Shown, nullptr))
        co_return;
    co_await KinomatorModalNotice->PlayAndWait(KinomationPreset::Outro);
    // Closes only if the player gives up on storing; otherwise ChangeTo has gone through and the
    // restart follows.
    if (!co_await TryToStore([this] { ChangeTo(SelectedCode); }))
        CloseScene();
}

void LocaleSelectionModal::OnBackClick()
{
    // Once confirmed, going back no longer cancels but does the same as the notice's button.
    if (IsReadyToChange)
        ChangeAndReboot().Forget();
    else
        CloseScene();
}

void LocaleSelectionModal::CloseScene()
{
    GetManager<SceneManager>()->CloseOverlay(Ref(this)).Forget();
}

} // namespace Kwex::Valdor
