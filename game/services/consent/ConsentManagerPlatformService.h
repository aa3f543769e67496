#pragma once
#include "game/services/GameService.h"
#include "game/services/consent/IConsentManagerPlatformService.h"

namespace Kwex::Tamber {
class ConsentManagerPlatform;
}

namespace Kwex::Valdor {

/// The form's answer is the networks' business, and changes nothing in the game.
class ConsentManagerPlatformService final : public GameService, public IConsentManagerPlatformService {
public:
    explicit ConsentManagerPlatformService(const Tamber::ServiceUtils& utils);

    Task<ServiceResponse> Init() override;
    void OpenDebugScene() override;
    bool CanShowPrivacyOptionsForm() const override;
    Task<> ShowPrivacyOptionsForm() override;

private:
    bool IsWanted() const;

    const Ref<Tamber::ConsentManagerPlatform> Platform;
};

} // namespace Kwex::Valdor
