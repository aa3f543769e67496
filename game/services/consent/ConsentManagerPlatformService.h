#pragma once
#include "game/services/GameService.h"
#include "game/services/consent/IConsentManagerPlatformService.h"

namespace Kwex::Valdor {

class ConsentManagerPlatformService final : public GameService, public IConsentManagerPlatformService {
public:
    using GameService::GameService;

    Task<ServiceResponse> Init() override { co_return {}; }
    void OpenDebugScene() override {}
    bool CanShowPrivacyOptionsForm() const override { return false; }
    Task<> ShowPrivacyOptionsForm() override { co_return; }
};

} // namespace Kwex::Valdor
