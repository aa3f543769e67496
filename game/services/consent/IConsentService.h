#pragma once
#include "game/domain/settings/Consent.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IConsentService : public virtual Tamber::IService {
public:
    /// Null until GetConsent has succeeded.
    virtual Ref<Valdor::Consent> Consent() const = 0;

    /// With its text where it must be shown. Works without an account.
    virtual Task<ServiceResponse> GetConsent() = 0;

    /// After the login. Sends nothing where there was nothing to show.
    virtual Task<ServiceResponse> AcceptConsent() = 0;
};

} // namespace Kwex::Valdor
