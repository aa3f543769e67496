#pragma once
#include "game/domain/player/AccountResults.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

enum class SocialServiceType { Unknown, Google, Apple };

void Describe(TypeBuilder<SocialServiceType>& type);

/// The sign-in with Play Games, through which an account outlives its device.
class ISocialService : public virtual Tamber::IService {
public:
    /// Signs in silently where that is possible.
    virtual Task<> Init() = 0;

    /// Good for one call to the backend. Empty while not connected.
    virtual Task<std::string> GetNewServerAuthCode() = 0;
    virtual bool IsConnected() const = 0;

    /// Asks the player, then links the account. Cancelled, it is a success without data.
    virtual Task<ServiceResponseOf<Ref<IPlayerSocialConnect>>> Login() = 0;

    virtual void Logout() = 0;
    virtual void Reset() = 0;

    /// Empty where the account is recovered with an auth code instead.
    virtual Guid GetRecoveryToken() const = 0;
    virtual std::string GetConnectionName() const = 0;
};

} // namespace Kwex::Valdor
