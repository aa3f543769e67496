#pragma once
#include "game/wire/Shape.h"

namespace Kwex::Valdor::Wire {

/// Labels the outcome of what is asked of the hub. A message that is sent carries its own as RequestCode.
enum class SignalRCode {
    Start = 50101,
    Stop = 50102,
    PartyPlayerJoin = 50201,
    PartyPlayerLeave = 50202,
    PartyPlayerReady = 50203,
    PartyPlayerCancel = 50204,
    PartyPlayerKick = 50205,
    PartyUpdateRequest = 50206,
    PartySetMatchMode = 50207,
    PartyPlayerInvite = 50208,
    PartyPlayerJoinResponse = 50301,
    PartyUpdateResponse = 50302,
    EchoRequest = 51001,
    EchoResponse = 51002,
    PlayerOnlineResponse = 61001,
};
void Describe(TypeBuilder<SignalRCode>& type);

} // namespace Kwex::Valdor::Wire
