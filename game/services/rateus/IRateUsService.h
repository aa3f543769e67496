#pragma once
#include "framework/services/IService.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class PlayerMatchResult;

/// When to ask the player to rate the game, and what came of it. Kept on the device.
class IRateUsService : public virtual Tamber::IService {
public:
    virtual void LoadOrCreate() = 0;
    virtual bool ShouldShow(const PlayerMatchResult& playerMatchResult) const = 0;

    /// A yes opens the phone's review dialog, or else the store's page. After either answer nobody is asked again.
    virtual void OnAcceptedOrDeniedToRate(bool accepted) = 0;
    virtual void OnShow() = 0;
};

} // namespace Kwex::Valdor
