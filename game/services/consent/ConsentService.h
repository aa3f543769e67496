/*
 * Holds the consent that GetConsent stores and AcceptConsent updates in place, so whoever shares
 * the object sees the acceptance too.
 */
#pragma once
#include "game/services/GameService.h"
#include "game/services/consent/IConsentService.h"

namespace Kwex::Valdor {

class ConsentService final : public GameService, public IConsentService {
public:
    using GameService::GameService;

    Ref<Valdor::Consent> Consent() const override { return Asked; }
    Task<ServiceResponse> GetConsent() override;
    Task<ServiceResponse> AcceptConsent() override;

private:
    Ref<Valdor::Consent> Asked;
};

} // namespace Kwex::Valdor
