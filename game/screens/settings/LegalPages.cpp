/*
 * Opens the terms of use and the privacy policy in the web view. Each function reports the visit
 * to analytics first, then reads the page's address from the consent data at the moment of the
 * call.
 */
#include "game/screens/settings/LegalPages.h"

#include "game/screens/webview/OpenWebviewHelper.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/consent/IConsentService.h"

namespace Kwex::Valdor {

void OpenTermsOfUse(const BaseScene& screen)
{
    screen.GetService<IValdorAnalyticsService>()->NavScreenTermsOfUseOpened();
    OpenWebviewHelper::OpenWebview(
        screen, screen.GetService<IConsentService>()->Consent()->TermsOfServiceUrl, TextKey::consent_tos_button);
}

void OpenPrivacyPolicy(const BaseScene& screen)
{
    screen.GetService<IValdorAnalyticsService>()->NavScreenPrivacyPolicyOpened();
    OpenWebviewHelper::OpenWebview(
        screen, screen.GetService<IConsentService>()->Consent()->PrivacyPolicyUrl, TextKey::consent_pp_button);
}

} // namespace Kwex::Valdor
