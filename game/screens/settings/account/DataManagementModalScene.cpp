/*
 * Leads the player from a text about their data through two more questions to an erased account
 * and a restart. DidAppear starts LeadThroughPanels, which gets the answers from ConfirmErasing,
 * and Ask swaps one panel for the next. Stage is what they share: CloseOrReboot reads it to choose
 * between closing, restarting and doing nothing, so it must be set before each step that can be
 * interrupted by a press.
 */
#include "game/screens/settings/account/DataManagementModalScene.h"

#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "game/screens/settings/LegalPages.h"
#include "game/screens/settings/account/DataManagementPanel.h"
#include "game/screens/shell/asyncresponse/AsyncResponseCaller.h"
#include "game/services/ApplicationService.h"
#include "game/services/account/IAccountService.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/consent/IConsentManagerPlatformService.h"
#include "game/services/texts/ITextDownloaderService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void DataManagementModalScene::Describe(TypeBuilder<DataManagementModalScene>& type)
{
    type.Name("Kwex.Valdor.Controller.DataManagementModalScene");
    type.Base<BaseValdorModal>();
    type.Required("DataManagementModal", &DataManagementModalScene::DataManagementModal);
    type.Required("EraseDataModal", &DataManagementModalScene::EraseDataModal);
    type.Required("EraseDataConfirmationModal", &DataManagementModalScene::EraseDataConfirmationModal);
    type.Required("SuccessModal", &DataManagementModalScene::SuccessModal);
    type.Required("TermsText", &DataManagementModalScene::TermsText);
    type.Required("TermsButton", &DataManagementModalScene::TermsButton);
    type.Required("PrivacyPolicyButton", &DataManagementModalScene::PrivacyPolicyButton);
    type.Required("PrivacyOptionsButton", &DataManagementModalScene::PrivacyOptionsButton);
    type.Required("OverlayCloseArea", &DataManagementModalScene::OverlayCloseArea);
}
LIST_TYPE(DataManagementModalScene);

Task<> DataManagementModalScene::DidLoad()
{
    const auto consentPlatform = GetService<IConsentManagerPlatformService>();
    // The button is there only if the consent platform has a form to show.
    PrivacyOptionsButton->SetActive(consentPlatform->CanShowPrivacyOptionsForm());
    PrivacyOptionsButton->SetClick([consentPlatform] { consentPlatform->ShowPrivacyOptionsForm().Forget(); });
    TermsButton->SetClick([this] { OpenTermsOfUse(*this); });
    PrivacyPolicyButton->SetClick([this] { OpenPrivacyPolicy(*this); });
    OverlayCloseArea->SetClick([this] { OnBackClick(); });
    GetService<IValdorAnalyticsService>()->NavModalDataManagementOpened();
    return CompletedTask();
}

/// The first panel comes when its text has.
Task<> DataManagementModalScene::ValdorWillAppear()
{
    return CompletedTask();
}

Task<> DataManagementModalScene::ValdorWillDisappear()
{
    // Set before the Outro, so that a confirming press while the modal leaves is turned into a no
    // by Ask.
    Stage = Progress::Leaving;
    // Shown is empty if the text never came, and then there is nothing to play.
    return Shown ? Shown->PlayOutro() : CompletedTask();
}

Task<> DataManagementModalScene::DidAppear()
{
    // Not awaited, since it lasts as long as the player takes to answer.
    LeadThroughPanels().Forget();
    return CompletedTask();
}

Task<> DataManagementModalScene::LeadThroughPanels()
{
    const bool isConfirmed = co_await ConfirmErasing();
    // The scene may have gone during the wait, so this comes before any use of its members.
    if (!IsAlive())
        co_return;
    // A failed text call, a no on any panel and a modal that is already leaving all end here. In
    // the last case Stage is Leaving and the call does nothing.
    if (!isConfirmed)
        co_return co_await CloseOrReboot();

    // From here on a back click does nothing and the modal can't be dismissed, until the call has
    // answered.
    Stage = Progress::Erasing;
    const auto erase = [account = GetService<IAccountService>()] { return account->EraseAccount(); };
    // Even a call that can't be given up fails in maintenance, and where the game must be updated.
    const bool isErased = (co_await AsyncResponseCaller::Call(erase, {.CanClose = false})).Ok;
    // After a failure Stage is Asking again, so the last line closes the modal and the account
    // stays. After a success it restarts the game instead.
    Stage = isErased ? Progress::ReadyToReboot : Progress::Asking;
    if (isErased)
        co_await Ask(SuccessModal);
    co_await CloseOrReboot();
}

Task<bool> DataManagementModalScene::ConfirmErasing()
{
    const auto text = co_await AsyncResponseCaller::Call(
        [texts = GetService<ITextDownloaderService>()] { return texts->GetDataManagementText(); });
    // By default the player may give up on a failed call, and without the text no question is
    // asked.
    if (text.Fail() || !IsAlive())
        co_return false;
    TermsText->SetText(text.Data);
    // Each panel is shown only if the one before was confirmed: a no on the first ends it without
    // showing the other two.
    co_return co_await Ask(DataManagementModal) && co_await Ask(EraseDataModal) && co_await Ask(EraseDataConfirmationModal);
}

Task<bool> DataManagementModalScene::Ask(ObjectRef<DataManagementPanel> panel)
{
    // The first call finds no earlier panel. Later ones hide the earlier panel at once, without
    // its Outro.
    if (const ObjectRef<DataManagementPanel> before = std::exchange(Shown, panel))
        before->Owner().SetActive(false);
    const bool goesOn = co_await panel->ShowAndWaitOption();
    co_return goesOn&& Stage != Progress::Leaving;
}

Task<> DataManagementModalScene::CloseOrReboot()
{
    if (Stage == Progress::Asking) {
        // Set before closing, so a second press matches neither branch. The same holds below,
        // where the Outro leaves time for more presses before the restart.
        Stage = Progress::Leaving;
        Close();
    } else if (Stage == Progress::ReadyToReboot) {
        Stage = Progress::Leaving;
        co_await SuccessModal->PlayOutro();
        GetService<IApplicationService>()->ResetApp();
    }
}

} // namespace Kwex::Valdor
