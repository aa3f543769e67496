#pragma once
#include "game/services/Service.h"

#include <map>

namespace Kwex::Valdor {

class PartyInviteNotification;
class PlayerSummary;

class IPartyInviteListener {
public:
    virtual ~IPartyInviteListener() = default;
    virtual void OnInviteFromLinkReceived(const std::string& partyCode) = 0;
    virtual void OnInviteReceived(const Ref<PartyInviteNotification>& partyInvite) = 0;
    virtual void OnInviteSent() = 0;
};

/// Invitations into a party, over the hub or by a link. Inviting needs a party update to have come.
class IPartyInviteService : public virtual Tamber::IService {
public:
    /// There is one listener; without it, invitations are dropped.
    virtual void RegisterListener(const Ref<IPartyInviteListener>& listener) = 0;
    virtual void RemoveListener() = 0;

    /// Throws for a link without "PartyCode".
    virtual void InviteToPartyFromLink(const std::map<std::string, std::string>& metadata) = 0;
    virtual void SendPartyInvite(const PlayerSummary& player) = 0;

    /// The whole text to share, with the link in it.
    virtual Task<ServiceResponseOf<std::string>> GenerateLinkToInviteToParty() = 0;

    virtual void RegisterHub() = 0;
};

} // namespace Kwex::Valdor
