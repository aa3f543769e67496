/*
 * Declares the messages that ask, answer and announce whether a player is online.
 */
#pragma once
#include "game/wire/hub/SignalRCode.h"

namespace Kwex::Valdor::Wire {

/// A friend asks through the hub whether this player is online.
struct PlayerOnlineQuery {
    static void Describe(TypeBuilder<PlayerOnlineQuery>& type);

    Guid FromPlayerId;
};

struct PlayerOnlineResponse {
    static void Describe(TypeBuilder<PlayerOnlineResponse>& type);

    // Of the four messages here only the answer has a RequestCode, because it is the one that this
    // client sends.
    static constexpr SignalRCode RequestCode = SignalRCode::PlayerOnlineResponse;

    Guid ToPlayerId;
};

struct PlayerOnlineNotification {
    static void Describe(TypeBuilder<PlayerOnlineNotification>& type);

    Guid PlayerId;
};

struct PlayerOfflineNotification {
    static void Describe(TypeBuilder<PlayerOfflineNotification>& type);

    Guid PlayerId;
};

} // namespace Kwex::Valdor::Wire
