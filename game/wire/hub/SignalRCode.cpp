#include "game/wire/hub/SignalRCode.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void Describe(TypeBuilder<SignalRCode>& type)
{
    type.Name("Kwex.Valdor.SignalRCode");
    type.Value("Start", SignalRCode::Start);
    type.Value("Stop", SignalRCode::Stop);
    type.Value("PartyPlayerJoin", SignalRCode::PartyPlayerJoin);
    type.Value("PartyPlayerLeave", SignalRCode::PartyPlayerLeave);
    type.Value("PartyPlayerReady", SignalRCode::PartyPlayerReady);
    type.Value("PartyPlayerCancel", SignalRCode::PartyPlayerCancel);
    type.Value("PartyPlayerKick", SignalRCode::PartyPlayerKick);
    type.Value("PartyUpdateRequest", SignalRCode::PartyUpdateRequest);
    type.Value("PartySetMatchMode", SignalRCode::PartySetMatchMode);
    type.Value("PartyPlayerInvite", SignalRCode::PartyPlayerInvite);
    type.Value("PartyPlayerJoinResponse", SignalRCode::PartyPlayerJoinResponse);
    type.Value("PartyUpdateResponse", SignalRCode::PartyUpdateResponse);
    type.Value("EchoRequest", SignalRCode::EchoRequest);
    type.Value("EchoResponse", SignalRCode::EchoResponse);
    type.Value("PlayerOnlineResponse", SignalRCode::PlayerOnlineResponse);
}

} // namespace Kwex::Valdor::Wire
