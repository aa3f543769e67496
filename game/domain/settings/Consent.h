#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The privacy consent. It comes from the backend at every start and is never stored.
class Consent : public Shared {
public:
    Consent() = default;
    Consent(std::string consentUrl, std::string consentUrlUpdate, std::string consentText, std::string termsOfServiceUrl,
        std::string privacyPolicyUrl, bool googleCmpEnabled, bool show);

    void Accept() { Show = false; }

    std::string ConsentUrl;
    std::string ConsentUrlUpdate; // for a player who already has an account
    std::string ConsentText;      // empty where it need not be shown
    std::string TermsOfServiceUrl;
    std::string PrivacyPolicyUrl;
    bool GoogleCmpEnabled = false;
    bool Show = false;
};

} // namespace Kwex::Valdor
