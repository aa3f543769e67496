/*
 * Pairs the names of the hub's party and match messages with the handlers that an implementer must
 * supply. Each handler takes a wire record of its own, so the implementer gets typed data and
 * never has to tell messages apart by name.
 */
#pragma once
#include "game/services/hub/ISignalRService.h"
#include "game/wire/match/Results.h"
#include "game/wire/party/PartyMessages.h"

namespace Kwex::Valdor {

class IMatchHub : public virtual IHubListener {
public:
    static HubMethods<IMatchHub> Methods()
    {
        // A new message needs both an entry here and a pure virtual method below. The pointers
        // name virtual methods, so a call through them reaches the override in the implementing
        // class.
        return {
            {"OnPartyUpdate", &IMatchHub::OnPartyUpdate},
            {"OnRoundResult", &IMatchHub::OnRoundResult},
            {"OnPlayerMatchResult", &IMatchHub::OnPlayerMatchResult},
            {"OnPartyPlayerJoinResponse", &IMatchHub::OnPartyPlayerJoinResponse},
            {"OnFrontUpdateRequest", &IMatchHub::OnFrontUpdateRequest},
            {"OnLocalPlayerKicked", &IMatchHub::OnLocalPlayerKicked},
        };
    }

    virtual void OnPartyUpdate(const Wire::PartyUpdate& message) = 0;
    virtual void OnRoundResult(const Wire::RoundResult& message) = 0;
    virtual void OnPlayerMatchResult(const Wire::PlayerMatchResult& message) = 0;
    virtual void OnPartyPlayerJoinResponse(const Wire::PartyPlayerJoinResponse& message) = 0;
    virtual void OnFrontUpdateRequest(const Wire::FrontUpdateRequest& message) = 0;
    virtual void OnLocalPlayerKicked(const Wire::KickNotification& message) = 0;
};

} // namespace Kwex::Valdor
