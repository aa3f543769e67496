#pragma once
#include "framework/phone/attribution/AppsFlyerManager.h"
#include "game/services/GameService.h"
#include "game/services/ListenerSet.h"
#include "game/services/hub/ISignalRService.h"
#include "game/services/party/IPartyInviteService.h"
#include "game/wire/party/PartyMessages.h"

namespace Kwex::Valdor {

class IPartyHub : public virtual IHubListener {
public:
    static HubMethods<IPartyHub> Methods()
    {
        return {{"OnPlayerInvitePartyNotification", &IPartyHub::OnPlayerInvitePartyNotification}};
    }

    virtual void OnPlayerInvitePartyNotification(const Wire::PlayerInvitePartyNotification& message) = 0;
};

class PartyInviteService final : public GameService,
                                 public IPartyInviteService,
                                 public IPartyHub,
                                 public virtual Tamber::IShutdownListener {
public:
    explicit PartyInviteService(const Tamber::ServiceUtils& utils);

    void RegisterListener(const Ref<IPartyInviteListener>& listener) override;
    void RemoveListener() override { PartyInviteListener.Clear(); }
    void InviteToPartyFromLink(const std::map<std::string, std::string>& metadata) override;
    void SendPartyInvite(const PlayerSummary& player) override;
    Task<ServiceResponseOf<std::string>> GenerateLinkToInviteToParty() override;
    void RegisterHub() override;

    void OnPlayerInvitePartyNotification(const Wire::PlayerInvitePartyNotification& message) override;
    void Shutdown() override { RemoveListener(); }

private:
    const Ref<Tamber::IAppsFlyerManager> Manager;
    ListenerSet<IPartyInviteListener> PartyInviteListener; // one at most
};

} // namespace Kwex::Valdor
