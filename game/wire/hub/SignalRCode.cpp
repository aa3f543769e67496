/*
 * Registers the hub codes with the type builder under a name that, unlike those of the message
 * types, has no Wire part.
 */
#include "game/wire/hub/SignalRCode.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor::Wire {

void Describe(TypeBuilder<SignalRCode>& type)
{
    type.Name("Kwex.Valdor.SignalRCode");
    // Lists every enumerator of SignalRCode, so a new code needs a line here too.
    type.Value<SignalRCode::Start>();
    type.Value<SignalRCode::Stop>();
    type.Value<SignalRCode::PartyPlayerJoin>();
    type.Value<SignalRCode::PartyPlayerLeave>();
    type.Value<SignalRCode::PartyPlayerReady>();
    type.Value<SignalRCode::PartyPlayerCancel>();
    type.Value<SignalRCode::PartyPlayerKick>();
    type.Value<SignalRCode::PartyUpdateRequest>();
    type.Value<SignalRCode::PartySetMatchMode>();
    type.Value<SignalRCode::PartyPlayerInvite>();
    type.Value<SignalRCode::PartyPlayerJoinResponse>();
    type.Value<SignalRCode::PartyUpdateResponse>();
    type.Value<SignalRCode::EchoRequest>();
    type.Value<SignalRCode::EchoResponse>();
    type.Value<SignalRCode::PlayerOnlineResponse>();
}

} // namespace Kwex::Valdor::Wire
