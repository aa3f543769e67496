#pragma once
#include "engine/tasks/TaskSource.h"
#include "framework/http/HttpData.h"
#include "game/services/GameService.h"
#include "game/services/ListenerSet.h"
#include "game/services/account/IAccountService.h"
#include "game/services/hub/ISignalRService.h"
#include "game/wire/player/PlayerInfoNotification.h"

#include <optional>

namespace Kwex::Valdor {

class IAccountHub : public virtual IHubListener {
public:
    static HubMethods<IAccountHub> Methods() { return {{"OnPlayerInfoNotification", &IAccountHub::OnPlayerInfoNotification}}; }

    virtual void OnPlayerInfoNotification(const Wire::PlayerInfoNotification& message) = 0;
};

class AccountService final : public GameService, public IAccountService, public IAccountHub, public Tamber::IShutdownListener {
public:
    static constexpr int AccountUpdateTimeoutSeconds = 8;

    using GameService::GameService;

    bool HasToken() const override;
    Ref<IPlayerLocal> PlayerLocal() const override { return Player; }
    void LoadLocalAccountData() override;
    Ref<IPlayerAbilities> CreateEmptyPlayerAbilities() const override;
    Task<ServiceResponse> WaitFirstAccountUpdate() override;
    Task<ServiceResponse> LoginOrRegister() override;
    Task<ServiceResponseOf<Ref<IPlayerSocialConnect>>> LinkGoogleAccount() override;
    Task<ServiceResponse> EraseAccount() override;
    ServiceResponseOf<Ref<IPlayerSocialConnect>> HandleAccountConflict(const Ref<IPlayerSocialConnect>& socialConnect) override;
    void RegisterListener(const Ref<IPlayerUpdateListener>& listener) override;
    void RemoveListener(const Ref<IPlayerUpdateListener>& listener) override { Listeners.Remove(listener); }
    void RegisterHub() override;
    bool AreFriends(Guid playerId) const override;
    bool HavePendingInvite(Guid playerId) const override;
    Ref<IPlayerAbility> GetAbility(const IAbility& ability) const override;
    Ref<IPlayerAbility> GetAbility(AbilityName abilityName) const override;
    void DebugPlayerInfoNotification(const Ref<PlayerInfoNotification>& notification) override;

    void OnPlayerInfoNotification(const Wire::PlayerInfoNotification& message) override;
    void Shutdown() override;

private:
    using PlayerResponse = ServiceResponseOf<Ref<IPlayerLocal>>;

    Task<PlayerResponse> Login(Ref<AuthData> authData);
    Task<PlayerResponse> Register();
    Task<PlayerResponse> Recover(Guid recoveryToken);
    Task<PlayerResponse> RecoverOrRegister();

    Tamber::HttpData DeviceBody() const;
    Ref<IPlayerLocal> CreatePlayer(const Wire::PlayerRegister& answer);
    void SaveAuthData(const IPlayerLocal& player);
    void ForgetPlayer();

    Ref<IPlayerLocal> Player;
    ListenerSet<IPlayerUpdateListener> Listeners;
    std::optional<TaskSource<>> NextUpdate; // while somebody waits, or has given up waiting
};

} // namespace Kwex::Valdor
