#pragma once
#include "game/services/Service.h"

namespace Kwex::Valdor {

/// The consent platform's own form about adverts, for players to whom the backend wants it shown.
class IConsentManagerPlatformService : public virtual Tamber::IService {
public:
    /// Shows the form where that is required.
    virtual Task<ServiceResponse> Init() = 0;

    /// Nothing in a Release build.
    virtual void OpenDebugScene() = 0;

    virtual bool CanShowPrivacyOptionsForm() const = 0;
    virtual Task<> ShowPrivacyOptionsForm() = 0;
};

} // namespace Kwex::Valdor
