#pragma once
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/AccountResults.h"
#include "game/domain/player/Player.h"
#include "game/services/Service.h"

namespace Kwex::Valdor {

class IPlayerUpdateListener {
public:
    virtual ~IPlayerUpdateListener() = default;
    virtual void OnPlayerUpdated(const Ref<IPlayerLocal>& playerLocal) = 0;
};

/// The signed-in player, and the account that this device holds.
class IAccountService : public virtual Tamber::IService {
public:
    /// Whether an account is stored.
    virtual bool HasToken() const = 0;

    /// Null before the login, and without parts until the first push. The same object from then on.
    virtual Ref<IPlayerLocal> PlayerLocal() const = 0;

    /// Gives the API caller the stored account's token, if there is one.
    virtual void LoadLocalAccountData() = 0;

    /// For a pawn that has no player behind it.
    virtual Ref<IPlayerAbilities> CreateEmptyPlayerAbilities() const = 0;

    /// Succeeds with the next push, and fails after eight seconds without one.
    virtual Task<ServiceResponse> WaitFirstAccountUpdate() = 0;

    /// Logs the stored account in; without one, recovers that of the Play Games sign-in or registers a new one.
    virtual Task<ServiceResponse> LoginOrRegister() = 0;

    virtual Task<ServiceResponseOf<Ref<IPlayerSocialConnect>>> LinkGoogleAccount() = 0;

    /// On the backend and on the device. After a success nothing is stored any more: reset the application.
    virtual Task<ServiceResponse> EraseAccount() = 0;

    /// Makes the conflict's other player this device's account. PlayerLocal stays the former one until the next reset.
    virtual ServiceResponseOf<Ref<IPlayerSocialConnect>> HandleAccountConflict(const Ref<IPlayerSocialConnect>& socialConnect)
        = 0;

    /// Calls it at once where a player is signed in.
    virtual void RegisterListener(const Ref<IPlayerUpdateListener>& listener) = 0;
    virtual void RemoveListener(const Ref<IPlayerUpdateListener>& listener) = 0;

    virtual void RegisterHub() = 0;

    // These need the first push.
    virtual bool AreFriends(Guid playerId) const = 0;
    virtual bool HavePendingInvite(Guid playerId) const = 0;
    virtual Ref<IPlayerAbility> GetAbility(const IAbility& ability) const = 0;
    virtual Ref<IPlayerAbility> GetAbility(AbilityName abilityName) const = 0;

    /// With the developers' tools only: as a push would, but the backend knows nothing of it.
    virtual void DebugPlayerInfoNotification(const Ref<PlayerInfoNotification>& notification) = 0;
};

} // namespace Kwex::Valdor
