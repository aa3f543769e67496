/*
 * Fills in the consent data and refuses it if one of the four addresses is empty. The consent text
 * is exempt from that check, since an empty text is a valid answer. A default-constructed Consent
 * skips the checks and starts with empty strings.
 */
#include "game/domain/settings/Consent.h"

#include "engine/base/Require.h"

namespace Kwex::Valdor {

Consent::Consent(std::string consentUrl, std::string consentUrlUpdate, std::string consentText, std::string termsOfServiceUrl,
    std::string privacyPolicyUrl, bool googleCmpEnabled, bool show)
    : ConsentUrl(Require::NotEmpty(std::move(consentUrl), "consentUrl")),
      ConsentUrlUpdate(Require::NotEmpty(std::move(consentUrlUpdate), "consentUrlUpdate")), ConsentText(std::move(consentText)),
      TermsOfServiceUrl(Require::NotEmpty(std::move(termsOfServiceUrl), "termsOfServiceUrl")),
      PrivacyPolicyUrl(Require::NotEmpty(std::move(privacyPolicyUrl), "privacyPolicyUrl")), GoogleCmpEnabled(googleCmpEnabled),
      Show(show)
{
}

} // namespace Kwex::Valdor
