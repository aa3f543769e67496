#pragma once
#include "framework/services/CallbackResponse.h"
#include "framework/services/IService.h"
#include "game/services/Service.h"
#include "game/services/share/ShareType.h"

namespace Kwex::Valdor {

/// Hands a link to the game to the share sheet.
class IShareService : public virtual Tamber::IService {
public:
    /// Before the first Share.
    virtual void Init() = 0;
    /// Into the party, to the player's friend code, or else to the game. Tells whether the link could be made.
    virtual Task<Tamber::CallbackResponse> Share(ShareType type) = 0;
};

} // namespace Kwex::Valdor
