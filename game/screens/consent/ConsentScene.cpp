/*
 * Fills the consent modal from the consent service: the text, two buttons that each open a web
 * page, and the button that closes it. All of it is wired once, in DidLoad.
 */
#include "game/screens/consent/ConsentScene.h"

#include "engine/tasks/Tasks.h"
#include "game/screens/webview/OpenWebviewHelper.h"
#include "game/services/consent/IConsentService.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void ConsentScene::Describe(TypeBuilder<ConsentScene>& type)
{
    type.Name("Kwex.Valdor.Controller.ConsentScene");
    type.Base<BaseValdorModal>();
    type.Required("ConsentDescriptionText", &ConsentScene::ConsentDescriptionText);
    type.Required("PrivacyPolicyButton", &ConsentScene::PrivacyPolicyButton);
    type.Required("TermsOfUseButton", &ConsentScene::TermsOfUseButton);
    type.Required("OkButton", &ConsentScene::OkButton);
}
LIST_TYPE(ConsentScene);

Task<> ConsentScene::DidLoad()
{
    const Ref<Consent> consent = GetService<IConsentService>()->Consent();
    ConsentDescriptionText->SetText(consent->ConsentText);
    // Capturing consent by value keeps it alive for as long as the button holds the handler, past
    // the end of DidLoad.
    PrivacyPolicyButton->SetClick(
        [this, consent] { OpenWebviewHelper::OpenWebview(*this, consent->PrivacyPolicyUrl, TextKey::consent_pp_button); });
    TermsOfUseButton->SetClick(
        [this, consent] { OpenWebviewHelper::OpenWebview(*this, consent->TermsOfServiceUrl, TextKey::consent_tos_button); });
    OkButton->SetClick([this] { Close(); });
    // Nothing here waits, so this is a plain function that returns a finished task.
    return CompletedTask();
}

} // namespace Kwex::Valdor
