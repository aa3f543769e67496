#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/services/match/IMatchUpdateListener.h"
#include "game/services/party/IPartyInviteService.h"

namespace Kwex::Valdor {

class PartyInviteNotification;
class PartyJoinResponse;

/// Tells the player in popups what happens to the party, and follows invite links. A persistent object.
class PartyManager final : public Component, public IPartyInviteListener, public IMatchUpdateListener {
public:
    static void Describe(TypeBuilder<PartyManager>& type);

    void OnInviteFromLinkReceived(const std::string& partyCode) override;
    void OnInviteReceived(const Ref<PartyInviteNotification>& partyInvite) override;
    void OnInviteSent() override;
    void OnPartyPlayerJoinResponse(const Ref<PartyJoinResponse>& response) override;
    void OnLocalPlayerKicked() override;
};

} // namespace Kwex::Valdor
